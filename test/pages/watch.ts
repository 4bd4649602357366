/*
 * Shows the table that a spectator watches in named states, by feeding the client the messages a
 * server would send. Most states first call `begin`, which deals and waits until the table has
 * taken the deal over, and then send plays, notices or tributes through `receive`. Some go on from
 * what another has left on the screen, as `returning`, `turnedTo` and `tableOver` do, so they need
 * a table or room that is already there. The helpers fill in whole messages, and a state passes
 * just the fields in which it differs.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../../src/core/kl";
import { clock } from "../../src/engine";
import { MODES } from "../../src/rooms/roomRule";
import { WatchUI } from "../../src/table/watch/WatchUI";
import { changeWatcher } from "../../src/table/watch/WatchUI.view";
import {
  GuandanExchangerCardSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanSelectCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
  MatchPlayInfoSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingStaticsSchema,
} from "../../src/wire/messages";
import { ERoomResult, TABLE_DONE } from "../../src/wire/rooms";
import { EGameState, ENoticeType } from "../../src/wire/table";
import { bytes, playFields, tipOf } from "../plays";
import { PLAYERS, startMessage } from "../unit/deal";
import { receive } from "../unit/receive";
import { HANDS, HEADS, WATCHED } from "./guests";
import { startTable } from "./startGame";

/**
 * In the order of play: east and west are partners, as are north and south, which is why an odd or
 * even index decides the side further down.
 */
const [east, north, west, south] = PLAYERS;

const HEAPS = [
  "rj rj bj bj 9S 9H 9C 9D 9S 9H 9C 9D AS AS AH AC KC KC KS QS QH JD JC TD 7S 5H 3C",
  "8S 8H 8C 8D 8S 8H 8C 8D KS KH QS QH JS JH TS TH 9S 7H 6H 5H 4H 3H 2S 2C 2D 3S 4S",
  "7S 7H 7C 7D 7S 7H 7C 7D KS KH QS QH JS JH TS TH 9S 8H 6H 5H 4H 3H 2S rj bj AS 6S",
  "KS KH KC KD KS KH KC KD QS QH QS QH JS JH TS TH 9S 8H 6H 5H 4H 3H 2S rj bj AS 7S",
];

await startTable("replay");
kl.DATACENTER.USER_DATA.userID = 7;

/**
 * Looked up anew at each call, since the screen opens only after a message has come. Until then
 * this is undefined, which the loops below can poll.
 */
const table = () => kl.POPLAYER_MGR?.findPopNodeByName("WatchUI")?.get(WatchUI);

const ROOM = 205867;

type Deal = MessageInitShape<typeof GuandanGameStartMsgSchema>;

/** A deal of others begins, as spectators hear of it. */
async function begin(fields: Deal = {}, hands: readonly string[] = HANDS) {
  // The old deal is remembered before the message goes out. The loop below ends when the table
  // holds another object, which works for the first deal too, where this is undefined.
  const before = table()?.startData;
  const players = PLAYERS.map((userId, i) => ({
    userId,
    seatId: i + 1,
    playLevel: i % 2 ? 5 : 8,
    cards: bytes(hands[i]!),
  }));
  const userInfo = PLAYERS.map((userID, i) => ({
    userInfo: { userID, nickname: WATCHED[i], iconID: HEADS[i] },
  }));
  // `fields` comes last, so a state can replace anything set here: `heaps` turns level 8 into 2
  // this way.
  receive(GuandanGameStartMsgSchema, startMessage({ level: 8, players, userInfo, ...(fields as object) }));
  while (table()?.startData === before) await clock.wait(0.05);
}

async function see(screen: string) {
  while (!kl.POPLAYER_MGR?.findPopNodeByName(screen)) await clock.wait(0.05);
}

/** A player plays these cards, or passes. */
function play(...of: Parameters<typeof playFields>) {
  receive(GuandanPlayCardSchema, playFields(...of));
}

/** Friends before, between and in their deals. */
function enterRoom(fields: MessageInitShape<typeof RspGDBuddyRoomInfoSchema> = {}) {
  const roomPlayers = PLAYERS.map((userId, i) => ({
    userId,
    seatNo: i + 1,
    nickname: WATCHED[i],
    icon: HEADS[i],
    vipGrade: 2 * i,
    readyStatus: i % 2,
  }));
  // The classic rules with two changes, copied so that the shared `MODES.classic` stays as it is.
  const roomRule = { ...MODES.classic, overNum: 14, overAReset: 3 };
  // The caller's fields win over these: `gathering` passes `playNum: 0` in place of 2, for a room
  // that hasn't played yet.
  receive(RspGDBuddyRoomInfoSchema, {
    ...{ roomNo: ROOM, roomRule, roomPlayers, spectatorCount: 12, playNum: 2 },
    ...(fields as object),
  });
}

/**
 * Marks a deal as one of a friends' room. Deals begun without it, as in `bomb`, carry no room
 * number.
 */
const inRoom = { roomId: ROOM, currPlayNum: 3, buddyPlayInfo: { mulTables: 1 } };

/** Four plays, of which the last ends the deal. */
async function end(fields: Deal = inRoom) {
  // East holds exactly the five cards it plays next, so it can finish first. North keeps the 9C
  // after its play, and the other two pass.
  await begin(fields, ["4D 4C 4S 3H 3S", "6C 6C 6D 5C 5H 9C", "AS", "9H KH KD QC JS TS 8S"]);
  play(east, "4D 4C 4S 3H 3S", { playUserRanking: 1, nextPlayUseId: north });
  play(north, "6C 6C 6D 5C 5H");
  play(west, "");
  play(south, "");
  // By index: east comes first, west second, north third and south fourth. This has to agree with
  // `win1UserId` and `win2UserId` below.
  const places = [1, 3, 2, 4];
  receive(GuandanGameOverMsgSchema, {
    playId: 7,
    win1UserId: east,
    win2UserId: west,
    win2Ranking: 2,
    upLevelNum: 3,
    players: PLAYERS.map((userId, i) => ({ userId, seatId: i + 1, result: { ranking: places[i] } })),
  });
  // Waits for the result, so that whoever shows this state doesn't look at the table too early.
  await see("WatchResult");
}

const states: Record<string, () => unknown> = {
  async gathering() {
    enterRoom({ playNum: 0 });
    await see("WatchUI");
  },
  dealt: () => begin(inRoom),
  async playing() {
    await begin(inRoom);
    // These follow the order of the seats, because `playFields` names the next seat as the one to
    // play. After south it is east's turn again.
    play(east, "4D 4C 4S 3H 3S");
    play(north, "6C 6C 6D 5C 5H");
    play(west, "");
    play(south, "9H 9C 9S 2D 2D");
  },
  async bomb() {
    await begin({ nextPlayerUserId: west });
    play(west, "QS QS QC QD");
  },
  /** Columns of eight, groups of six, and the largest plays. */
  async heaps() {
    await begin({ level: 2 }, HEAPS);
    // Eight, sixteen and twenty cards in one play, the last being four each of five ranks from ten
    // to ace.
    play(east, "9S 9H 9C 9D 9S 9H 9C 9D");
    play(north, "3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D 6S 6H 6C 6D");
    play(west, "TS TH TC TD JS JH JC JD QS QH QC QD KS KH KC KD AS AH AC AD");
  },
  /** As each player has arranged it. */
  async arranged() {
    // `begin` has to come first, as each arrangement belongs to a deal that is already on the
    // table. East's eleven columns hold 27 cards in all; north sends no arrangement.
    await begin({ nextPlayerUserId: south });
    settle(east, [
      "4D 4C 4S 4H",
      "bj",
      "8H",
      "KD",
      "QD QC",
      "JH JS JC",
      "TD",
      "9S 9D",
      "AC AH 3H 3S 3H",
      "2H 2C",
      "7S 7H 6H 5H 5S",
    ]);
    settle(west, [
      "AS AS AH AC",
      "KC KS KD KH",
      "8C",
      "QS QS QC QD",
      "JD",
      "9C",
      "7S 7C 7C 7H",
      "6H 5D 4C 3S 7C",
    ]);
    settle(south, ["9H 9C 9S TS TS TD", "rj", "8D 8H", "AD", "KC", "JH JD", "7D", "5C 5S 5D 6D 6S", "4H"]);
    const cards = bytes("7D");
    receive(GuandanSelectCardSchema, { playId: 7, playUserId: south, cards, cardIdx: [15] });
  },
  async doubling() {
    await begin({ status: EGameState.eDouble });
    // East doubles and west declines, while the other two haven't answered yet.
    receive(GuandanNoticeSchema, { playId: 7, userId: east, type: ENoticeType.eDouble });
    receive(GuandanNoticeSchema, { playId: 7, userId: west, type: ENoticeType.eNoDouble });
  },
  async tribute() {
    await begin({ status: EGameState.eTribute, nextPlayerUserId: 0 });
    // Both losers pay, each with one card. `bytes` gives an array, of which the message takes the
    // single number.
    receive(GuandanTributeSchema, { playId: 7, userId: south, type: 1, card: bytes("rj")[0] });
    receive(GuandanTributeSchema, { playId: 7, userId: north, type: 1, card: bytes("rj")[0] });
  },
  // Begins no deal, so it needs one on the table, such as that of `tribute`. The same two red
  // cards now go from south to east and from north to west.
  returning() {
    const exchangerCard = [
      { fromUserId: south, toUserId: east, card: bytes("rj")[0] },
      { fromUserId: north, toUserId: west, card: bytes("rj")[0] },
    ];
    receive(GuandanExchangerCardSchema, { playId: 7, exchangerCard });
  },
  resisted: () => begin({ kangGong: 1, kgUserId1: north }),
  /** The lead has passed on to the partner of who has finished. */
  async relay() {
    // East gets a single card and finishes with it as the first.
    await begin({}, ["3S", HANDS[1]!, HANDS[2]!, HANDS[3]!]);
    play(east, "3S", { playUserRanking: 1 });
    play(north, "");
    play(west, "");
    // Without the override `playFields` would name the seat after south, which is east, who has no
    // cards left. The lead goes to west, the partner.
    play(south, "", { nextPlayUseId: west, flag: 1 });
  },
  async turned() {
    // Waits for the whole of `playing`, as the next line needs a table that exists.
    await states.playing!();
    table()!.onClickChangeWatcher("1");
  },
  async turnedTo() {
    kl.POPLAYER_MGR?.removePopNodeByName("CommonDialog1");
    // Turns the table directly, without the click that `turned` goes through. The dialog is
    // removed first so that it doesn't cover the table.
    changeWatcher(table()!, 1);
  },
  match: () =>
    begin({
      gdMatchId: 5,
      matchPlayInfo: create(MatchPlayInfoSchema, { roundNum: 2, playNum: 1, allPlayNum: 3 }),
    }),
  result: () => end(),
  finalResult() {
    // The sides alternate: indices 0 and 2 have won with 12 points each, 1 and 3 have lost as
    // many, so the points add up to zero.
    const roomPlayers = PLAYERS.map((userId, i) => ({
      userId,
      nickname: WATCHED[i],
      icon: HEADS[i],
      vipGrade: 2 * i,
      result: i % 2 ? ERoomResult.eLost : ERoomResult.eWon,
      roomPoint: i % 2 ? -12 : 12,
      progress: i % 2 ? "打Q" : "过A",
      win: i % 2 ? 3 : 16,
      ranking1: 4,
    }));
    receive(RspGDBuddyRoomDismissInfoSchema, { roomPlayers });
  },
  /** One of two tables that play the same deals, until it has played them all. */
  async twoTables() {
    kl.POPLAYER_MGR?.removePopNodeByName("WatchResult");
    enterRoom({ roomRule: MODES.duplicate, tableInfos: [{ tableNo: 1, playNum: 3 }], playNum: 3 });
    // The later fields replace those of `inRoom`: deal 4 instead of 3, and two tables instead of
    // one. The room has to be known before, with the rules for duplicate play.
    await begin({ ...inRoom, currPlayNum: 4, buddyPlayInfo: { mulTables: 2 } });
  },
  tableOver() {
    // Reports table 1 alone as done, so it belongs after `twoTables`, which has told of that
    // table.
    const tableStandings = [{ tableNo: 1, tableStatus: TABLE_DONE }];
    receive(RspGDBuddyRoomStandingStaticsSchema, { tableStandings });
  },
};

/** A hand lies in these columns. */
function settle(playUserId: number, columns: readonly string[]) {
  // Each string is one column, and `tipOf` works out its type and value as it does for a play.
  receive(GuandanSettleCardSchema, { playId: 7, playUserId, playCardTips: columns.map(tipOf) });
}

window.show = (name) => states[name]!();
