import type { Message } from "@bufbuild/protobuf";
import { findFault } from "../../src/wire/check";
import { unwrap } from "../../src/wire/envelope";
import { GeneralMsgSchema, type NetMsg } from "../../src/wire/messages";
import { activityAnswers } from "../activities/answers";
import { itemAnswers } from "../bag/answers";
import type { Channel } from "../channels/Channel";
import { connectionAnswers } from "../connection/answers";
import { lobbyAnswers } from "../hall/answers";
import { loginAnswers } from "../login/answers";
import { mailAnswers } from "../mail/answers";
import { matchAnswers } from "../matches/answers";
import { playerAnswers } from "../profile/answers";
import { roomAnswers } from "../rooms/answers";
import type { Services } from "../Services";
import { chargeAnswers } from "../shop/answers";
import { bonusAnswers } from "../signIn/answers";
import { tableAnswers } from "../table/answers";
import { kindOf } from "./handler";
import { notOpenYet, type Outcome, refused } from "./outcome";

const answers = [
  connectionAnswers,
  loginAnswers,
  playerAnswers,
  lobbyAnswers,
  itemAnswers,
  activityAnswers,
  bonusAnswers,
  mailAnswers,
  chargeAnswers,
  matchAnswers,
  roomAnswers,
  tableAnswers,
].flat();

/** Who handles a request, by the request's head. */
const handlers = new Map(answers.map(({ head, handle }) => [head, handle]));

/** Answers one request. Whatever is wrong with it, the server goes on and the client hears of it. */
export async function answer(channel: Channel, message: NetMsg, services: Services) {
  const { head } = message;
  const request = unwrap(message);
  const isSound = request && !findFault(message);
  const outcome = isSound ? await outcomeOf(channel, head, request, services) : refused("请求有误");
  if (!outcome) return;
  const reasonType = request && kindOf(request);
  channel.send(GeneralMsgSchema, { requestMsgType: head, reasonType, ...outcome });
}

async function outcomeOf(
  channel: Channel,
  head: number,
  request: Message,
  services: Services,
): Promise<Outcome | undefined> {
  const handle = handlers.get(head);
  if (!handle) return notOpenYet;
  try {
    return services.refusals.next(head) ?? (await handle(channel, request, services));
  } catch (error) {
    console.error(`Request 0x${head.toString(16).padStart(6, "0")}`, error);
    return refused("服务器开小差了，请稍后再试");
  }
}
