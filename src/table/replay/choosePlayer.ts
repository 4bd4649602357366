import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopNodeSiblingIndex } from "../../core/TypeDefs";
import type { WatchUI } from "../watch/WatchUI";
import type { ReviewManager } from "./ReviewManager";

/** Opens a player's hand, from which the viewer plays, or says whose turn it is instead. */
export async function choosePlayer(table: WatchUI, review: ReviewManager, pos: number) {
  const mover = table.getPlayerByUserId(review.position.turn);
  const player = mover?.userData;
  if (!player) return;
  if (mover.playerPos !== pos) {
    const direction = kl.DATACENTER.GAME_DATA.getDirectionStr(mover.seatId);
    kl.POPLAYER_MGR?.showToast(`请选择当前出牌人『${direction}』${mover.nickname}`);
    return;
  }
  const panel = await kl.POPLAYER_MGR?.open(
    PrefabConf.Guandan.manual_panel,
    { review, player, hand: mover.cardSpriteArray },
    { siblingIndex: EPopNodeSiblingIndex.eLoadingLayer },
  );
  // On a slow line the viewer may have gone on by now.
  if (!review.isManualMode || review.position.turn !== player.userId) panel?.destroy();
}
