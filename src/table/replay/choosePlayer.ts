import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EPopNodeSiblingIndex } from "../../core/TypeDefs";
import type { WatchUI } from "../watch/WatchUI";
import type { ReviewManager } from "./ReviewManager";

/** Opens a player's hand, from which the viewer plays, or says whose turn it is instead. */
export function choosePlayer(table: WatchUI, review: ReviewManager, pos: number) {
  const mover = table.getPlayerByUserId(review.position.turn);
  if (!mover?.userData) return;
  if (mover.playerPos !== pos) {
    const direction = kl.DATACENTER.GAME_DATA.getDirectionStr(mover.seatId);
    kl.POPLAYER_MGR?.showToast(`请选择当前出牌人『${direction}』${mover.nickname}`);
    return;
  }
  kl.POPLAYER_MGR?.open(
    PrefabConf.Guandan.manual_panel,
    { review, player: mover.userData, hand: mover.cardSpriteArray },
    { siblingIndex: EPopNodeSiblingIndex.eLoadingLayer },
  );
}
