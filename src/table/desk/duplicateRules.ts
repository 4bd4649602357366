import { kl } from "../../core/kl";
import type { RspGDBuddyRoomInfo } from "../../wire/messages";

/** What a duplicate room plays by, line by line, each under the name of its label. */
export function duplicateRules(room: RspGDBuddyRoomInfo): Readonly<Record<string, string>> {
  const { doubleDownLevel = 0, waningCardNum = 0 } = room.roomRule ?? {};
  return {
    lb_roomNo: `房间号：${room.roomNo}`,
    lb_play_num: `局　数：${playsOf(room)}局`,
    lb_double_downlevel: `分　数：双上加${doubleDownLevel}分`,
    lb_waning_cardnum: `报　牌：${waningCardNum === 1 ? "实时报牌" : "剩余10张牌报牌"}`,
  };
}

function playsOf(room: RspGDBuddyRoomInfo): string {
  const { GAME_DATA } = kl.DATACENTER;
  const played = GAME_DATA.startData?.currPlayNum || GAME_DATA.getDuplicatePlayNum(room);
  return room.roomRule ? `${played} / ${room.roomRule.playNum || ""}` : `${played}`;
}
