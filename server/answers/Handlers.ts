import type { Message } from "@bufbuild/protobuf";
import type { Handler } from "./handler";

/** Where records say what they are about, and what more closely. */
interface Kinds {
  reqType?: number;
  type?: number;
  activityType?: number;
  param1?: number;
}

/** What a request is about within its family. */
export function kindOf(request: Message): number {
  const { reqType, type } = request as Kinds;
  return reqType ?? type ?? 0;
}

/** Who handles which request. */
export class Handlers {
  private readonly byRequest = new Map<string, Handler>();

  /** Fails when two want the same request. */
  constructor(features: Readonly<Record<string, { answers?: readonly Handler[] }>>) {
    const takenBy = new Map<string, string>();
    for (const [feature, { answers = [] }] of Object.entries(features)) {
      for (const handler of answers) {
        const { request } = handler;
        const other = takenBy.get(request);
        if (other) throw new Error(`${request} is handled twice: in ${other} and in ${feature}`);
        takenBy.set(request, feature);
        this.byRequest.set(request, handler);
      }
    }
  }

  /** The one who knows the request most closely. */
  find(request: Message): Handler | undefined {
    const { activityType, param1 } = request as Kinds;
    const record = request.$typeName;
    const kind = `${record} ${kindOf(request)}`;
    return (
      this.byRequest.get(`${kind} ${activityType ?? param1}`) ??
      this.byRequest.get(kind) ??
      this.byRequest.get(record)
    );
  }
}
