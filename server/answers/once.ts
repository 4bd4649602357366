import { fromBinary, toBinary } from "@bufbuild/protobuf";
import { WENT } from "../../src/wire/items";
import { type NetMsg, NetMsgSchema } from "../../src/wire/messages";
import type { Channel } from "../channels/Channel";
import { Later } from "../store/Later";
import type { Store } from "../store/Store";
import type { Answered } from "./handler";
import type { Outcome } from "./outcome";

/** What a player was told in answer to a request that has cost or brought something. */
interface Told {
  word: number;
  /** The conversation in which he heard it, or should have. */
  channelId: number;
  messages: string[];
  outcome?: Outcome;
}

/** More than a client has on its way when its line breaks. */
const MOST = 20;

const toldIn = (store: Store) => store.records<Told[]>("told");

/**
 * Answers a request. What costs or brings something happens once, though a client that has lost the answer asks again,
 * under the same word: in the same conversation the answer still comes, and in a new one it is repeated. Only what is
 * answered `later` would be done again.
 */
export function once(channel: Channel, { word }: NetMsg, store: Store, answer: () => Answered): Answered {
  const { id: channelId, player } = channel;
  if (!player || !word) return answer();
  const told = toldIn(store).get(player.id) ?? [];
  const known = told.find((each) => each.word === word);
  if (known) return known.channelId === channelId ? undefined : repeat(known, channel);

  const { result: outcome, said } = channel.listen(answer);
  if (outcome instanceof Later || !said.some(noticeIn) || said.some(isOfTable)) return outcome;
  // Who pays for something else in a new conversation has seen how things stand. A gift may come unasked.
  const pays = said.some((message) => noticeIn(message)?.eventType === WENT);
  const others = told.filter((each) => each.channelId === channelId || !pays);
  const latest = { word, channelId, messages: said.map(toText), outcome };
  toldIn(store).set(player.id, [...others, latest].slice(-MOST));
  return outcome;
}

export const forgetTold = (userId: number, store: Store) => toldIn(store).delete(userId);

function repeat({ messages, outcome }: Told, channel: Channel) {
  for (const text of messages) {
    const message = fromBinary(NetMsgSchema, Buffer.from(text, "base64"));
    const notice = noticeIn(message);
    if (notice) notice.isRepeated = true;
    channel.tell(message);
  }
  return outcome;
}

/** Who comes back to a table is told how it stands. */
const isOfTable = ({ gameGuandanMsgBody }: NetMsg) => !!gameGuandanMsgBody;

const noticeIn = ({ magicMsgBody }: NetMsg) => magicMsgBody?.useMagicNotify;

const toText = (message: NetMsg) => Buffer.from(toBinary(NetMsgSchema, message)).toString("base64");
