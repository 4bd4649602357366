/*
 * Shows the daily benefits as tabs of one dialog and fetches the lists that its pages need. The
 * lists are asked for at the start and again on each new day, and their answers come as bonus_list
 * events and are stored by reqType. Choosing a tab makes its page the active one and hands it the
 * stored list. A list that comes later is only stored here and doesn't update the page that shows.
 */
import { eachDay } from "../common/eachDay";
import { LoginPopDialogComponent, type Occasion } from "../common/offers/LoginPopDialogComponent";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { type TabEntry, Tabs } from "../core/widgets/Tabs";
import type { Component, ComponentType } from "../engine";
import { EBonusReqType } from "../wire/bonuses";
import type { RspOtherBonusList } from "../wire/messages";
import { Share } from "./sharing/Share";
import { Signin } from "./signIn/Signin";
import { LuckyDraw } from "./wheel/LuckyDraw";

interface Page extends Component {
  /**
   * The list is undefined for the calendar, which has none, and for other pages until the answer
   * is in.
   */
  updateUI(data: { bonusList?: RspOtherBonusList }): void;
}

interface Benefit extends TabEntry {
  /** Of its page. */
  name: string;
  page: ComponentType<Page>;
  /** The list that the page shows, which bears the same number. */
  list?: EBonusReqType;
}

const SIGN_IN: Benefit = { name: "signin", text: "签到有奖", icon: "icons/calendar", page: Signin };
const WHEEL: Benefit = {
  name: "luckydraw",
  text: "幸运转盘",
  icon: "icons/wheel",
  page: LuckyDraw,
  list: EBonusReqType.eWheelList,
};
const SHARE: Benefit = {
  name: "share",
  text: "分享有奖",
  icon: "icons/share",
  page: Share,
  list: EBonusReqType.eShareList,
};
const BENEFITS = [SIGN_IN, WHEEL, SHARE];

interface Opening extends Occasion {
  jumpData?: { name?: string };
}

/** What there is to get each day: the calendar, the wheel, and something for sharing. */
export class DailyBenefit extends LoginPopDialogComponent {
  /**
   * A newer answer replaces the older one of the same number, as happens after midnight.
   */
  private readonly lists = new Map<number, RspOtherBonusList>();

  override onLoad() {
    // Without sharing only the tab is left out. The page's node remains in the dialog, and show
    // sets it inactive along with the other pages not chosen.
    const benefits = BENEFITS.filter((benefit) => benefit !== SHARE || kl.CONFIG.USE_SHARE);
    this.tabs.show(benefits, (benefit) => this.show(benefit));
  }

  override onEnable() {
    listen(this, { [EventDefs.Other.bonus_list]: (list) => this.lists.set(list.reqType, list) });
  }

  override start() {
    askForLists();
    eachDay(this, askForLists);
  }

  override updateUI({ jumpData, ...occasion }: Opening) {
    super.updateUI(occasion);
    // Without a name, or with one that no benefit bears, the calendar opens.
    this.tabs.choose(BENEFITS.find(({ name }) => name === jumpData?.name) ?? SIGN_IN);
  }

  private get tabs() {
    return this.part("body/tabs", Tabs<Benefit>);
  }

  /**
   * A benefit without a list looks up 0.
   */
  private show({ name, page, list = 0 }: Benefit) {
    for (const { name: other } of BENEFITS) this.at(`body/content/${other}`).active = other === name;
    this.part(`body/content/${name}`, page).updateUI({ bonusList: this.lists.get(list) });
  }
}

/** Whichever page shows, the others will want theirs too. */
function askForLists() {
  // The calendar has no list and is passed over.
  for (const { list } of BENEFITS) if (list) kl.NET.OTHERMSG_PROXY.otherBonusReq(list);
}
