import { button, node, owned, type SizedPlace, sprite } from "../../engine";
import { VipInfoUser } from "./VipInfoUser";

const TAG = { width: 68, height: 32 };

/** In the middle of its box, which for a finger may be larger. */
const tag = ({ box: [, , width, height] }: SizedPlace) =>
  sprite("tag", undefined, {
    box: [(width - TAG.width) / 2, (height - TAG.height) / 2, TAG.width, TAG.height],
    fit: "contain",
  });

/** The tag of somebody's VIP grade, 68 x 32. */
export const vipInfoUser = (name: string, place: SizedPlace) =>
  owned(VipInfoUser, node(name, place, [tag(place)]));

/** The player's own, which leads to what the grades bring. */
export const ownVipInfo = (name: string, place: SizedPlace) =>
  owned(VipInfoUser, button(name, undefined, { ...place, click: "clickVipIcon" }, [tag(place)]));
