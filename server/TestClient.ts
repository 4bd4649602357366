import { once } from "node:events";
import type { DescMessage, MessageInitShape, MessageShape } from "@bufbuild/protobuf";
import { WebSocket } from "ws";
import { headOf, unwrap, wrap } from "../src/wire/envelope";
import { type AnswerFrame, decodeAnswer, encodeRequest } from "../src/wire/frame";
import { isKept } from "../src/wire/isKept";
import {
  GeneralMsgSchema,
  HandShakeSchema,
  ReqLoginMsgSchema,
  ReqRegisterSchema,
  RespLoginMsgSchema,
  RespRegisterSchema,
} from "../src/wire/messages";

interface Waiting {
  schema?: DescMessage;
  take: (frame: AnswerFrame) => void;
  fail: (error: Error) => void;
}

/** A player without a screen: tests talk to the server through a real socket, message by message. */
export class TestClient {
  /** The frames that nobody has asked for yet. */
  readonly received: AnswerFrame[] = [];
  channelId = 0;
  userId = 0;
  password = "";
  lastAnswer = 0;
  lastId = 0;

  private socket!: WebSocket;
  private readonly waiting: Waiting[] = [];

  constructor(private readonly server: { address: string }) {}

  /** Opens a socket and says nothing yet. A browser would also tell from which page, and a proxy for whom. */
  async open(origin?: string, headers?: Record<string, string>) {
    this.socket = new WebSocket(this.server.address.replace("http", "ws"), { origin, headers });
    this.socket.binaryType = "arraybuffer";
    this.socket.on("message", (data) => this.hear(new Uint8Array(data as ArrayBuffer)));
    await once(this.socket, "open");
    // The closing that follows tells enough.
    this.socket.on("error", () => {});
    return this;
  }

  /** A new channel, or with `sucess` the one it had. */
  async shakeHands(fields: MessageInitShape<typeof HandShakeSchema> = {}) {
    this.send(HandShakeSchema, { serverId: this.lastAnswer, ...fields });
    const answer = await this.next(HandShakeSchema);
    this.channelId = answer.channelId;
    return answer;
  }

  async register() {
    const { userID, userPwd } = await this.ask(
      ReqRegisterSchema,
      { nickname: "rzgd-test" },
      RespRegisterSchema,
    );
    this.userId = userID;
    this.password = userPwd;
    return this;
  }

  async logIn() {
    return this.ask(
      ReqLoginMsgSchema,
      { account: String(this.userId), userPwd: this.password },
      RespLoginMsgSchema,
    );
  }

  /** The network breaks; the client knows as much as before. */
  async resume() {
    const { userId, channelId, lastAnswer } = this;
    await this.open();
    return this.shakeHands({ sucess: true, channelId, userId, serverId: lastAnswer });
  }

  send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>) {
    const message = wrap(schema, fields);
    if (isKept(message.head)) this.lastId = (this.lastId + 1) & 0xff;
    this.sendBytes(encodeRequest({ id: this.lastId, message }));
  }

  sendBytes(bytes: Uint8Array) {
    this.socket.send(bytes);
  }

  async ask<Req extends DescMessage, Rsp extends DescMessage>(
    request: Req,
    fields: MessageInitShape<Req>,
    answer: Rsp,
  ): Promise<MessageShape<Rsp>> {
    this.send(request, fields);
    return this.next(answer);
  }

  /** How a request ended that has no answer of its own. */
  async resultOf<Desc extends DescMessage>(request: Desc, fields: MessageInitShape<Desc>) {
    return this.ask(request, fields, GeneralMsgSchema);
  }

  async next<Desc extends DescMessage>(schema: Desc): Promise<MessageShape<Desc>> {
    return unwrap((await this.nextFrame(schema)).message) as MessageShape<Desc>;
  }

  /** The first answer, of this sort or of any, that nobody has asked for yet. */
  nextFrame(schema?: DescMessage): Promise<AnswerFrame> {
    const index = this.received.findIndex((frame) => carries(frame, schema));
    const [frame] = index < 0 ? [] : this.received.splice(index, 1);
    if (frame) return Promise.resolve(frame);
    return new Promise((take, fail) => this.waiting.push({ schema, take, fail }));
  }

  async closed(): Promise<number> {
    if (this.socket.readyState === WebSocket.CLOSED) return 0;
    const [code] = await once(this.socket, "close");
    return code;
  }

  close() {
    this.socket.terminate();
  }

  private hear(bytes: Uint8Array) {
    const frame = decodeAnswer(bytes);
    if (!frame) throw new Error("The server sent no message");
    const next = this.lastAnswer + Number(isKept(frame.message.head));
    const isCounted = frame.serial > 0 && frame.message.head !== headOf(HandShakeSchema);
    if (isCounted && frame.serial !== next) throw new Error("An answer is missing");
    this.lastAnswer = frame.serial;
    const index = this.waiting.findIndex(({ schema }) => carries(frame, schema));
    const [waiting] = index < 0 ? [] : this.waiting.splice(index, 1);
    if (waiting) waiting.take(frame);
    else if (isRefusal(frame) && this.waiting[0]) {
      this.waiting.shift()?.fail(new Error(JSON.stringify(unwrap(frame.message))));
    } else this.received.push(frame);
  }
}

const carries = ({ message }: AnswerFrame, schema?: DescMessage) =>
  !schema || unwrap(message)?.$typeName === schema.typeName;

/** Whoever waits for something else waits in vain. */
const isRefusal = ({ message: { systemMsgBody } }: AnswerFrame) =>
  !!systemMsgBody?.generalMsg?.result || !!systemMsgBody?.refuseLoginMsg;
