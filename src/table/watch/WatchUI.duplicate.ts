import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { tableNoOf } from "../../core/utils/seats";
import type { RspGDBuddyRoomInfo, RspGDBuddyRoomStandingStatics } from "../../wire/messages";
import { EInviteRoomAction, isDuplicateRule, TABLE_DONE } from "../../wire/rooms";
import type { WatchUI } from "./WatchUI";

const { eBuddyRoomStaticsDuplicate, eChangeLookPlayTableNo } = EInviteRoomAction;
const { game_over_room_standingstatics, watch_room_info } = EventDefs.Invite;

const otherTable = (tableNo: number) => (tableNo === 1 ? 2 : 1);

/** Those of the room whose table is looked at. */
export function guestsAtTable({ roomRule, roomPlayers }: RspGDBuddyRoomInfo) {
  if (!isDuplicateRule(roomRule)) return roomPlayers;
  const { lookPlayTableNo } = kl.DATACENTER.GAME_DATA;
  return roomPlayers.filter(({ seatNo }) => tableNoOf(seatNo) === lookPlayTableNo);
}

/** Of a duplicate room one table is seen, and first the one at which there is something to see. */
export function lookAtTable(table: WatchUI, room: RspGDBuddyRoomInfo) {
  const { lookPlayTableNo: tableNo } = kl.DATACENTER.GAME_DATA;
  const mayChange = isDuplicateRule(room.roomRule) && !hasPlayedAll(room, otherTable(tableNo));
  const isFirst = table.tableNo === 0;
  if (!isFirst && table.tableNo !== tableNo) table.clearDeal();
  table.tableNo = tableNo;
  table.show("bars/watch_node/btn_change_desk", mayChange);
  if (isFirst && mayChange && hasPlayedAll(room, tableNo)) changeDesk(table);
}

function hasPlayedAll({ roomRule, tableInfos }: RspGDBuddyRoomInfo, tableNo: number) {
  const played = tableInfos.find((info) => info.tableNo === tableNo)?.playNum ?? 0;
  return !!roomRule && played >= roomRule.playNum;
}

/** The other table shows once its record and its deal have come; until then, and after a refusal, this one stays. */
export async function changeDesk(table: WatchUI) {
  const { GAME_DATA } = kl.DATACENTER;
  const { buddyRoomInfo: room, lookPlayTableNo: from } = GAME_DATA;
  if (!room || table.isChangingDesk) return;
  table.isChangingDesk = true;
  const to = otherTable(from);
  GAME_DATA.lookPlayTableNo = to;
  const { refusal } = await askRoom(eChangeLookPlayTableNo, room, {
    answer: watch_room_info,
    data: `${to}`,
    refused: "目标桌子已打完对局，切换失败",
  });
  table.isChangingDesk = false;
  if (!refusal) return;
  GAME_DATA.lookPlayTableNo = from;
  if (table.isValid) table.show("bars/watch_node/btn_change_desk", false);
}

/** A deal of a duplicate room is over: do its tables have any left? */
export function askForStandings(room: RspGDBuddyRoomInfo) {
  return askRoom(eBuddyRoomStaticsDuplicate, room, { answer: game_over_room_standingstatics, refused: "" });
}

export function onStandings(table: WatchUI, { tableStandings }: RspGDBuddyRoomStandingStatics) {
  for (const { tableNo, tableStatus } of tableStandings) {
    if (tableStatus !== TABLE_DONE) continue;
    if (tableNo === table.tableNo) showTableEnd(table, "此桌已打完所有对局");
    else table.show("bars/watch_node/btn_change_desk", false);
  }
}

/** There is no other deal to wait for. */
export function showTableEnd(table: WatchUI, text: string) {
  for (const path of ["lb_play_info", "lb_wait_tips"]) table.show(`bars/${path}`, false);
  table.show("bars/duplicate_gameover_tip");
  table.write("bars/duplicate_gameover_tip", text);
}

/** The room begins anew. */
export function waitForDeal(table: WatchUI) {
  table.clearDeal();
  table.roomEnd = undefined;
  table.show("bars/lb_wait_tips");
}

function askRoom<Key extends typeof watch_room_info | typeof game_over_room_standingstatics>(
  type: EInviteRoomAction,
  { roomNo }: RspGDBuddyRoomInfo,
  { data, ...rest }: { answer: Key; refused: string; data?: string },
) {
  return ask({ send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(type, roomNo, data), ...rest });
}
