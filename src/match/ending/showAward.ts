import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Label, type Node, Sprite } from "../../engine";
import type { MatchAwardInfo } from "../../wire/messages";

/** What the player's place has brought him, if anything. Awards that are no items are points. */
export function showAward(panel: Node, award: MatchAwardInfo | undefined) {
  panel.active = !!award;
  if (!award) return;
  const { awardId, awardName } = award;
  const icon = panel.child("icon")!.get(Sprite)!;
  panel.find("lb_name")!.get(Label)!.text = awardName;
  if (awardId <= 0) return;
  icon.picture = undefined;
  loadRemoteSpriteWithMagicID(icon, awardId, "contain");
}
