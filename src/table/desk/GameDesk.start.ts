/*
 * Takes the table from a deal's start data to the point where everybody may act. Laying the table
 * fills the seats and bars and tells of taxes and room changes; getting ready settles the card
 * recorder, opens the chat and makes the offer to double a win. Notices are loaded without holding
 * up the rest, so what they depend on may have changed by the time they arrive.
 */
import type { GameStartData } from "../../cards/GameStartData";
import { fetchClothes } from "../../common/players/fetchClothes";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { isFirstInRoomToday, saveFirstInRoomToday } from "../../core/utils/zoneFlags";
import { remainingMs } from "../../net/records/heldItems";
import { EMagicFid, EUseMagicReq } from "../../wire/items";
import { EWinDouble } from "../../wire/table";
import { tell } from "./addToDesk";
import { DoubleCard } from "./DoubleCard";
import type { GameDesk } from "./GameDesk";
import { askForPhrases } from "./GameDesk.chat";
import { openGuide } from "./GameDesk.guide";
import { GameLevelUpDown } from "./GameLevelUpDown";
import { GameTaxTip } from "./GameTaxTip";

const { Guandan } = EventDefs;
const { double_card_use, game_level_updown, game_tax_tip } = PrefabConf.Guandan;

/** The table is laid for a deal. */
export function onGameStart(desk: GameDesk, start: GameStartData) {
  for (const userData of start.userDatas) {
    const seat = desk.getPlayerByPos(userData.playerPos);
    seat?.onGameStart(userData);
    seat?.setCardNum(userData.cardsLen);
  }
  fetchClothes(start);
  desk.gameTopUICom.gameStart(start);
  desk.gameBackUICom.gameStart(start);
  desk.show("foreNode/nd_btns_room/btn_ready", false);
  if (!start.isGuide) {
    tellTax(desk, start);
    tellRoomChange(desk, start);
  }
  // This has to follow tellRoomChange, which reads the former tax before it first waits. Set
  // earlier, both taxes would be equal and no change would ever be told.
  kl.DATACENTER.GAME_DATA.gameTaxPrevixRoom = start.gameZoneInfo.tax;
}

/** What a deal costs is told once a day for each room. */
async function tellTax(desk: GameDesk, { gameZoneInfo: zone }: GameStartData) {
  // The day's mark is saved only through the callback handed to the tip, so a tip that already
  // hangs there counts as told too.
  const isTold = desk.at("notice").child(GameTaxTip.name) || !isFirstInRoomToday(zone);
  if (zone.tax === 0 || zone.zoneAdaptID === 0 || isTold) return;
  const tip = await tell(desk, game_tax_tip.path, GameTaxTip);
  tip?.updateUI(`${zone.tax}金币`, () => saveFirstInRoomToday(zone));
}

/** A higher tax tells a higher room. */
async function tellRoomChange(desk: GameDesk, { gameZoneInfo: { tax, name } }: GameStartData) {
  const former = kl.DATACENTER.GAME_DATA.gameTaxPrevixRoom;
  // A tax of 0 on either side allows no comparison. From 100 to 500 the player is congratulated,
  // from 500 to 100 he is told that he has dropped, and equal taxes say nothing.
  if (former === 0 || tax === 0 || former === tax) return;
  const room = name.endsWith("房") ? name : `${name}房`;
  const greeting = await tell(desk, game_level_updown.path, GameLevelUpDown);
  greeting?.updateUI(tax > former ? `成功进入${room}进行更高挑战` : `不幸跌入${room}`);
}

/** The hands are dealt, and everybody may act. */
export function readyGame(desk: GameDesk, start: GameStartData) {
  // The recorder is settled before the start data goes to the panel and the seats, since
  // chooseRecorder may still change useCardRecorder in it.
  if (start.isGuide) openGuide(desk);
  else if (start.isGold) chooseRecorder(start);
  desk.cardRecorder.readyGame(start);
  desk.gameBackUICom.readyGame(start);
  for (const seat of desk.playerList) seat.readyGame(start);
  desk.show("foreNode/game_chat", !start.isGuide);
  if (!start.isGuide) askForPhrases();
  offerDoubleCard(desk, start);
}

/** The card recorder works by the server's word, by an item that was chosen before, or by one that lasts a while. */
function chooseRecorder(start: GameStartData) {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const chosen = GAME_DATA.cardRecodMagicInfo;
  const lasting = USER_DATA.getDurationCardRecorder();
  if (start.useCardRecorder) {
    // The server already grants the recorder for this deal, so the chosen item is let go without
    // being used.
    GAME_DATA.cardRecodMagicInfo = undefined;
  } else if (chosen) {
    // useCardRecorder stays false for now, so the event below carries 2. The recorder starts when
    // onUseMagicRsp gets a good answer.
    kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eUse, chosen.userMagicID, 1, `${start.gamePlayID}`);
  } else {
    start.useCardRecorder = remainingMs(lasting) > 0;
  }
  EventMgr.emit(Guandan.event_card_recoder, { event: start.useCardRecorder ? 1 : 2 });
}

/** Whoever holds cards that double a win may use one as the deal begins. */
async function offerDoubleCard(desk: GameDesk, start: GameStartData) {
  const { myUserData: myData, isResume, isGuide, isGold } = start;
  const cardNum = kl.DATACENTER.USER_DATA.getUserMagicCountByFid(EMagicFid.eFid_Win_Dbl_Card);
  if (isResume || isGuide || !isGold || myData.winDblFlag !== EWinDouble.eOffered || cardNum === 0) return;
  const offer = await tell(desk, double_card_use.path, DoubleCard);
  // The player may have shown a card while the offer was loading. endDoubling has then withdrawn
  // the flag but found no node to remove, so the late offer is destroyed here.
  if (myData.winDblFlag === EWinDouble.eOffered) offer?.updateUI({ cardNum, myData });
  else offer?.node.destroy();
}
