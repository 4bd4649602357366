import { eachDay } from "../common/eachDay";
import { effectPoint } from "../common/effects/effectPoint";
import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { EReddotType } from "../core/TypeDefs";
import { DebounceClick } from "../core/widgets/DebounceClick";
import { Component, type Point } from "../engine";
import type { RegisterAward } from "../net/records/UserData";
import { EActivityType, ETaskStatus } from "../wire/activities";
import { EBonusListType } from "../wire/bonuses";
import { EMagicEventSubType } from "../wire/items";
import type { RspActivityDetail } from "../wire/messages";
import { hasVideoAwards, openCollect, openDailyTasks, openVideoAwards } from "./dailyOffers";
import { UserBasicInfo } from "./UserBasicInfo";

const { Dialog, Other, User } = EventDefs;
const { newuser_assigned_award, newuser_register_award } = PrefabConf.Hall;
const { eRegisterAward, eRegisterAssignAward } = EMagicEventSubType;

/** The dialogs that celebrate a new player's awards, by the kind of award. */
type AwardDialog = typeof newuser_assigned_award | typeof newuser_register_award;
const NEW_USER_AWARDS: Partial<Record<number, AwardDialog>> = {
  [eRegisterAward]: newuser_register_award,
  [eRegisterAssignAward]: newuser_assigned_award,
};

const PATIENCE_SECONDS = 3;

/** Who the player is, what he owns, and what he can earn today. */
export class HallTopMenu extends Component {
  /** A new player's awards until their dialogs have had their turn. */
  private readonly awardQueue: RegisterAward[] = [];

  override onEnable() {
    listen(this, {
      [User.update_user_info_ui]: () => this.onUpdateUIInfo(),
      // The name takes on the grade's colour.
      [User.user_vip_user_rsp]: () => this.onUpdateUIInfo(),
      [User.activity_detail]: (detail) => this.onActivityDetailRsp(detail),
      [Other.bonus_list]: ({ reqType }) => {
        if (reqType === EBonusListType.eHallVideoAd) this.showVideoAwards();
      },
      [Dialog.show_newuser_award]: (award) => this.showNewUserAward(award),
      [Dialog.close_about_dialog]: () => this.onCloseAboutDialog(),
      [Dialog.close_newuser_award_dialog]: () => this.onCloseAboutDialog(),
    });
  }

  override start() {
    this.at("btnLayout/btn_collect").active = kl.CONFIG.USE_SHARE;
    this.showVideoAwards();
    this.scheduleOnce(() => this.nameUsualAward(), PATIENCE_SECONDS);
    eachDay(this, () => {
      kl.NET.OTHERMSG_PROXY.hallVideoAdListReq();
      kl.NET.USER_PROXY.dailyTaskDetailReq();
    });
  }

  onUpdateUIInfo() {
    const { userID: userId, iconID: iconId, headFrameId, nickname, userInfo } = kl.DATACENTER.USER_DATA;
    const updateTime = userInfo?.userInfo?.updateTime ?? 0;
    const head = { userId, iconId, headFrameId, nickname, updateTime, isChecking: userInfo?.iconChecking };
    this.part("nd_userinfo", UserBasicInfo).updateUserHead(head);
    EventMgr.emit(User.update_user_head_info, head);
  }

  /** Where coins start to fly. */
  getIconGoldPos(): Point {
    return effectPoint(this.at("bank/btn_gold/icon"));
  }

  @DebounceClick()
  clickBtnCollect() {
    openCollect();
  }

  @DebounceClick()
  clickBtnDailyTask() {
    openDailyTasks();
  }

  @DebounceClick()
  clickBtnHallVideoAd() {
    openVideoAwards();
  }

  /** After the notice about the game, which is every player's first, the awards follow one by one. */
  showNewUserAward(award: RegisterAward) {
    const { eventSubType } = award.msg;
    const isNew = award.times === 1;
    if (isNew && eventSubType === eRegisterAward) {
      kl.POPLAYER_MGR?.showAboutDialog();
      // It comes while the player reads.
      bundleMgr.preloadPrefab(newuser_register_award.path);
      this.awardQueue.push(award);
      return;
    }
    if (isNew && this.awardQueue.length > 0) {
      this.awardQueue.unshift(award);
      return;
    }
    const dialog = NEW_USER_AWARDS[eventSubType];
    if (!dialog) return;
    // The spinner of the arrival would go on turning over the gift.
    kl.POPLAYER_MGR?.hideFlashLoading();
    kl.POPLAYER_MGR?.open(dialog, award);
  }

  private onCloseAboutDialog() {
    const next = this.awardQueue.shift();
    if (next) this.showNewUserAward({ ...next, times: 2 });
  }

  private showVideoAwards() {
    this.at("btnLayout/btn_hall_videoad").active = hasVideoAwards();
    this.at("btnLayout/btn_hall_videoad/award").active = false;
  }

  /** If the server takes long to tell what the videos bring, a bubble names the usual gold. */
  private nameUsualAward() {
    this.at("btnLayout/btn_hall_videoad/award").active = !kl.DATACENTER.HALL_DATA.hallVideoBonusInfo;
  }

  private onActivityDetailRsp({ activityInfo, taskInfo }: RspActivityDetail) {
    if (activityInfo?.activityType !== EActivityType.eActivityType_MRBL) return;
    const button = this.at("btnLayout/btn_dailyTask");
    button.active = taskInfo.length > 0;
    kl.POPLAYER_MGR?.removeRedDot4Node(button, EReddotType.eTask);
    if (taskInfo.some(({ status }) => status === ETaskStatus.eReady)) {
      kl.POPLAYER_MGR?.addRedDot2Node(button, EReddotType.eTask, { x: 33, y: 35 });
    }
  }
}
