import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Label, type Node, Sprite } from "../../engine";
import type { MatchAwardInfo } from "../../wire/messages";

/** Awards that are no items are points. */
export function showAward(panel: Node, { awardId, awardName }: MatchAwardInfo) {
  const icon = panel.child("icon")!.get(Sprite);
  panel.find("lb_name")!.get(Label)!.text = awardName;
  if (awardId > 0) loadRemoteSpriteWithMagicID(icon, awardId, "contain");
}
