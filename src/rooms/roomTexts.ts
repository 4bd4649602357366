import {
  formatOverNum,
  getDoubleDownLevel,
  getPlayLevel,
  getPlayNum,
  getWaningCardNum,
} from "../common/game/roomRuleTexts";
import { ERoomType } from "../core/TypeDefs";
import { changeLevelToString } from "../core/utils/numbers";
import type { GDBuddyRoomRule, RspGDBuddyRoomInfo } from "../wire/messages";

/** What players want to know of the rule; the first line also tells which deal is being played. */
export function ruleLines(rule: GDBuddyRoomRule, deal?: number): string[] {
  const isClassic = rule.playType === ERoomType.eClassicRoom;
  const length = deal === undefined ? getPlayNum(rule) : `${deal}/${getPlayNum(rule)}`;
  return [
    `局    数：${isClassic ? formatOverNum(rule) : length}`,
    isClassic ? `升    级：${getDoubleDownLevel(rule)}` : `级    牌：${getPlayLevel(rule)}`,
    `报    牌：${getWaningCardNum(rule)}`,
  ];
}

/** How far a room has come, as the own player sees it; nothing before its first deal is over. */
export function progressText(room: RspGDBuddyRoomInfo): string {
  const { roomRule: rule, playNum, mySeatNo, playLevel13, playLevel24 } = room;
  if (!rule || playNum === 0) return "";
  if (rule.playType !== ERoomType.eClassicRoom) return `当前局数${playNum} / 总局数${rule.playNum}`;
  const levels = [playLevel13, playLevel24].map(changeLevelToString);
  const [own, other] = mySeatNo % 2 === 1 ? levels : levels.toReversed();
  return `当前我方打${own} / 对方打${other}`;
}
