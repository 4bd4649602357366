/*
 * Takes the server's answers about users apart, copies what concerns the player into USER_DATA and
 * tells the screens by events. USER_DATA is written before the events go out, so a listener that
 * reads it finds the new values. Basic and guandan records of other users are passed on without
 * being stored, while their VIP records are dropped.
 */
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { EHeadReview } from "../../core/utils/heads";
import { getReadVipGrade, saveReadVipGrade } from "../../core/utils/readVipGrade";
import type { EGender } from "../../wire/accounts";
import type {
  BasicUserInfo,
  GameUserInfo,
  GuandanUserInfo,
  KOVUserMemberInfo,
  PersonalFile,
  RespUserInfo,
  UserVipInfo,
} from "../../wire/messages";

const { User } = EventDefs;
const { icon_checking_status: HEAD_REVIEW } = StorageKeys.User;

declare module "../../core/EventDefs" {
  interface EventArgs {
    "User.user_info_basic": [info: BasicUserInfo];
    "User.user_info_game": [info: GameUserInfo];
    "User.user_info_guandan": [info: GuandanUserInfo];
    "User.user_info_personal_file": [file: PersonalFile];
    "User.user_kov_vip_user_rsp": [member: KOVUserMemberInfo];
  }
}

/** Each answer holds one of these records. What it says of others goes to the screens only. */
export function takeUserInfo(answer: RespUserInfo) {
  const { basicUserInfo, gameUserInfo, guandanUserInfo, userVipInfo, personalFile, kovMemberInfo } = answer;
  if (basicUserInfo) takeBasic(basicUserInfo);
  if (gameUserInfo) {
    // The basic record inside takes the same way as one that comes alone, so its events go out
    // before user_info_game.
    if (gameUserInfo.userInfo) takeBasic(gameUserInfo.userInfo);
    EventMgr.emit(User.user_info_game, gameUserInfo);
  }
  if (guandanUserInfo) takeGuandan(guandanUserInfo);
  if (userVipInfo) takeVip(userVipInfo);
  if (personalFile) EventMgr.emit(User.user_info_personal_file, personalFile);
  if (kovMemberInfo) EventMgr.emit(User.user_kov_vip_user_rsp, kovMemberInfo);
}

function takeBasic(info: BasicUserInfo) {
  const { USER_DATA } = kl.DATACENTER;
  if (USER_DATA.isMyUserId(info.userID)) {
    takeProfile(info);
    USER_DATA.updateTime = info.updateTime;
    // The stored guandan record carries a basic record of its own. It is replaced too, or the two
    // would differ until the next guandan answer. Before the first such answer there is nothing to
    // replace.
    if (USER_DATA.userInfo) USER_DATA.userInfo.userInfo = info;
    EventMgr.emit(User.update_user_info_ui, true);
  }
  EventMgr.emit(User.user_info_basic, info);
}

function takeGuandan(info: GuandanUserInfo) {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  // Without the inner record nobody can tell whose gold and diamonds these are, so nothing is
  // stored and only the event below goes out.
  if (info.userInfo && USER_DATA.isMyUserId(info.userInfo.userID)) {
    takeProfile(info.userInfo);
    USER_DATA.userInfo = info;
    USER_DATA.gold = info.gold;
    USER_DATA.diamond = info.diamond;
    USER_DATA.charm = info.charm;
    USER_DATA.refreshUserInfoTime = COMMON_DATA.nowTime;
    // Comes before the event, so that a screen that redraws already finds the new state of the
    // review in storage.
    followReview(info.iconChecking);
    EventMgr.emit(User.update_user_info_ui, true);
  }
  EventMgr.emit(User.user_info_guandan, info);
}

function takeProfile({ nickname, iconID, gender }: BasicUserInfo) {
  const { USER_DATA } = kl.DATACENTER;
  USER_DATA.nickname = nickname;
  USER_DATA.iconID = iconID;
  USER_DATA.gender = gender as EGender;
}

/** A review that has ended has the picture loaded anew, once. */
function followReview(isChecking: boolean) {
  // eDone is written only over eRuns. Answers of false, true, false, false leave first nothing,
  // then eRuns, then eDone, and the last one changes nothing. A player whose picture was never
  // under review gets no entry.
  if (isChecking) LocalStorageMgr.setItem(HEAD_REVIEW, EHeadReview.eRuns);
  else if (LocalStorageMgr.getItem(HEAD_REVIEW) === EHeadReview.eRuns)
    LocalStorageMgr.setItem(HEAD_REVIEW, EHeadReview.eDone);
}

/** The first grade that a device hears of is no news. A later one is until it was read, also after a new start. */
function takeVip(info: UserVipInfo) {
  const { USER_DATA } = kl.DATACENTER;
  if (!USER_DATA.isMyUserId(info.userId)) return;
  USER_DATA.userVipInfo = info;
  // At -1 no grade has been taken over yet in this run; later answers leave the value alone, so a
  // rise during play stays visible as a difference.
  if (USER_DATA.userLastVipGrade === -1) {
    // The lower grade counts. With 3 read and 5 reported it is 3, so 5 is still news. With nothing
    // stored it is 5, and there is none. With 6 read and 4 reported it falls to 4, so that a later
    // rise to 5 is news again.
    USER_DATA.userLastVipGrade = Math.min(info.vipGrade, Number(getReadVipGrade() ?? info.vipGrade));
    saveReadVipGrade(USER_DATA.userLastVipGrade);
  }
  // Carries no record, so listeners have to read userVipInfo, which is set above.
  EventMgr.emit(User.user_vip_user_rsp);
}
