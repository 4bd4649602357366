import type { DescMessage } from "@bufbuild/protobuf";
import { kl } from "../core/kl";
import { headOf } from "../wire/envelope";
import { ELobbyReqType } from "../wire/hall";
import {
  GameZoneChatMsgSchema,
  GameZoneMandateMsgSchema,
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
  HeartSchema,
  InteracMagicMsgSchema,
  type NetMsg,
  RollMsgSchema,
} from "../wire/messages";
import { RESUMED } from "../wire/table";
import { NetMgr } from "./NetMgr";
import { MOST_WAITING } from "./records/RollMsgData";

const among =
  (...schemas: DescMessage[]) =>
  ({ head }: NetMsg) =>
    schemas.some((schema) => headOf(schema) === head);

const isStart = among(GuandanGameStartMsgSchema);
const isEnd = among(GuandanGameOverMsgSchema);
const isMove = among(
  GuandanNoticeSchema,
  GuandanTributeSchema,
  GuandanExchangerCardSchema,
  GuandanPlayCardSchema,
);
/** What is said and thrown at a table is for the moment, and so is a heartbeat. */
const isTalk = among(GameZoneChatMsgSchema, InteracMagicMsgSchema, HeartSchema);
const isRolling = among(RollMsgSchema);
const isOther = among(GuandanSettleCardSchema, GuandanSelectCardSchema, GameZoneMandateMsgSchema);

/** All of it is in what the server tells of a deal as it stands. */
const isOfDeal = (message: NetMsg) => [isStart, isMove, isEnd, isTalk, isOther].some((isSo) => isSo(message));

const startIn = (message: NetMsg | undefined) => message?.gameGuandanMsgBody?.gameStart;
const tellsHowItStands = (message: NetMsg) => startIn(message)?.type === RESUMED;

/** In a lesson nobody hurries, and its guide follows every play. */
export function isDealOpen() {
  const { startData } = kl.DATACENTER.GAME_DATA;
  return !!startData && !startData.isOver && !startData.isGuide;
}

/**
 * The player was away, or his line, and the server has just been told that he is back: he asks how things stand, and
 * doesn't hear how they came there. Whatever else has waited arrives in its order.
 */
export function comeBack() {
  if (kl.DATACENTER.USER_DATA.userID === 0) return;
  if (isDealOpen()) return askForDeal();
  const net = NetMgr.instance;
  net.awaitAnswer(() => (hasDealGoneOn(net.waiting) ? askForDeal() : passOver()));
}

function askForDeal() {
  kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eResumeGame);
  NetMgr.instance.awaitAnswer(passOver);
}

/** Since it was dealt. */
function hasDealGoneOn(waiting: readonly NetMsg[]): boolean {
  const begun = waiting.findLastIndex(isStart);
  return begun >= 0 && waiting.some((message, i) => i > begun && isMove(message));
}

function passOver() {
  const net = NetMgr.instance;
  net.sift((waiting) => newsIn(withoutOldRolls(waiting)));
  // Who sees the deal as it stands needn't see how it was dealt.
  if (net.waiting.some(tellsHowItStands)) net.resume("levelCard");
}

/** The hall's message bar keeps no more of them either. A night may bring thousands, and all else would wait for them. */
function withoutOldRolls(waiting: readonly NetMsg[]): NetMsg[] {
  const old = new Set(waiting.filter(isRolling).slice(0, -MOST_WAITING));
  return waiting.filter((message) => !old.has(message));
}

/** Only the last deal is worth hearing of: as it stands, as it begins, or how it has ended. */
function newsIn(waiting: readonly NetMsg[]): NetMsg[] {
  const last = waiting.findLastIndex(isStart);
  if (last < 0 && !isDealOpen()) return waiting.filter((message) => !isTalk(message));
  const start = startIn(waiting[last]);
  const goesOn = start?.type === RESUMED;
  const isNews = (message: NetMsg, i: number) => i === last || (i > last && (goesOn || isEnd(message)));
  const news = waiting.filter((message, i) => !isOfDeal(message) || isNews(message, i));
  // It is over already.
  if (start && news.some(isEnd)) start.type = RESUMED;
  return news;
}

/** The line has stood still, or the game has been busy for too long. */
export function onLateMessage(message: NetMsg) {
  if (isDealOpen() && (isMove(message) || tellsHowItStands(message))) comeBack();
}

/** What the player has played while the line was cut may be no answer any more. The table sends it again if it is. */
export function onReconnect() {
  if (isDealOpen()) NetMgr.instance.withdraw(among(GuandanPlayCardSchema));
  comeBack();
}
