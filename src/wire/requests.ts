/** What a request is about, and how a general result names it. */
import type { Message } from "@bufbuild/protobuf";
import { unwrap } from "./envelope";
import type { GeneralMsg, NetMsg } from "./messages";

/** Where records say what they are about, and what more closely. */
interface Kinds {
  reqType?: number;
  type?: number;
  activityType?: number;
  param1?: number;
  storeID?: number;
  storeType?: number;
}

/** What a request is about within its family, the widest kind first. Of a record without kinds there are none. */
export function kindsOf(request: Message): number[] {
  const { reqType, type, storeID, storeType, activityType, param1 } = request as Kinds;
  const kind = reqType ?? type ?? storeID ?? storeType;
  const closerKind = activityType ?? param1;
  if (kind === undefined) return [];
  return closerKind === undefined ? [kind] : [kind, closerKind];
}

/** How a general result names the request that it ends: by its head and, if its record has any, its widest kind. */
export type RequestName = Pick<GeneralMsg, "requestMsgType"> & Partial<Pick<GeneralMsg, "reasonType">>;

export function nameOf(message: NetMsg): RequestName {
  const request = unwrap(message);
  const [reasonType] = request ? kindsOf(request) : [];
  return { requestMsgType: message.head, reasonType };
}

export const isAbout = (
  result: GeneralMsg,
  { requestMsgType, reasonType = result.reasonType }: RequestName,
) => result.requestMsgType === requestMsgType && result.reasonType === reasonType;
