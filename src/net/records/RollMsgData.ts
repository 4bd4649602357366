import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";

export const MOST_WAITING = 50;

/** News that rolls through the hall's message bar. */
export interface RollMessage {
  content: string;
  rollType: number;
  eventType: number;
  userID: number;
}

/** Rolling messages that nobody has seen yet; each is handed out once, the oldest first. */
export class RollMsgData {
  private waiting: RollMessage[] = [];

  recvRollMsg({ content, rollType, eventType, userID }: RollMessage) {
    this.keep([...this.waiting, { content, rollType, eventType, userID }]);
  }

  /** The message bar comes back with what was stored. */
  initLocalRollMsg(messages: RollMessage[]) {
    this.keep(messages);
  }

  getRollMsgData() {
    const [next, ...later] = this.waiting;
    if (next) this.keep(later);
    return next;
  }

  private keep(messages: RollMessage[]) {
    this.waiting = messages.slice(-MOST_WAITING);
    if (this.waiting.length > 0) LocalStorageMgr.setItem(StorageKeys.Global.roll_data, this.waiting);
    else LocalStorageMgr.removeItem(StorageKeys.Global.roll_data);
  }
}
