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

/** What the client sends once and forgets: no answer says that it was taken. */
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

/** Whether the client keeps a request, to send it again, until it hears that it was taken. */
export const isKept = (head: number) => !forgotten.has(head);
