import { headOf } from "./envelope";
import {
  AppLifeCycleEventSchema,
  HandShakeSchema,
  HeartSchema,
  ReqClientActionSchema,
  ReqGuestBindSchema,
  ReqIDFAInMsgSchema,
  ReqLoginMsgSchema,
  ReqLogoutSchema,
  ReqMOMsgSchema,
} from "./messages";

/** What is sent once and forgotten, by whoever sends it. */
const forgotten = new Set(
  [
    HandShakeSchema,
    HeartSchema,
    AppLifeCycleEventSchema,
    ReqLoginMsgSchema,
    ReqLogoutSchema,
    ReqMOMsgSchema,
    ReqGuestBindSchema,
    ReqIDFAInMsgSchema,
    ReqClientActionSchema,
  ].map(headOf),
);

/** Whether the sender keeps a message, to send it again, until he hears that the other one has it. */
export const isKept = (head: number) => !forgotten.has(head);
