/*
 * Sends random but mostly plausible requests over a real socket and checks the player's gold
 * against what the answers told him. `join` or `comeBack` puts a fresh `TestClient` in place and
 * watches for its end. `act` then sends without waiting, so answers pile up in `received` until
 * `enterBooks` moves them to the ledger. `compareBooks` holds the ledger's balance against the
 * server's account. `join` has to come first, since the client made at the start has no address
 * and no socket.
 */
import { expect } from "vitest";
import {
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanTributeSchema,
  ReqGDBuddyCreateRoomSchema,
  ReqGDBuddyRoomActionSchema,
} from "../src/wire/messages";
import { EInviteRoomAction as Wants } from "../src/wire/rooms";
import { ENoticeType } from "../src/wire/table";
import { Ledger, sendAny } from "./anyRequest.fixture";
import { pick, type Random } from "./random";
import { rule } from "./rooms/rooms.fixture";
import type { startServer } from "./start";
import { TestClient } from "./TestClient";
import { mustMove, viewOf } from "./table/deal";
import { openDealsIn } from "./table/OpenDeal";
import { move } from "./table/robots/move";

type Server = Awaited<ReturnType<typeof startServer>>;

/** Of all that a client could send only little does anything. */
const WHIMS = 20;

/** Plays at tables, in rooms and in matches, does what makes no sense in between, and keeps his books. */
export class WildPlayer {
  client = new TestClient({ address: "" });
  private ledger = new Ledger(0);
  private goldAtFirst = 0;
  private wantsToGo = false;
  /** The server has cut him off, and not he himself. */
  isThrownOut = false;

  constructor(private readonly random: Random) {}

  /** A new player, or one whose page has loaded anew. */
  async join(server: Server) {
    const { userId, password } = this.client;
    // An id of 0, as in the unused first client, marks a new player. The channel isn't carried
    // over, so the handshake asks for a new one.
    this.client = Object.assign(await new TestClient(server).open(), { userId, password });
    await this.client.shakeHands();
    if (!userId) {
      await this.client.register();
      this.ledger = new Ledger(this.client.userId);
      // Read before the login, so gold that comes from then on has to be found in the ledger.
      this.goldAtFirst = this.in(server).account.gold;
    }
    await this.client.logIn();
    this.watchLine();
  }

  /** Goes on with his conversation after his line has broken, however often the server fails to take him back. */
  async comeBack(server: Server): Promise<void> {
    // Must come before the client is replaced, or frames still unread in the old one would be lost
    // to the ledger.
    this.enterBooks();
    const { userId, password, channelId, lastAnswer, lastId } = this.client;
    // `lastAnswer` lets the new client expect the right next serial, and `lastId` goes on with the
    // numbers of his requests.
    const known = { userId, password, channelId, lastAnswer, lastId };
    this.client = Object.assign(await new TestClient(server).open(), known);
    const greeting = this.client.shakeHands({ sucess: true, channelId, userId, serverId: lastAnswer });
    const answer = await Promise.race([greeting, this.client.closed()]);
    // `closed` gives a number and the handshake a message, so a number means that the line broke
    // before any greeting.
    if (typeof answer === "number") return this.comeBack(server);
    this.isThrownOut ||= !answer.sucess;
    this.watchLine();
  }

  cutOff() {
    this.wantsToGo = true;
    this.client.close();
  }

  /** He owns what he must by all that he was told. */
  compareBooks(server: Server) {
    this.enterBooks();
    // Tells the ledger which deals are still open in the store.
    const goesOn = (playId: number) => !!openDealsIn(server.store).get(playId);
    expect(this.in(server).account.gold).toBe(this.goldAtFirst + this.ledger.balance(goesOn));
  }

  get deals(): number {
    return this.ledger.deals;
  }

  act(server: Server, others: readonly WildPlayer[]) {
    const { client, random } = this;
    const place = server.tables.find(this.in(server));
    const playId = place?.table.playId ?? 1;
    const whim = random();
    // With a seat, 0.5 leads to the table; without one it falls through to the next branch and
    // asks for a new room.
    if (place && whim < 0.9) {
      client.send(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
      const { deal } = place.table;
      // The deal is read straight from the server's memory, before the notice just sent can arrive
      // there.
      if (mustMove(deal).includes(place.seat)) move(viewOf(deal, place.seat), this.movesFor(playId), random);
    } else if (whim < 0.93) {
      const roomRule = { ...rule, trainMode: 1, playNum: 2, mulTables: pick([0, 2], random) };
      client.send(ReqGDBuddyCreateRoomSchema, { roomRule });
    } else if (whim < 0.96) {
      // Undefined when the other player is in no room; the request is sent all the same.
      const roomNo = server.rooms.of(pick(others, random).in(server))?.room.no;
      const reqType = pick([Wants.eEnterRoom, Wants.eReady, Wants.eTrainModeStartGame], random);
      client.send(ReqGDBuddyRoomActionSchema, { reqType, roomNo });
    } else for (let i = 0; i < WHIMS; i++) sendAny(client, { playId, zoneAdaptID: 101 }, random);
  }

  private movesFor(playId: number) {
    const { client } = this;
    const { eDouble, eNoDouble } = ENoticeType;
    return {
      double: (_: number, yes: boolean) =>
        client.send(GuandanNoticeSchema, { playId, type: yes ? eDouble : eNoDouble }),
      give: (_: number, card: number) => client.send(GuandanTributeSchema, { playId, card }),
      play: (_: number, cards: readonly number[]) =>
        client.send(GuandanPlayCardSchema, { playId, playSrcCard: Uint8Array.from(cards) }),
    };
  }

  in(server: Server) {
    return server.players.get(this.client.userId)!;
  }

  private enterBooks() {
    // `splice(0)` empties the list, so no frame is booked twice. Frames that `next` has taken
    // never get here.
    for (const frame of this.client.received.splice(0)) this.ledger.enter(frame);
  }

  private watchLine() {
    // `cutOff` sets this before it closes the socket, so that the close event finds it true.
    this.wantsToGo = false;
    this.client.closed().then(() => {
      this.isThrownOut ||= !this.wantsToGo;
    });
  }
}
