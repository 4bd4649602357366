import type { ArgsOf, EventKey } from "./EventDefs";

type Callback = (...args: never) => void;
type Handler = { callback: Callback; target: object | undefined };
type HandlerMap = Map<EventKey, Handler[]>;

/** The one bus on which parts tell each other news, so that none has to hold another. */
export class EventMgr {
  private static readonly eventMap: HandlerMap = new Map();
  private static readonly onceEventMap: HandlerMap = new Map();

  static on<K extends EventKey>(key: K, callback: (...args: ArgsOf<K>) => void, target?: object) {
    add(EventMgr.eventMap, key, { callback, target });
  }

  static once<K extends EventKey>(key: K, callback: (...args: ArgsOf<K>) => void, target?: object) {
    add(EventMgr.onceEventMap, key, { callback, target });
  }

  /** Takes at most one handler out of each of the key's two lists. */
  static off<K extends EventKey>(key: K, callback: (...args: ArgsOf<K>) => void, target?: object) {
    for (const map of [EventMgr.eventMap, EventMgr.onceEventMap]) {
      const match = map.get(key)?.find((handler) => EventMgr.compare(handler, callback, target));
      if (match) take(map, key, match);
    }
  }

  /** Handlers added meanwhile wait for the next emit, handlers removed meanwhile are not called any more. */
  static emit<K extends EventKey>(key: K, ...args: ArgsOf<K>) {
    const handlers = [...(EventMgr.eventMap.get(key) ?? [])];
    const onceHandlers = [...(EventMgr.onceEventMap.get(key) ?? [])];
    for (const handler of handlers) {
      if (EventMgr.eventMap.get(key)?.includes(handler)) call(handler, args);
    }
    for (const handler of onceHandlers) {
      if (take(EventMgr.onceEventMap, key, handler)) call(handler, args);
    }
  }

  static remove(key: EventKey) {
    EventMgr.eventMap.delete(key);
    EventMgr.onceEventMap.delete(key);
  }

  static clearAll() {
    EventMgr.eventMap.clear();
    EventMgr.onceEventMap.clear();
  }

  /** A function made anew by the same code counts as the same; bound functions all read alike and never do. */
  static compare(handler: Handler, callback: Callback, target?: object) {
    if (handler.target !== target) return false;
    if (handler.callback === callback) return true;
    const source = String(callback);
    return !source.includes("[native code]") && String(handler.callback) === source;
  }
}

function add(map: HandlerMap, key: EventKey, handler: Handler) {
  const handlers = map.get(key);
  if (handlers) handlers.push(handler);
  else map.set(key, [handler]);
}

/** Says whether the handler was still there. */
function take(map: HandlerMap, key: EventKey, handler: Handler) {
  const handlers = map.get(key);
  const index = handlers?.indexOf(handler) ?? -1;
  if (!handlers || index < 0) return false;
  handlers.splice(index, 1);
  if (handlers.length === 0) map.delete(key);
  return true;
}

function call({ callback, target }: Handler, args: unknown[]) {
  Reflect.apply(callback, target, args);
}
