/*
 * Answers four requests about games: one replay, a page of a player's past games, a robot's play
 * in a deal that is tried out, and a sorted hand. The first two read what Games keeps; the other
 * two work from the request alone and share the allowance games.trials. A handler either sends its
 * message or returns a refusal.
 */
import {
  GamePlayListMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanRobotPlayReqSchema,
  GuandanSettleCardSchema,
  ReqGoodPlayMsgSchema,
  RspCasualPlayLogMsgSchema,
} from "../../src/wire/messages";
import { EGoodPlayReqType, ENoticeType, RECORDED_GAMES } from "../../src/wire/table";
import { on } from "../answers/handler";
import { inTurn } from "../answers/inTurn";
import { refused, tooOften } from "../answers/outcome";
import { robotPlay, sortedHand } from "./reviewing";

const { eGameZonePlayLogs, eSpecificPlayBack } = EGoodPlayReqType;

const noDeal = refused("没有这样的牌局");

/** What players have played, and each of those games once more. */
export const gameAnswers = [
  /** Who follows a link sees what its sender keeps. Nobody finds out by trying who has played what. */
  on(ReqGoodPlayMsgSchema, eSpecificPlayBack, (player, { param, playId, sharerId }, services) => {
    const { games, guesses, players, rooms } = services;
    if (sharerId && !guesses.allows(player)) return tooOften;
    // With no sharer, or one who isn't found, keeper is undefined, and replayFor falls back to the
    // asking player's own games.
    const keeper = players.get(sharerId)?.account;
    const playMsgs = games.replayFor(player.account, playId, rooms.goesOn, keeper);
    if (typeof playMsgs === "string") return refused(playMsgs);
    // Reached only when there was a replay: the refusal above returns first, so a wrong number
    // isn't given back.
    if (sharerId) guesses.giveBack(player);
    player.send(GamePlayListMsgSchema, {
      type: RECORDED_GAMES,
      transmit: param,
      PlayList: [{ playID: playId, playMsgs }],
    });
  }),

  on(ReqGoodPlayMsgSchema, eGameZonePlayLogs, (player, { lastObjID }, { games }) => {
    // An empty, zero or unreadable lastObjID becomes undefined, which asks for the newest page;
    // "5" asks for games numbered below 5.
    player.send(RspCasualPlayLogMsgSchema, {
      playLogs: games.pageFor(player.account, Number(lastObjID) || undefined),
    });
  }),

  on(GuandanRobotPlayReqSchema, (player, request, { games }) =>
    inTurn(games.trials, player.id, () => {
      const play = robotPlay(request);
      if (!play) return noDeal;
      player.send(GuandanPlayCardSchema, play);
    }),
  ),

  on(GuandanNoticeSchema, ENoticeType.eSortGivenCards, (player, request, { games }) =>
    inTurn(games.trials, player.id, () => {
      const hand = sortedHand(request);
      if (!hand) return noDeal;
      player.send(GuandanSettleCardSchema, hand);
    }),
  ),
];
