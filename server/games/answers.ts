import { EGoodPlayReqType } from "../../src/wire/kinds";
import {
  GamePlayListMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanRobotPlayReqSchema,
  GuandanSettleCardSchema,
  ReqGoodPlayMsgSchema,
  RspCasualPlayLogMsgSchema,
} from "../../src/wire/messages";
import { ENoticeType } from "../../src/wire/table";
import { on } from "../answers/handler";
import { refused, tooOften } from "../answers/outcome";
import { robotPlay, sortedHand } from "./reviewing";

const { eGameZonePlayLogs, eSpecificPlayBack } = EGoodPlayReqType;

const RECORDED_GAMES = 1;

const noDeal = refused("没有这样的牌局");

/** What players have played, and each of those games once more. */
export const gameAnswers = [
  on(ReqGoodPlayMsgSchema, eSpecificPlayBack, (player, { param, playId }, { games, rooms }) => {
    const playMsgs = games.replayFor(player.account, playId, rooms.goesOn);
    if (typeof playMsgs === "string") return refused(playMsgs);
    player.send(GamePlayListMsgSchema, {
      type: RECORDED_GAMES,
      transmit: param,
      PlayList: [{ playID: playId, playMsgs }],
    });
  }),

  on(ReqGoodPlayMsgSchema, eGameZonePlayLogs, (player, { lastObjID }, { games }) => {
    player.send(RspCasualPlayLogMsgSchema, {
      playLogs: games.pageFor(player.account, Number(lastObjID) || undefined),
    });
  }),

  on(GuandanRobotPlayReqSchema, async (player, request, { games }) => {
    if (!(await games.trials.turn(String(player.id)))) return tooOften;
    const play = robotPlay(request);
    if (!play) return noDeal;
    player.send(GuandanPlayCardSchema, play);
  }),

  on(GuandanNoticeSchema, ENoticeType.eSortGivenCards, async (player, request, { games }) => {
    if (!(await games.trials.turn(String(player.id)))) return tooOften;
    const hand = sortedHand(request);
    if (!hand) return noDeal;
    player.send(GuandanSettleCardSchema, hand);
  }),
];
