/*
 * Slides queued messages through a masked strip, one at a time. On load, stored messages are
 * handed to `ROLLMSG_DATA`; then `runMarquee` takes one message and calls itself at the end of its
 * run, until none is left. `isRunning` tells whether this chain is going, and the `roll_msg` event
 * starts it only when it is not.
 */
import { EventDefs } from "../core/EventDefs";
import { idle } from "../core/idle";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { isNumber, isText, listOf, parseJson, recordOf } from "../core/utils/json";
import { Component, RichText, tween } from "../engine";

const isMessages = listOf(
  recordOf({ content: isText, rollType: isNumber, eventType: isNumber, userID: isNumber }),
);

const SECONDS_A_PIXEL = 0.02;
const FADE_SECONDS = 0.2;

/** The operator's news, one after another, run through a strip from right to left. The strip is there only for them. */
export class RollMsg extends Component {
  private isRunning = false;

  override onLoad() {
    this.node.opacity = 0;
    const stored = LocalStorageMgr.getItem(StorageKeys.Global.roll_data);
    const messages = parseJson(stored, isMessages, "rolling messages") ?? [];
    if (messages.length > 0) kl.DATACENTER.ROLLMSG_DATA.initLocalRollMsg(messages);
    this.runMarquee();
  }

  override onEnable() {
    listen(this, {
      [EventDefs.User.roll_msg]: () => {
        // A running chain comes to the new message by itself; a second one would replace the text
        // in the middle of its way.
        if (!this.isRunning) this.runMarquee();
      },
    });
  }

  private runMarquee() {
    const message = kl.DATACENTER.ROLLMSG_DATA.getRollMsgData();
    // Fades only on a change between news and no news, not between two messages.
    if (this.isRunning !== !!message) this.show(!!message);
    if (!message) return;
    const text = this.part("strip/txt", RichText);
    const room = this.at("strip").width;
    text.text = message.content;
    text.node.x = room;
    // The text travels the room and its own width, so the speed is the same for every length: (238
    // + 112) * 0.02 is 7 seconds.
    const run = tween(text.node)
      .to((room + text.node.width) * SECONDS_A_PIXEL, { x: -text.node.width })
      .call(() => this.runMarquee());
    idle(text.node, run);
  }

  private show(isRunning: boolean) {
    this.isRunning = isRunning;
    tween(this.node)
      .to(FADE_SECONDS, { opacity: isRunning ? 255 : 0 })
      .start();
  }
}
