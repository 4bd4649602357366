import { EGoodPlayReqType } from "../../src/wire/kinds";
import {
  GamePlayListMsgSchema,
  ReqGoodPlayMsgSchema,
  RspCasualPlayLogMsgSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";

const RECORDED_GAMES = 1;

/** What players have played, and each of those games once more. */
export const gameAnswers = [
  on(ReqGoodPlayMsgSchema, EGoodPlayReqType.eSpecificPlayBack, (player, { param, playId }, { games }) => {
    const playMsgs = games.replayFor(player.account, playId);
    if (!playMsgs) return refused("对局记录已过期");
    player.send(GamePlayListMsgSchema, {
      type: RECORDED_GAMES,
      transmit: param,
      PlayList: [{ playID: playId, playMsgs }],
    });
  }),

  on(ReqGoodPlayMsgSchema, EGoodPlayReqType.eGameZonePlayLogs, (player, { lastObjID }, { games }) => {
    player.send(RspCasualPlayLogMsgSchema, { playLogs: games.pageFor(player.account, Number(lastObjID)) });
  }),
];
