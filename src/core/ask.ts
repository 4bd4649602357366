import { guard } from "../engine";
import type { GeneralMsg } from "../wire/messages";
import { isAbout, type RequestName } from "../wire/requests";
import { type ArgsOf, EventDefs, type EventKey } from "./EventDefs";
import { EventMgr } from "./EventMgr";
import { kl } from "./kl";
import { coverWhile } from "./popups/coverWhile";
import { whileHeard } from "./whileHeard";

const { general_msg } = EventDefs.Global;
const { requests_lost } = EventDefs.Net;

/** What the player reads when the server is silent. */
export const NO_ANSWER = "网络不给力，请稍后再试";

declare module "./EventDefs" {
  interface EventArgs {
    "Global.general_msg": [result: GeneralMsg];
  }
}

/** Under which name the server may refuse a request, and what to do once it is answered, or nobody waits any more. */
export type Asked = RequestName & { settle?(): void; takeBack?(): void };

export interface Question<K extends EventKey> {
  /** A proxy's request; nothing if it hasn't gone. */
  send: () => Asked | undefined;
  /** What brings the answer, whichever comes first; without it the server only says that the request was done. */
  answer?: K | readonly K[];
  /** Tells the answer from the same news about something else. */
  fits?: (...news: ArgsOf<K>) => boolean;
  /** The player has done his part, such as watching a video: the request goes though he doesn't wait any more. */
  isEarned?: boolean;
  /** What the player reads when the answer takes longer than a moment. */
  text?: string;
  seconds?: number;
  /** What the player reads after a refusal instead of the server's reason; "" where that shows in another way. */
  refused?: string;
}

/** How a request ended. Without answer and refusal its time was up, or it has never gone, or the session is lost. */
export interface Reply<K extends EventKey> {
  answer?: ArgsOf<K>;
  refusal?: GeneralMsg;
}

/**
 * Sends a request and waits until it has ended. When nothing came of it the player is told why, unless the session or
 * the connection has ended with it: then a dialog says so.
 */
export async function ask<K extends EventKey = typeof general_msg>(question: Question<K>): Promise<Reply<K>> {
  const reply = await coverWhile(replyTo(question), question.text);
  const { answer, refusal } = reply;
  const fault = refusal ? (question.refused ?? refusal.reason) : NO_ANSWER;
  if (!answer && fault && kl.NET.isWanted && !kl.NET.hasFailed) kl.POPLAYER_MGR?.showToast(fault);
  return reply;
}

/** The same without a word to the player, for what shows by itself that it waits, or asks unbidden. */
export async function replyTo<K extends EventKey = typeof general_msg>(
  question: Question<K>,
): Promise<Reply<K>> {
  const asked = guard("question", question.send);
  return asked ? endOf(asked, question) : {};
}

function endOf<K extends EventKey>(asked: Asked, question: Question<K>): Promise<Reply<K>> {
  const { answer, fits = () => true, isEarned, seconds = 10 } = question;
  const news: readonly K[] = typeof answer === "string" ? [answer] : (answer ?? []);
  return new Promise((resolve) => {
    const asker = {};
    const end = (reply: Reply<K>) => {
      timer.cancel();
      EventMgr.off(general_msg, onResult, asker);
      EventMgr.off(requests_lost, onLost, asker);
      for (const key of news) EventMgr.off(key, onAnswer, asker);
      if (reply.answer) asked.settle?.();
      resolve(reply);
    };
    const onAnswer = (...args: ArgsOf<K>) => {
      if (fits(...args)) end({ answer: args });
    };
    const onResult = (result: GeneralMsg) => {
      if (!isAbout(result, asked)) return;
      if (result.result > 0) end({ refusal: result });
      else if (!answer) end({ answer: [result] as ArgsOf<K> });
    };
    const onLost = () => {
      if (!isEarned) asked.takeBack?.();
      end({});
    };
    const timer = whileHeard(seconds, onLost);
    EventMgr.on(general_msg, onResult, asker);
    EventMgr.on(requests_lost, onLost, asker);
    for (const key of news) EventMgr.on(key, onAnswer, asker);
  });
}
