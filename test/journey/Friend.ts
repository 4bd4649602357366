/*
 * Plays a second person on the server, who joins the player's room or match and makes random moves
 * there. The caller runs act or actInMatch over and over; each call connects if need be, hands any
 * running deal to the server, makes at most one move of its own and returns a line for the diary.
 * Decisions rest on the server's own objects, read directly, while moves go out as messages like
 * those of a real client.
 */
import type { Player } from "../../server/players/Player";
import { pick, type Random } from "../../server/random";
import { type Choice, rule } from "../../server/rooms/rooms.fixture";
import { TestClient } from "../../server/TestClient";
import { EMatchMode, EMatchSignType, EInstMatchReqType as InMatch } from "../../src/wire/matches";
import {
  GameZoneMandateMsgSchema,
  GuandanNoticeSchema,
  HeartSchema,
  ReqCreateMatchSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
  ReqInstMatchDataSchema,
} from "../../src/wire/messages";
import { EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { EMandateType, ENoticeType } from "../../src/wire/table";
import type { Server } from "./World";

const HEARTBEAT_MS = 20_000;

/**
 * Turns a number back into its name for the diary. The value has to be one of the names', as
 * nothing else is caught.
 */
const keyOf = (names: Record<string, number>, value: number) =>
  Object.keys(names).find((name) => names[name] === value)!;

/** Fewer than rooms have, so that the player sees them end. */
const MOST_DEALS = 2;

/** How seldom he does anything in his room before the player is there. */
const PATIENCE = 0.9;

/**
 * Each is laid over the usual rule, so the empty one gives an ordinary room.
 */
const ROOMS: readonly Choice[] = [
  {},
  { trainMode: 1, spectator: 1 },
  { mulTables: 2, playNum: 2, playLevel: 2, scoreShow: 1, spectator: 1 },
];

/** What friends want most of the time stands here more than once. */
const WISHES = [
  ...Array(8).fill(Wants.eReady),
  ...Array(4).fill(Wants.eInviteAi),
  Wants.eTrainModeStartGame,
  Wants.eTrainModeStartGame,
  Wants.eContinueGame,
  Wants.eContinueGame,
  Wants.eChangeSeatId,
  Wants.eSwitchSeatAgree,
  Wants.eCancelReady,
  Wants.eKickPlayer,
  Wants.eLeaveRoom,
  Wants.eDismissRoom,
] as const;

/** What he builds. To others' matches no robots come, to his they do. */
export const MATCH = {
  matchName: "老街坊掼蛋赛",
  matchMode: EMatchMode.ePoints,
  signType: EMatchSignType.eSingle,
  maxPlayer: 8,
  pwd: "135790",
  round: 2,
  play: 1,
  individual: 1,
  tributeLimit: 0,
  roundRest: [10],
};

/** The same may be played in other ways. */
const KINDS = [
  {},
  { signType: EMatchSignType.eTeam },
  { individual: 0, matchMode: EMatchMode.eElimination, round: 3, tributeLimit: 1, roundRest: [] },
  {
    signType: EMatchSignType.eTeam,
    individual: 0,
    matchMode: EMatchMode.eElimination,
    play: 2,
    maxPlayer: 16,
  },
];

/** The same in matches. */
const MATCH_WISHES = [
  InMatch.eEnterTeamUI,
  ...Array(2).fill(InMatch.eJoinTeam),
  ...Array(4).fill(InMatch.eSignUp),
  InMatch.eQuitSignUp,
  InMatch.eLeaveTeam,
  InMatch.eQuitMatch,
] as const;

/** Somebody else, who meets the player in rooms. What makes no sense just now the server refuses. */
export class Friend {
  /**
   * Never opened; it only stands in until the first join, which replaces it.
   */
  private client = new TestClient({ address: "" });
  private isIn = false;

  constructor(
    private readonly server: Server,
    private readonly random: Random,
  ) {}

  /**
   * Undefined while the server does not know him or he is in no room.
   */
  get room() {
    const player = this.server.players.get(this.client.userId);
    return player && this.server.rooms.of(player)?.room;
  }

  /** The number of his team in a match. */
  teamIn(matchId: number) {
    const { client, server } = this;
    return server.matches.find(matchId)?.teams.find(({ players }) => players.includes(client.userId))?.no;
  }

  /** Gives what he has done. */
  async act(rival: Player | undefined): Promise<string> {
    if (!this.isIn) await this.join();
    const { client, random, room } = this;
    // Messages are not read in this class, so they are dropped before they pile up over a long
    // journey.
    client.received.length = 0;
    this.sitThrough();
    if (!room) {
      const no = rival && this.server.rooms.of(rival)?.room.no;
      if (no) {
        client.send(ReqGDBuddyRoomActionSchema, { reqType: Wants.eEnterRoom, roomNo: no });
        return `enters room ${no}`;
      }
      client.send(ReqGDBuddyCreateRoomSchema, { roomRule: { ...rule, ...pick(ROOMS, random) } });
      return "opens a room";
    }
    // While the player is elsewhere, nine calls out of ten end here, which leaves the room
    // standing long enough for him to come.
    const isAlone = !room.guests.some(({ id }) => id === rival?.id);
    if (isAlone && random() < PATIENCE) return "waits in his room";
    // Changes the rule in the server's own room: 1 stays 1, anything above 2 becomes 2.
    room.rule.playNum = Math.min(room.rule.playNum, MOST_DEALS);
    const reqType = pick(WISHES, random);
    // Kicking needs the player's id. Any other wish gets a small number, such as 3 for a random
    // 0.3, since 8 × 0.3 = 2.4 is rounded up.
    const about = { [Wants.eKickPlayer]: rival?.id }[reqType as number] ?? Math.ceil(8 * random());
    client.send(ReqGDBuddyRoomActionSchema, { reqType, roomNo: room.no, reqData: `${about}` });
    return keyOf(Wants, reqType);
  }

  /** The same in the match that the player plays, or wants to play. */
  async actInMatch(rival: Player): Promise<string> {
    if (!this.isIn) await this.join();
    const { client, random, server } = this;
    client.received.length = 0;
    this.sitThrough();
    // Only a match that still gathers counts, so once his own has begun he builds another.
    const waiting = server.matches.concerning([client.userId]).filter(({ stage }) => stage === "gathers");
    const built = waiting.find(({ plan }) => plan.builder?.id === client.userId);
    if (!built) {
      const kind = pick(KINDS, random);
      client.send(ReqCreateMatchSchema, { ...MATCH, ...kind, beginTime: Date.now() + 4 * 60_000 });
      return `builds a match ${JSON.stringify(kind)}`;
    }
    // Allows as many robots as the match has places, so that it can fill without other people. The
    // same is done below for matches the player has built.
    built.plan.robots = built.plan.most;
    const contests = server.matches.concerning([rival.id]).filter(({ stage }) => stage !== "over");
    if (!contests.length) return "waits for him";
    for (const { plan } of contests) if (plan.builder?.id === rival.id) plan.robots = plan.most;
    const { id, plan, teams } = pick(contests, random);
    const type = pick(MATCH_WISHES, random);
    // The player's team, so that the friend may join it; undefined as long as he has none.
    const teamNo = teams.find(({ players }) => players.includes(rival.id))?.no;
    client.send(ReqInstMatchDataSchema, { type, matchId: plan.matchId, instMatchId: id, teamNo });
    return `${keyOf(InMatch, type)} in ${plan.name}`;
  }

  private async join() {
    const { userId, password } = this.client;
    // A connection is not opened twice, so each join makes a new client. It takes over id and
    // password, by which the friend stays the same person; only the first time, without an id,
    // does he register.
    this.client = Object.assign(await new TestClient(this.server).open(), { userId, password });
    await this.client.shakeHands();
    if (!userId) await this.client.register();
    await this.client.logIn();
    this.isIn = true;
    const heart = setInterval(() => this.client.send(HeartSchema, {}), HEARTBEAT_MS);
    // Makes the next act join again. The timer has to stop as well: it sends through whichever
    // client is current, so each new join would otherwise add another heartbeat.
    this.client.closed().then(() => {
      this.isIn = false;
      clearInterval(heart);
    });
  }

  /** The server plays his cards. */
  private sitThrough() {
    const { client, server } = this;
    // Without a table there is no playId, and nothing is sent.
    const { playId } = server.tables.find(server.players.get(client.userId)!)?.table ?? {};
    if (!playId) return;
    client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
    client.send(GameZoneMandateMsgSchema, { playId, type: EMandateType.eOn });
  }
}
