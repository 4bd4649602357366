import { ask, type Question } from "../../core/ask";
import type { EventDefs, EventKey } from "../../core/EventDefs";
import { EGameGDMatchMsgHead } from "../../wire/heads";

/** Asks the server something about the match that the sign-up shows, which also says why it refuses. */
export const askMatch = <K extends EventKey = typeof EventDefs.Global.general_msg>(
  question: Omit<Question<K>, "head" | "refused">,
) => ask<K>({ ...question, head: EGameGDMatchMsgHead.eReqInstMatchData, refused: "" });
