import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { hear } from "../../core/listen";
import { untilClosed } from "../../core/popups/untilClosed";
import type { Node } from "../../engine";
import { isPurchase } from "../../net/items/notice";

/** A screen that opens for the player, or nothing where he needs none. */
export type Stop = Promise<Node | undefined> | undefined;

/** Where a player is led. Each stop is decided when he comes there, by what he owns then. */
export type Way = Iterable<Stop>;

/** Leads a player along a way, one screen at a time. */
export class Walk {
  private way: Way | undefined;

  /**
   * Goes on when a screen is closed, in whatever way, and the player has seen what it has brought him. Who has bought
   * something, or is about to, is led no further, and who is being led already is not led anywhere else. Says whether it
   * has ended so.
   */
  async follow(way: Way): Promise<boolean> {
    if (this.way) return false;
    this.way = way;
    const purchases = new Purchases();
    await this.lead(way, purchases);
    purchases.deaf();
    if (this.way !== way) return false;
    this.way = undefined;
    this.tellOfGrade();
    return true;
  }

  /** The player has gone elsewhere. */
  end() {
    this.way = undefined;
  }

  /** A new VIP grade is news for when nothing else is to come. */
  tellOfGrade() {
    if (this.way || kl.POPLAYER_MGR?.isDisplayingDialogResult) return;
    kl.DATACENTER.USER_DATA.checkVipGradeUpAndTriggerEvent();
  }

  private async lead(way: Way, purchases: Purchases) {
    await untilAwardsAreSeen();
    if (this.way !== way) return;
    for (const stop of way) {
      const screen = await stop;
      if (this.way !== way) return screen?.destroy();
      if (screen) await untilClosed(screen);
      await untilAwardsAreSeen();
      if (this.way !== way || purchases.isAny) return;
    }
  }
}

/** What the player buys from now on. */
class Purchases {
  private readonly before = newestPurchase();
  private hasCome = false;
  readonly deaf = hear({
    [EventDefs.Magic.magic_notify]: (notice) => {
      this.hasCome ||= isPurchase(notice);
    },
  });

  /** Also while the money or the goods are on their way. */
  get isAny(): boolean {
    const newest = newestPurchase();
    return this.hasCome || (!!newest && newest !== this.before);
  }
}

const newestPurchase = () => kl.DATACENTER.COMMON_DATA.purchases.at(-1);

async function untilAwardsAreSeen() {
  while (kl.POPLAYER_MGR?.isDisplayingDialogResult) {
    await new Promise<void>((seen) => {
      EventMgr.once(EventDefs.Dialog.close_award_result_dialog, () => seen());
    });
  }
}
