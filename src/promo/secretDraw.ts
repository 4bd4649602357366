import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";

const { update_diamond, update_gold } = EventDefs.User;

/** A prize belongs to the player before the lights have stopped on it. Until then no counter may tell it. */
export function keepDrawSecret() {
  const { USER_DATA } = kl.DATACENTER;
  const { shownGold, shownDiamond } = USER_DATA;
  USER_DATA.beforeDraw = { gold: shownGold, diamond: shownDiamond };
}

export function revealDraw() {
  const { USER_DATA } = kl.DATACENTER;
  if (!USER_DATA.beforeDraw) return;
  USER_DATA.beforeDraw = undefined;
  EventMgr.emit(update_gold, USER_DATA.gold);
  EventMgr.emit(update_diamond, USER_DATA.diamond);
}
