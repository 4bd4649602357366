import type { SoundName } from "../../../generated/sounds";
import { PrefabConf } from "../../core/PrefabConf";
import type { ScreenEntry } from "../../core/Screens";
import type { PictureName } from "../../engine";
import { EMagicFid } from "../../wire/items";

const { ani_brick, ani_egg, ani_flower, ani_thumb, anim_qcl } = PrefabConf.Public;
const { eFid_Gd_Flower, eFid_Gd_Like, eFid_Gd_Egg, eFid_Gd_Brick, eFid_Gd_QCL } = EMagicFid;
const { eFid_Gd_FlowerX10, eFid_Gd_LikeX10, eFid_Gd_EggX10, eFid_Gd_BrickX10 } = EMagicFid;

interface ThrownProp {
  /** On the panel of the player at whom it may be thrown. */
  picture: PictureName;
  effect: ScreenEntry;
  sound?: SoundName;
  /** When it is heard: first after so many seconds, then every so many, so often. */
  first: number;
  every?: number;
  times?: number;
}
type ThrownProps = Readonly<Partial<Record<number, ThrownProp>>>;

const flower = { effect: ani_flower, sound: "animation_flower" } as const;
const like = { effect: ani_thumb, sound: "animation_thumb" } as const;
const egg = { effect: ani_egg, sound: "animation_egg" } as const;
const brick = { effect: ani_brick, sound: "animation_banzhuan" } as const;

/** What players throw at each other. Whatever is added here needs its show in `effects/shows/props.ts`. */
export const singles = {
  [eFid_Gd_Flower]: { ...flower, picture: "goods/flower", first: 0.5 },
  [eFid_Gd_Like]: { ...like, picture: "goods/like", first: 0.5 },
  [eFid_Gd_Egg]: { ...egg, picture: "goods/egg", first: 0.4 },
  [eFid_Gd_Brick]: { ...brick, picture: "goods/brick", first: 0.5 },
  [eFid_Gd_QCL]: { effect: anim_qcl, picture: "props/cock", first: 0.5 },
} satisfies ThrownProps;

/** The same ten at a time. */
export const tens = {
  [eFid_Gd_FlowerX10]: { ...flower, picture: "goods/flower-10", first: 0.4, every: 0.46, times: 5 },
  [eFid_Gd_LikeX10]: { ...like, picture: "goods/like-10", first: 0.4, every: 0.5, times: 5 },
  [eFid_Gd_EggX10]: { ...egg, picture: "goods/egg-10", first: 0.3, every: 0.3, times: 7 },
  [eFid_Gd_BrickX10]: { ...brick, picture: "goods/brick-10", first: 0.5, every: 0.6, times: 6 },
} satisfies ThrownProps;

export type ThrownFid = keyof typeof singles | keyof typeof tens;

export const thrownProps: ThrownProps = { ...singles, ...tens };
