import { NetAddress } from "../../core/NetAddress";
import type { Sprite } from "../../engine";
import type { GDZVMatchInfo } from "../../wire/messages";
import { isBuilt, isFinished } from "./cellState";

/** The server has a small and a large picture of each match of its own. Those that players build share one. */
export function showPicture(sprite: Sprite, match: GDZVMatchInfo, size: "small" | "large") {
  const { matchId, matchAdaptId } = match;
  if (isBuilt(match)) {
    sprite.picture = isFinished(match) ? "match/icon-over" : "match/icon-own";
    return;
  }
  const address = NetAddress.instance;
  sprite.picture = undefined;
  sprite.setRemote(
    size === "small"
      ? address.matchIconUrl(matchId, matchAdaptId)
      : address.matchRoomUrl(matchId, matchAdaptId),
  );
}
