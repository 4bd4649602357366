/*
 * Keeps handlers under a text key and finds the one for an incoming message. The key is the
 * record's type name followed by its kinds, parted by spaces, and has to be built just as `on`
 * builds it.
 */
import type { Message } from "@bufbuild/protobuf";
import { kindsOf } from "../../src/wire/requests";
import type { Handler } from "./handler";

/** Who handles which request. */
export class Handlers {
  private readonly byRequest = new Map<string, Handler>();

  /** Fails when two want the same request. */
  constructor(features: Readonly<Record<string, { answers?: readonly Handler[] }>>) {
    // Needed only during construction, so that the error can name both features. A feature that
    // lists the same request twice fails as well.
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
    const names = [request.$typeName, ...kindsOf(request)];
    // Drops the last kind after each miss: "X 20 1" is tried first, then "X 20", then "X".
    for (; names.length; names.pop()) {
      const handler = this.byRequest.get(names.join(" "));
      if (handler) return handler;
    }
    return undefined;
  }
}
