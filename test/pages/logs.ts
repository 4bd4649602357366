/*
 * Opens the play logs over a hall background, with made-up games and rooms in place of a server.
 * Each step first replaces a request method of a proxy with one that answers locally, then opens
 * the dialog, so the answer is ready when the dialog asks. The logs are computed from running
 * numbers, which gives the same scores and times on each run.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { edition } from "../../src/core/kit";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EPlayLog } from "../../src/core/TypeDefs";
import { calendar } from "../../src/core/utils/dates";
import { Component, node, scenes, screen, sprite } from "../../src/engine";
import {
  type GdBuddyRoomPlayLogSchema,
  RspCasualPlayLogMsgSchema,
  RspGdBuddyRoomPlayLogsSchema,
} from "../../src/wire/messages";
import { DUPLICATE_ROOM, ROBOT } from "../../src/wire/rooms";
import { answered, receive } from "../unit/receive";
import { EIGHT, HEADS, LONG_NAMES } from "./guests";
import { showAlone, startGame } from "./startGame";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
/**
 * A fixed moment, so the dates in the logs don't change from day to day. Game 300 begins exactly
 * then, game 299 seven minutes earlier.
 */
const NOW = calendar.parse("2027-01-31 20:11")!;
const PAGE = 10;

const ZONES = ["经典中级房", "不洗牌高级房", "炸弹翻倍新手房", ""];

/**
 * Seats count from 1. Names wrap around when there are fewer than seats, but HEADS does not, so it
 * needs an entry for each seat used.
 */
const player = (names: readonly string[], seat: number, score = 0) => ({
  userId: seat + 100,
  seatNo: seat,
  iconId: HEADS[seat - 1],
  nickname: names[(seat - 1) % names.length],
  userScore: score,
});

/** Rooms are filled up with robots. */
const guest = (names: readonly string[], seat: number, score = 0) =>
  seat % 4 ? player(names, seat, score) : { ...player(["机器人"], seat, score), userType: ROBOT };

/** The newest first, each game a little older than the last. */
const game = (no: number, names: readonly string[], stake: number) => ({
  playId: no,
  gzName: ZONES[no % ZONES.length],
  beginTime: NOW - (300 - no) * 7 * MINUTE_MS,
  players: [1, 2, 3, 4].map((seat) => ({
    ...player(names, seat),
    seatNo: undefined,
    userScore: undefined,
    score: (seat + no) % 2 ? stake : -stake,
  })),
});

type RoomLog = MessageInitShape<typeof GdBuddyRoomPlayLogSchema>;

function room(no: number, deals: number, tables: number, names: readonly string[]): RoomLog {
  const tableLogs = Array.from({ length: tables }, (_, table) => {
    // Table 0 has seats 1 to 4, table 1 has seats 5 to 8.
    const seats = [1, 2, 3, 4].map((seat) => seat + 4 * table);
    // Points of the odd seats for each deal, negative when the sum is divisible by 3. Room 1 with
    // 6 deals gives 1, 2, -3, 4, 1, -2 at its first table.
    const wins = Array.from(
      { length: deals },
      (_, deal) => ((deal + table + no) % 3 ? 1 : -1) * (1 + (deal % 4)),
    );
    // The total has to match the deals listed below it: the example adds up to 3, so score13 is 3
    // and score24 is -3.
    const total = wins.reduce((sum, won) => sum + won, 0);
    return {
      score13: total,
      score24: -total,
      tablePlayers: seats.map((seat) => guest(names, seat)),
      tablePlayLogs: wins.map((won, deal) => ({
        playId: 1000 * no + 10 * deal + table + 1,
        tablePlayers: seats.map((seat) => guest(names, seat, seat % 2 ? won : -won)),
      })),
    };
  });
  // A second table makes it a duplicate room; otherwise the type runs through 1 to 3 with the
  // number.
  const playType = tables > 1 ? DUPLICATE_ROOM : 1 + (no % 3);
  return { playType, roomNo: 205_867 + no, createTime: NOW - no * HOUR_MS, tableLogs };
}

class Background extends Component {}

await startGame("rooms", "hall/background");
scenes.show(
  screen(Background, node("hall", [sprite("bg", edition().backdrop, { fill: true, fit: "cover" })])),
);

function games(count: number, names = EIGHT, stake = 48_000) {
  kl.NET.GOODPLAY_PROXY.gameZonePlayLogsReq = answered((last) => {
    // Paging goes by play id. With 300 games the first answer holds 300 to 291, and last = 291
    // continues at 290. After game 1, newest is 0 and the page is empty.
    const newest = last ? last - 1 : count;
    const playLogs = Array.from({ length: Math.min(PAGE, newest) }, (_, i) => game(newest - i, names, stake));
    receive(RspCasualPlayLogMsgSchema, { playLogs });
  });
  return open(EPlayLog.eCasual);
}

function rooms(...roomLogs: RoomLog[]) {
  answerWith(roomLogs);
  return open(EPlayLog.eRoom);
}

function answerWith(roomLogs: RoomLog[]) {
  kl.NET.GUANDAN_INVITE_PROXY.roomActionReq = answered(() =>
    receive(RspGdBuddyRoomPlayLogsSchema, { roomLogs }),
  );
}
const some = [room(1, 6, 1, EIGHT), room(2, 8, 2, EIGHT), room(3, 12, 1, LONG_NAMES)];
// Gives room requests an answer from the start, also for the steps that set up games alone.
answerWith(some);

/**
 * A constant that games and rooms use further up. That works because they are not called until
 * this line has run.
 */
const open = (from: EPlayLog) => kl.POPLAYER_MGR?.open(PrefabConf.Hall.play_logs, { from });

const withCard = () => {
  const monthCard = { hasCard: true, expTime: Date.now() + 24 * HOUR_MS };
  kl.DATACENTER.USER_DATA.setUserPrivilegeCards({ monthCard } as never);
};

const steps: Record<string, () => unknown> = {
  games: () => games(10),
  noGames: () => games(0),
  oneGame: () => games(1, LONG_NAMES, 1_234_567_890),
  manyGames() {
    withCard();
    return games(300, LONG_NAMES);
  },
  rooms: () => rooms(...some),
  /** Where the game can be shared. */
  sharedRooms() {
    // Stays switched on for later steps, as nothing here resets it.
    Object.assign(kl.CONFIG, { USE_SHARE: true });
    return rooms(...some);
  },
  noRooms: () => rooms(),
  manyRooms: () =>
    rooms(...Array.from({ length: 300 }, (_, i) => room(i, 12, 1 + (i % 2), i % 5 ? EIGHT : LONG_NAMES))),
};

showAlone(steps);
