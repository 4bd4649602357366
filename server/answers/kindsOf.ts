import type { Message } from "@bufbuild/protobuf";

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
