import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import { headOf } from "../src/wire/envelope";
import { ELobbyReqType } from "../src/wire/hall";
import {
  type GuandanExchangerCard,
  type GuandanGameStartMsg,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanTributeSchema,
  type NetMsg,
  ReqLobbyMsgSchema,
} from "../src/wire/messages";
import { EGameState, ENoticeType } from "../src/wire/table";
import { TestClient } from "./TestClient";

const LOBBY = headOf(ReqLobbyMsgSchema);
const { eResumeGame, eContinueGame } = ELobbyReqType;

export interface Login {
  userId: number;
  password: string;
}

/** A client that plays deal after deal, by the server's advice. When it is cut off it can take up where it was. */
export class DealPlayer {
  private client = new TestClient({ address: "" });
  private playId = 0;
  private hand: Uint8Array = new Uint8Array();
  /** What it has to do before it is anybody's turn to follow. */
  private owes = false;
  private leads = false;

  constructor(
    private readonly login: Login,
    private readonly zoneAdaptID: number,
    private readonly hear: (message: NetMsg) => void = () => {},
  ) {}

  /** Goes on with its conversation, or begins a new one, and plays until it is cut off. */
  async play(address: string): Promise<void> {
    const { channelId, lastAnswer, lastId } = this.client;
    const { userId, password } = this.login;
    const known = { userId, password, channelId, lastAnswer, lastId };
    this.client = Object.assign(new TestClient({ address }), known);
    const isOpen = await this.client.open().catch(() => false);
    if (!isOpen) return;
    const cutOff = this.client.closed().then(() => undefined);
    const isIn = await Promise.race([this.enter(), cutOff]);
    if (isIn) this.say(ReqLobbyMsgSchema, { reqType: eResumeGame });
    for (let frame = isIn && (await Promise.race([this.client.nextFrame(), cutOff])); frame; ) {
      this.answer(frame.message);
      frame = await Promise.race([this.client.nextFrame(), cutOff]);
    }
  }

  cutOff() {
    this.client.close();
  }

  /** Every request is sent twice under one number, as by a client that isn't sure whether it arrived. */
  private say<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    const { lastId } = this.client;
    this.client.send(schema, fields);
    this.client.lastId = lastId;
    this.client.send(schema, fields);
  }

  private async enter() {
    const { client } = this;
    const { channelId, userId } = client;
    if (channelId && (await client.shakeHands({ sucess: true, channelId, userId })).sucess) return true;
    Object.assign(client, { lastAnswer: 0, lastId: 0 });
    await client.shakeHands();
    await client.logIn();
    return true;
  }

  private answer(message: NetMsg) {
    this.hear(message);
    const { gameStart, guandanNotice, exchangerCard, playCard, gameOver } = message.gameGuandanMsgBody ?? {};
    const refusal = message.systemMsgBody?.generalMsg;
    if (gameStart) this.begin(gameStart);
    if (guandanNotice?.exParam) this.act();
    if (exchangerCard) this.takeCards(exchangerCard);
    if (playCard?.nextPlayUseId === this.login.userId) this.playCards(playCard.playCardTips[0]);
    if (gameOver || (refusal?.requestMsgType === LOBBY && refusal.reasonType === eResumeGame)) {
      this.say(ReqLobbyMsgSchema, { reqType: eContinueGame, zoneAdaptID: this.zoneAdaptID });
    }
  }

  private begin({ playId, status, players, nextPlayerUserId }: GuandanGameStartMsg) {
    const { userId } = this.login;
    const own = players.find((player) => player.userId === userId)!;
    this.playId = playId;
    this.hand = own.cards;
    this.owes = own.tributeStatus > 0;
    this.leads = nextPlayerUserId === userId;
    this.say(GuandanNoticeSchema, { playId, type: ENoticeType.eReady });
    if (status === EGameState.eDouble) this.say(GuandanNoticeSchema, { playId, type: ENoticeType.eDouble });
    else this.act();
  }

  private takeCards({ nextPlayerUserId, exchangerCard }: GuandanExchangerCard) {
    const { userId } = this.login;
    this.leads = nextPlayerUserId === userId;
    this.owes = !nextPlayerUserId && exchangerCard.some(({ toUserId }) => toUserId === userId);
    this.act();
  }

  /** Of the cards that it offers, the server takes the first that may be given. */
  private act() {
    const { playId, hand } = this;
    if (this.owes) for (const card of hand) this.say(GuandanTributeSchema, { playId, card });
    else if (this.leads) this.playCards(hand.subarray(0, 1));
  }

  private playCards(playSrcCard: Uint8Array = new Uint8Array()) {
    this.say(GuandanPlayCardSchema, { playId: this.playId, playSrcCard });
  }
}
