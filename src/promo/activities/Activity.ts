/*
 * Shows the running activities as tabs, with the chosen one's page beside them. `updateUI` asks
 * for the list; the list event, not the answer to that request, builds the tabs through
 * `showList`, which picks one. `choose` then has `showPage` load the page, and `askForDetail`
 * fills it. Loads and requests may end after the player has turned elsewhere or closed the screen,
 * so what follows a wait first checks `isValid` and `chosen`. One note, `failed`, stands for a
 * missing list, page or detail.
 */
import { LoginPopDialogComponent, type Occasion } from "../../common/offers/LoginPopDialogComponent";
import { shownActivities } from "../../common/shownActivities";
import { ask } from "../../core/ask";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { spinWhile } from "../../core/popups/coverWhile";
import { getReadedActivityIdList, saveReadedActivityId } from "../../core/utils/readLists";
import { type TabEntry, Tabs } from "../../core/widgets/Tabs";
import { EActivityReqType, EActivityType } from "../../wire/activities";
import type { JumpRecord } from "../../wire/jumps";
import type { ActivityInfo, RspActivityDetail } from "../../wire/messages";
import { ActivityPage } from "./ActivityPage";

const { User } = EventDefs;
const { activity_content_text, activity_content_share, activity_content_exchange_code } = PrefabConf.Hall;

declare module "../../core/EventDefs" {
  interface EventArgs {
    /** The player has followed an activity to where it leads. */
    "User.activity_detail_click": [detail: RspActivityDetail];
  }
}

/** What shows activities of each kind; others have screens of their own. */
const PAGES: Partial<Record<number, string>> = {
  [EActivityType.eActivityType_Text]: activity_content_text.path,
  [EActivityType.eActivityType_Share]: activity_content_share.path,
  [EActivityType.eActivityType_QWKF]: activity_content_text.path,
  [EActivityType.eActivityType_Code]: activity_content_exchange_code.path,
};

/** Below more of them the cat has no room. */
const FEW = 4;
/**
 * The height of the tab column is this times the number of entries: 5 make 520.
 */
const TAB_STEP = 104;

/**
 * The same objects go to the tabs and come back to `choose`, where `indexOf` finds them by
 * identity.
 */
type Entry = TabEntry & ActivityInfo;

/** All that goes on in the game now. */
export class Activity extends LoginPopDialogComponent {
  /**
   * While it is empty, its activityType matches no entry and `showList` takes the first.
   */
  private jumpData: JumpRecord = {};
  private entries: Entry[] = [];
  private chosen: Entry | undefined;
  /**
   * Unset while the chosen one's page is still loading or couldn't be loaded.
   */
  private page: ActivityPage | undefined;

  override onEnable() {
    listen(this, {
      [User.activity_list]: ({ activityInfo }) => this.showList(activityInfo),
      [User.share_task_award]: () => this.askForDetail(),
      [User.activity_detail_click]: ({ activityInfo }) => {
        if (activityInfo?.activityID === this.chosen?.activityID) this.node.destroy();
      },
    });
    const content = this.at("content");
    content.on("resized", this.fit, this);
  }

  override updateUI({ jumpData = {}, ...occasion }: Occasion & { jumpData?: JumpRecord }) {
    super.updateUI(occasion);
    // Kept before asking, because `showList` needs it when the list comes.
    this.jumpData = jumpData;
    this.askForList();
  }

  clickBtnRetry() {
    // With a page in place, `showPage` skips the load and just asks for the detail again.
    return this.chosen ? this.showPage(this.chosen) : this.askForList();
  }

  clickBtnClose() {
    this.close();
  }

  /** The hall asks for the same list: one that brings nothing new leaves the player where he is. */
  private showList(activities: readonly ActivityInfo[]) {
    const shown = shownActivities(activities);
    // Ids are compared in their order, as "3,7" with "3,7". An empty list equals the empty start,
    // so `chosen` is checked as well.
    const isKnown = shown.map(idOf).join() === this.entries.map(idOf).join();
    if (isKnown && this.chosen) return;
    const read = getReadedActivityIdList().map(Number);
    this.entries = shown.map((activity) => ({
      ...activity,
      text: activity.name,
      flag: read.includes(activity.activityID) ? undefined : "panels/corner-new",
    }));
    this.tabs.show(this.entries, (entry) => this.choose(entry));
    this.tabs.node.height = this.entries.length * TAB_STEP;
    this.at("mascot").active = this.entries.length <= FEW;
    // Of several entries of the wanted kind the last is taken.
    const wanted = this.entries.findLast(({ activityType }) => activityType === this.jumpData.activityType);
    const first = wanted ?? this.entries[0];
    if (first) this.tabs.choose(first);
  }

  private get tabs() {
    return this.part("menu/view/content/tabs", Tabs<Entry>);
  }

  private async choose(entry: Entry) {
    this.chosen = entry;
    // The tabs stand in the order of the entries, so the index finds the one whose flag goes now
    // that it is read.
    this.tabs.node.children[this.entries.indexOf(entry)]?.child("flag")?.destroy();
    this.page?.node.destroy();
    this.page = undefined;
    EventMgr.emit(User.activity_readed, saveReadedActivityId(entry.activityID));
    return this.showPage(entry);
  }

  private async showPage(entry: Entry) {
    this.at("content/failed").active = false;
    const page = this.page ? undefined : await loadPage(entry);
    // The load may outlast the choice or the screen; a page that comes too late is destroyed, not
    // added.
    const isWanted = this.isValid && this.chosen === entry;
    // Who has turned to another and back may have it already.
    if (!isWanted || (page && this.page)) return page?.destroy();
    if (page) this.page = this.at("content").addChild(page).get(ActivityPage)!;
    this.fit();
    // `loadPage` turns a failure into undefined, which leaves no page and brings up the note.
    this.at("content/failed").active = !this.page;
    return this.page && this.askForDetail();
  }

  private async askForList() {
    this.at("content/failed").active = false;
    const { answer } = await ask({
      answer: User.activity_list,
      send: () => kl.NET.USER_PROXY.activityInfoReq(EActivityReqType.eList),
    });
    // Once an activity is chosen, a failed request for the list doesn't cover it with the note.
    if (this.isValid && !this.chosen) this.at("content/failed").active = !answer;
  }

  private async askForDetail() {
    const id = this.chosen?.activityID;
    if (!id) return;
    this.at("content/failed").active = false;
    const { answer } = await ask({
      answer: User.activity_detail,
      // A late detail of an activity chosen earlier must not pass for this one's.
      fits: ({ activityInfo }) => activityInfo?.activityID === id,
      send: () => kl.NET.USER_PROXY.activityInfoReq(EActivityReqType.eDetail, id),
    });
    const { page } = this;
    if (!this.isValid || this.chosen?.activityID !== id || !page) return;
    if (answer) {
      page.show(answer[0]);
      page.isFilled = true;
    }
    // A failed refresh leaves a filled page in view; an unfilled one gives way to the note.
    page.node.active = page.isFilled;
    this.at("content/failed").active = !page.isFilled;
  }

  private fit() {
    const { width, height } = this.at("content");
    this.page?.node.setSize(width, height);
  }
}

/** Nothing when it can't be had. */
const loadPage = ({ activityType }: Entry) =>
  spinWhile(bundleMgr.loadAndInstantiatePrefab(PAGES[activityType]!)).catch(() => undefined);

const idOf = ({ activityID }: ActivityInfo) => activityID;
