import { type Component, clock, cornerRoom, type Node, type Point, scenes, visibleSize } from "../../engine";
import { EMagicEventSubType } from "../../wire/items";
import type { RspGamePlayTaskInfo } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";
import { bundleMgr } from "../BundleMgr";
import { type ArgsOf, EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import { kl } from "../kl";
import { listen } from "../listen";
import { PrefabConf } from "../PrefabConf";
import { EPopNodeName, EPopNodeSiblingIndex, EReddotType } from "../TypeDefs";
import { getMinScale } from "../utils/screen";
import { type Award, type AwardData, pointsGift } from "./awards";
import { Overlay } from "./Overlay";
import { PopScreens } from "./PopScreens";
import { RedDot } from "./RedDot";

const { Dialog, Global, GoodPlay, Guandan, Invite, RePlay, User } = EventDefs;
const { Hall, Public } = PrefabConf;

const MOMENT_MS = 1000;

/** A gift of points stands in the corner below a page's bar, where it covers neither goods nor buttons. */
const GIFT = { top: 145, right: 44, width: 540 };
/** What greets the player stands below his gold, in a single line, and is as wide as that asks for. */
const GREETING = { top: 109, width: 800, scale: 0.9 };

declare module "../EventDefs" {
  interface EventArgs {
    "Dialog.show_award_result_dialog": [award: Award];
    "Dialog.close_award_result_dialog": [award?: AwardData];
    "RePlay.game_start": [start: WatchedStart];
  }
}

type WatchedStart = ArgsOf<typeof Guandan.watch_game_start>[0];
type WatchedRoom = ArgsOf<typeof Invite.watch_room_info>[0];
type Replay = ArgsOf<typeof GoodPlay.replay_data>[0];

/** What the layer asks of the table at which others are watched. */
type WatchTable = Component & {
  initReplay(replay: Replay): void;
  onBuddyRoomInfo(room: WatchedRoom): void;
};

/** The layer above all scenes on which screens open. It also leads what waits to be shown. */
export class PopLayerMgr extends PopScreens {
  readonly popCallbackSequence: (() => void)[] = [];
  readonly awardDialogQueue: Award[] = [];

  /** What the award dialog shows, or is about to. */
  private shownAward: AwardData | undefined;
  private readonly redDots = new Overlay(Public.reddot.path, EPopNodeName.eReddotNode);

  override onLoad() {
    kl.POPLAYER_MGR = this;
    listen(this, {
      [Global.show_toast]: (text, seconds) => this.showToast(text, seconds),
      [Global.remove_loading]: () => this.hideLoadingLayer(),
      [Dialog.show_award_result_dialog]: (award) => this.onShowAwardResultDialog(award),
      [Dialog.close_award_result_dialog]: (award) => this.onColseAwardResultDialog(award),
      [User.user_vip_grade_up]: () => this.onVipGradeUp(),
      [GoodPlay.replay_data]: (replay) => this.onReplayDataMsg(replay),
      [Guandan.watch_game_start]: (start) => this.onWatchGameStart(start),
      [Invite.watch_room_info]: (room) => this.onWatchRoomInfo(room),
    });
    console.info("tabo-h5 : PopLayerMgr onLoad");
  }

  override onDestroy() {
    if (kl.POPLAYER_MGR === this) kl.POPLAYER_MGR = undefined;
  }

  /** Without a count a plain dot; without a position at the top right corner. */
  async addRedDot2Node(
    node: Node | undefined,
    type: EReddotType,
    position?: Point,
    count = -2,
    pulses = false,
  ) {
    if (!node) return;
    this.removeRedDot4Node(node, type);
    kl.DATACENTER.USER_DATA.putUserReddotFlag(type);
    const dot = await this.redDots.showOver(node);
    const { x, y } = position ?? { x: 0.49 * node.width, y: 0.49 * node.height };
    dot?.setPosition(x, y);
    dot?.get(RedDot)?.show(count, pulses);
  }

  removeRedDot4Node(node: Node | undefined, type: EReddotType = EReddotType.eUnknown) {
    kl.DATACENTER.USER_DATA.removeUserReddotFlag(type);
    if (node) this.redDots.hideOver(node);
  }

  /** Screens that must come one after another wait as callbacks; whichever is done asks for the next. */
  pushLayerCreateCallback(callback: () => void, position = -1) {
    const queue = this.popCallbackSequence;
    queue.splice(position < 0 ? queue.length : position, 0, callback);
  }

  doLayerCreateCallback(position = -1) {
    const queue = this.popCallbackSequence;
    const [callback] = queue.splice(position > 0 && position < queue.length ? position : 0, 1);
    callback?.();
  }

  clearLayerCreateCallback() {
    this.popCallbackSequence.length = 0;
  }

  /** At once. What comes meanwhile waits until it is seen, and for nothing that can't be shown. */
  async showAwardResult(award: AwardData): Promise<Node | undefined> {
    this.shownAward = award;
    const node = await this.open(Public.award_result, award, {
      siblingIndex: EPopNodeSiblingIndex.eAwardDialog,
    });
    if (!node) EventMgr.emit(Dialog.close_award_result_dialog, award);
    return node;
  }

  get isDisplayingDialogResult(): boolean {
    return !!this.shownAward;
  }

  /** Awards that come together are shown one after another. */
  async showAwardResultDialog(award: Award): Promise<Node | undefined> {
    if (this.isDisplayingDialogResult) {
      this.awardDialogQueue.push(award);
      return undefined;
    }
    return this.showAwardResult(award);
  }

  hideAwardResultDialog() {
    this.shownAward = undefined;
  }

  onShowAwardResultDialog(award: Award) {
    const gift = pointsGift(award);
    if (!gift) return this.showAwardResultDialog(award);
    const isGreeting = award.msg.eventSubType === EMagicEventSubType.eNewUserDailyAward;
    return isGreeting ? this.greet(gift) : this.showGift(gift);
  }

  /** One that has made room for another doesn't end that. */
  onColseAwardResultDialog(closed: AwardData | undefined = this.shownAward) {
    if (this.shownAward && closed !== this.shownAward) return;
    this.shownAward = undefined;
    const next = this.awardDialogQueue.shift();
    if (next) this.showAwardResultDialog(next);
    else EventMgr.emit(Dialog.pop_up_dialog_new);
  }

  onVipGradeUp() {
    if (kl.CONFIG.isNoctar) return;
    this.open(Hall.VipInfoGradeUp, undefined, { popName: EPopNodeName.VipGradeUp });
  }

  onReplayDataMsg(replay: Replay) {
    return this.atWatchTable((table) => table.initReplay(replay));
  }

  onWatchGameStart(start: WatchedStart) {
    return this.atWatchTable(() => EventMgr.emit(RePlay.game_start, start));
  }

  /** Whom the table can't be shown would be in a room without a way out. */
  async onWatchRoomInfo(room: WatchedRoom) {
    if (await this.atWatchTable((table) => table.onBuddyRoomInfo(room))) return;
    const { GAME_DATA } = kl.DATACENTER;
    if (GAME_DATA.buddyRoomInfo !== room) return;
    GAME_DATA.leaveRoom();
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eLeaveRoom, room.roomNo);
  }

  /** One table serves whatever there is to see. Until it stands, the server's next news wait. Says whether it does. */
  private async atWatchTable(show: (table: WatchTable) => void) {
    const standing = this.findPopNodeByName(EPopNodeName.WatchUI);
    if (!standing) kl.NET.pauseMsgConsume("watchTable");
    const node = standing ?? (await this.openOnce(PrefabConf.Guandan.watch_ui));
    this.hideLoadingLayer();
    const table = node?.get(EPopNodeName.WatchUI) as WatchTable | undefined;
    if (table) show(table);
    kl.NET.resumeMsgConsume("watchTable");
    return !!table;
  }

  /**
   * Waits until the player sees the hall and nothing else, and none follows within a moment: among the screens that greet
   * him it would lie on their buttons, and at the table on his partner. It stays in front of those that open later.
   */
  private async greet(task: RspGamePlayTaskInfo) {
    const isAtRest = () => scenes.current === "HallScene" && !this.getCurPopNode();
    for (let looks = 0; looks < 2; looks = isAtRest() ? looks + 1 : 0) {
      await clock.wait(MOMENT_MS);
      if (!this.isValid) return undefined;
    }
    const node = await this.open(Public.game_task, task);
    if (!node) return undefined;
    node.setSize(GREETING.width, node.height);
    node.scale = GREETING.scale;
    node.setPosition(-cornerRoom() / 2, visibleSize().height / 2 - GREETING.top);
    return node;
  }

  private async showGift(gift: RspGamePlayTaskInfo) {
    const siblingIndex = EPopNodeSiblingIndex.eLoadingLayer;
    const node = await this.open(Public.game_task, gift, { siblingIndex });
    if (!node) return undefined;
    const { width, height } = visibleSize();
    node.setSize(GIFT.width, node.height);
    node.scale = getMinScale();
    node.setPosition(width / 2 - GIFT.right - (GIFT.width * node.scale) / 2, height / 2 - GIFT.top);
    return node;
  }
}

/** Takes the place of a layer that stands already, with all that is open on it. */
export async function renewPopLayer() {
  kl.POPLAYER_MGR?.node.destroy();
  scenes.addPersistent(await bundleMgr.loadAndInstantiatePrefab(Public.global_layer_mgr.path));
}
