import { ECaMsgHead, ECommMsgHead, EUserMsgHead } from "./heads";

/** What the client sends once and forgets: no answer says that it was taken. */
const forgotten = new Set<number>([
  ECommMsgHead.eHandShake,
  ECommMsgHead.eHeart,
  ECommMsgHead.eAppLifeCycleEvent,
  ECaMsgHead.eReqLogin,
  ECaMsgHead.eReqLogout,
  ECaMsgHead.eReqMoMsg,
  ECaMsgHead.eReqGuestBind,
  ECaMsgHead.eReqIDFAInMsg,
  EUserMsgHead.eReqClientAction,
]);

/** Whether the client keeps a request, to send it again, until it hears that it was taken. */
export const isKept = (head: number) => !forgotten.has(head);
