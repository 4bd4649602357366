/*
 * Maps layout paths to functions that load them, each wrapped with the names of the picture groups
 * it needs. Prefab modules are imported as they are, while bare AniBase classes go through effect,
 * which builds a node from the class and hands it over as a default export, as a module would. The
 * imports are dynamic, so an effect's code is fetched only when its loader runs.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { PrefabConf } from "../core/PrefabConf";
import type { AniBase } from "./effects/AniBase";
import { effectNode } from "./effects/effectNode";

const { Hall, Public } = PrefabConf;

/** An effect at the table: all of them are drawn from the same pictures. */
const effect = (load: () => Promise<new () => AniBase>) =>
  withPictures(["effects", "table", "cards", "common"], async () => ({ default: effectNode(await load()) }));

/**
 * Five paths share this one loader, and its import doesn't depend on which of them was asked for.
 */
const prop = withPictures(["effects", "props"], () => import("./effects/AniProp.prefab"));

/**
 * The keys are computed from PrefabConf, so of two entries with the same path only the later would
 * remain. The check against Layouts leaves the object its own inferred type.
 */
export const prefabs = {
  [Hall.ani_goldrain.path]: withPictures(["common"], () => import("./effects/AniGoldRain.prefab")),
  [Public.ani_bomb.path]: effect(async () => (await import("./effects/AniBomb")).AniBomb),
  [Public.ani_bomb6.path]: effect(async () => (await import("./effects/AniBomb6")).AniBomb6),
  [Public.ani_brick.path]: prop,
  [Public.ani_egg.path]: prop,
  [Public.ani_flower.path]: prop,
  [Public.ani_thumb.path]: prop,
  [Public.anim_qcl.path]: prop,
  [Public.ani_bombs.path]: effect(async () => (await import("./effects/AniBombSeq")).AniBombSeq),
  [Public.ani_cardtype.path]: effect(async () => (await import("./effects/AniCardType")).AniCardType),
  [Public.ani_fire2.path]: withPictures(["common", "table"], () => import("./effects/AniFire2.prefab")),
  [Public.ani_flush_bomb.path]: effect(async () => (await import("./effects/AniFlush")).AniFlush),
  [Public.ani_jiefeng.path]: effect(async () => (await import("./effects/AniJieFeng")).AniJieFeng),
  [Public.ani_level_card.path]: withPictures(
    ["table", "cards"],
    () => import("./effects/AniLevelCard.prefab"),
  ),
  [Public.ani_level_up.path]: withPictures(["table", "grade"], () => import("./effects/AniUpGrade.prefab")),
  [Public.ani_rocket.path]: effect(async () => (await import("./effects/AniRocket")).AniRocket),
  [Public.ani_seqbomb_tip.path]: withPictures(
    ["common", "table"],
    () => import("./effects/AniSeqBombTip.prefab"),
  ),
  [Public.ani_win.path]: effect(async () => (await import("./effects/AniWin")).AniWin),
} satisfies Layouts;
