import type { GameUserData } from "../../cards/GameUserData";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { isNoChargeFunction } from "../../core/utils/charging";
import type { RespChargeMenuItemList } from "../../wire/messages";
import { EWinDouble } from "../../wire/table";
import { tell } from "./addToDesk";
import { DoubleCard } from "./DoubleCard";
import { FastChargeWinFirst } from "./FastChargeWinFirst";
import type { GameDesk } from "./GameDesk";

const { fast_charge_win_first } = PrefabConf.Hall;

/** Gold that the player can buy while the deal goes on. */
export async function onWinFirstFastChargeRsp(desk: GameDesk, menuItemList: RespChargeMenuItemList) {
  if (isNoChargeFunction() || !kl.DATACENTER.GAME_DATA.startData) return;
  const { zoneInfo } = kl.DATACENTER.GAME_DATA;
  const offer = await tell(desk, fast_charge_win_first.path, FastChargeWinFirst);
  offer?.updateUI({ zoneInfo, menuItemList });
}

/** A win can be doubled until its player has shown a card. */
export function endDoubling(desk: GameDesk, myData: GameUserData) {
  if (myData.winDblFlag === EWinDouble.eOffered) myData.winDblFlag = EWinDouble.eNone;
  desk.at("notice").child(DoubleCard.name)?.destroy();
}

/** What is offered for the deal ends with it. */
export function removeOffers(desk: GameDesk) {
  for (const { name } of [DoubleCard, FastChargeWinFirst]) desk.at("notice").child(name)?.destroy();
}
