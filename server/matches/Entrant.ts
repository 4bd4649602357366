import { setTimeout } from "node:timers/promises";
import { headOf } from "../../src/wire/envelope";
import { ELobbyReqType } from "../../src/wire/hall";
import { EInstMatchReqType, EMatchCountDown, EMatchNoticeType } from "../../src/wire/matches";
import {
  GuandanNoticeSchema,
  HeartSchema,
  type NetMsg,
  ReqInstMatchDataSchema,
  ReqLobbyMsgSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { ENoticeType } from "../../src/wire/table";
import { pick, type Random } from "../random";
import type { startServer } from "../start";
import { TestClient } from "../TestClient";
import { zones } from "../zones/content";

type Server = Awaited<ReturnType<typeof startServer>>;

const Req = EInstMatchReqType;
const LAST_WORD = headOf(SysTimeSchema);
const { eIM_Eliminate, eIM_Eliminate_Team_Leave, eIM_Over, eIM_Start } = EMatchNoticeType;
const ENDS: readonly number[] = [eIM_Eliminate, eIM_Over, eIM_Eliminate_Team_Leave];

/** Once in so many moments somebody does something else than to wait. */
const WHIM = 10;

/** Takes part in matches as people do: he looks at other things meanwhile, answers calls or not, and is sometimes gone. */
export class Entrant {
  /** The matches whose end he has seen, each time that he has. */
  readonly seen: number[] = [];
  /** Those that he has given up. */
  readonly left = new Set<number>();
  isHere = false;
  private client = new TestClient({ address: "" });
  /** The match on his screen, or the hall; otherwise he plays for gold. */
  private view: number | "hall" | "gold" = "hall";
  /** By their numbers, the news that this page has shown. */
  private shown = new Set<number>();

  constructor(private readonly random: Random) {}

  get id() {
    return this.client.userId;
  }

  /** Opens the game, and stands in the hall. */
  async come(server: Server) {
    const { userId, password } = this.client;
    this.client = Object.assign(await new TestClient(server).open(), { userId, password });
    await this.client.shakeHands();
    if (!userId) await this.client.register();
    await this.client.logIn();
    this.isHere = true;
    this.shown = new Set();
    this.enterHall();
  }

  /** Until the server has taken all that he has said, and he has heard what came of it. */
  async settle() {
    if (!this.isHere) return;
    this.client.send(SysTimeSchema, {});
    while (!this.client.received.some(({ message }) => message.head === LAST_WORD)) await setTimeout(1);
  }

  go() {
    this.isHere = false;
    this.client.close();
  }

  enterHall() {
    this.view = "hall";
    this.ask(Req.eMatchNews);
  }

  act(server: Server) {
    this.client.send(HeartSchema, {});
    for (const { message } of this.client.received.splice(0)) this.hear(message, server);
    const player = server.players.get(this.id)!;
    const { playId } = server.tables.find(player)?.table ?? {};
    if (playId) this.client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
    else if (this.random() * WHIM < 1) pick(this.whims(server), this.random)();
  }

  private whims(server: Server): (() => void)[] {
    const own = server.matches.of(server.players.get(this.id)!);
    if (!own) return [() => this.enterHall(), () => this.playForGold()];
    const about = { matchId: own.contest.plan.matchId, instMatchId: own.contest.id };
    const Param1 = `${1 + Math.floor(this.random() * own.play.tables.length)}`;
    return [
      () => this.ask(Req.eWatchTable, { ...about, Param1 }),
      () => this.ask(Req.eLeaveWatchTable, { ...about, Param1 }),
      () => {
        this.ask(Req.eLeaveInRoundOver, about);
        this.enterHall();
      },
      () => {
        this.view = about.instMatchId;
        this.ask(Req.eReturnInRoundOver, about);
      },
      () => this.playForGold(),
    ];
  }

  private playForGold() {
    this.view = "gold";
    this.client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: zones[0]!.id });
  }

  private hear({ gameGDMatchMsgBody }: NetMsg, server: Server) {
    const { rspGDMatchNotice: notice, rspGDMatchCountDown: call } = gameGDMatchMsgBody ?? {};
    if (notice?.type === eIM_Start) this.view = notice.instMatchId;
    if (notice?.newsNo) this.see(notice);
    if (call?.type === EMatchCountDown.eStart && !call.instMatchId && this.random() < 0.5)
      this.getReady(server);
  }

  /** What is told of one match isn't on the screen while he plays another, or for gold. */
  private see({ type, instMatchId, newsNo }: { type: number; instMatchId: number; newsNo: number }) {
    const isInSight = this.view === "hall" || this.view === instMatchId;
    if (!isInSight || this.shown.has(newsNo)) return;
    this.shown.add(newsNo);
    if (ENDS.includes(type)) this.seen.push(instMatchId);
    this.ask(Req.eMatchNews, { Param1: `${newsNo}` });
  }

  /** Whatever he is in, he leaves it for the next one. */
  private getReady(server: Server) {
    const player = server.players.get(this.id)!;
    const own = server.matches.of(player);
    if (!own) return;
    if (own.needs(player)) this.left.add(own.contest.id);
    this.ask(Req.eQuitMatch, { matchId: own.contest.plan.matchId, instMatchId: own.contest.id });
    this.enterHall();
  }

  private ask(type: number, fields: { matchId?: number; instMatchId?: number; Param1?: string } = {}) {
    this.client.send(ReqInstMatchDataSchema, { ...fields, type });
  }
}
