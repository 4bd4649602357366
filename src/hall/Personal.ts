/*
 * Shows one player's file as a pop-up. `updateUI` fixes the user id, then either draws the
 * player's stored record or asks the server. Both ways end in `onGuandanUserInfo`, which drops
 * records of other players, keeps the matching one in `userInfo` and redraws each section from it.
 * The panels stay hidden until a first record fits, and a VIP event draws the kept record again.
 */
import { PlayerHead } from "../common/players/PlayerHead";
import { VipInfoUser } from "../common/players/VipInfoUser";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { PopComponent } from "../core/popups/PopComponent";
import { EPlayLog } from "../core/TypeDefs";
import { percent } from "../core/utils/numbers";
import { GradeIcon } from "../core/widgets/GradeIcon";
import { EditBox, Label, Layout, ProgressBar, tween } from "../engine";
import type { GuandanUserInfo } from "../wire/messages";
import { changeHead, offerWechatProfile, removeProfileButton, showHeadButtons } from "./Personal.head";
import { editNickname, onNicknameWritten, showNickname } from "./Personal.nickname";

const { User } = EventDefs;

/** So long the player's own file holds without being asked for again. */
const FRESH_MS = 180_000;
const GAP = 12;

/** Who a player is and how he plays. On his own file he changes his name and his picture. */
export class Personal extends PopComponent {
  userId = 0;
  userInfo: GuandanUserInfo | undefined;
  /** On the mini game its own button lies over the screen. */
  removePlatformButton: (() => void) | undefined;

  override onLoad() {
    this.at("record").on("resized", this.fit, this);
    // The event tells only of later changes of size, so the figures are fitted once by hand.
    this.fit();
    for (const part of ["who", "record"]) this.at(part).active = false;
    this.part("record/nickname/edit", EditBox).on("end", (text) => onNicknameWritten(this, text), this);
  }

  override onEnable() {
    listen(this, {
      [User.user_info_guandan]: (info) => this.onGuandanUserInfo(info),
      // Before the first record there is nothing to redraw, so a VIP answer is then ignored.
      [User.user_vip_user_rsp]: () => this.userInfo && this.onGuandanUserInfo(this.userInfo),
    });
    const { parent: layer } = this.node;
    layer?.on("childrenChanged", () => offerWechatProfile(this), this);
    // The parent layer can outlive this pop-up, so its handler has to be taken off here, or it
    // would go on calling a destroyed component.
    this.life.atEnd(() => {
      layer?.forget(this);
      removeProfileButton(this);
    });
  }

  updateUI(userId: number) {
    this.userId = userId;
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    const { refreshUserInfoTime, userInfo } = USER_DATA;
    // The limit itself still counts as fresh: an age of 180000 draws the stored record, 180001
    // asks again.
    const isFresh = COMMON_DATA.nowTime - refreshUserInfoTime <= FRESH_MS;
    if (userInfo && this.isOwn && isFresh) this.onGuandanUserInfo(userInfo);
    else this.askForFile();
  }

  get isOwn() {
    return kl.DATACENTER.USER_DATA.isMyUserId(this.userId);
  }

  clickBtnClose() {
    this.node.destroy();
  }

  clickBtnEditNickname() {
    editNickname(this);
  }

  clickBtnLocalPhoto() {
    changeHead(this);
  }

  clickBtnReplay() {
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.play_logs, { from: EPlayLog.eCasual });
  }

  /** The answer comes to `onGuandanUserInfo`. */
  refresh() {
    if (this.isValid) kl.NET.USER_PROXY.guandanUserInfoReq(this.userId);
  }

  private async askForFile() {
    const { answer } = await ask({
      answer: User.user_info_guandan,
      // The event carries whichever record arrives. Without this test another player's record
      // would end the wait.
      fits: ({ userInfo }) => userInfo?.userID === this.userId,
      send: () => kl.NET.USER_PROXY.guandanUserInfoReq(this.userId),
    });
    // Drawing is left to the listener set in `onEnable`; here only a missing answer matters. The
    // pop-up may be gone by then, hence `isValid`.
    if (!answer && this.isValid) this.clickBtnClose();
  }

  private onGuandanUserInfo(info: GuandanUserInfo) {
    const { userInfo } = info;
    if (userInfo?.userID !== this.userId) return;
    // Has to be read before the next line fills `userInfo`, or the bar would never start from
    // zero.
    const isFirst = !this.userInfo;
    this.userInfo = info;
    for (const part of ["who", "record"]) this.at(part).active = true;
    this.part("who/id", Label).text = `账号：${userInfo.userID}`;
    this.showVip();
    this.part("who/head_icon", PlayerHead).updateHeadIcon({
      userId: userInfo.userID,
      iconId: userInfo.iconID,
      updateTime: userInfo.updateTime,
      headFrameId: userInfo.headID,
      isChecking: info.iconChecking,
    });
    showHeadButtons(this, info);
    showNickname(this, info);
    this.showFigures(info);
    this.showGrade(info, isFirst);
  }

  /** The player's own ends with his VIP time. */
  get vipGrade(): number {
    const { USER_DATA } = kl.DATACENTER;
    if (!this.isOwn) return this.userInfo?.userVipInfo?.vipGrade ?? 0;
    return USER_DATA.isVipValid() ? USER_DATA.userVipGrade : 0;
  }

  private showVip() {
    const { userVipGrade } = kl.DATACENTER.USER_DATA;
    // The player's own icon gets the stored grade even while `isVipValid()` is false, where
    // `vipGrade` gives 0.
    this.part("who/vip", VipInfoUser).setVipIcon(this.isOwn ? userVipGrade : this.vipGrade, this.userId);
  }

  private showFigures({ rank1, play, victories, brokenRate }: GuandanUserInfo) {
    const texts = {
      touyou: `${rank1}次`,
      zongjvshu: `${play}局`,
      shenlv: percent(victories),
      taopaolv: percent(brokenRate),
    };
    for (const [name, text] of Object.entries(texts)) {
      this.part(`record/figures/${name}/txt`, Label).text = text;
    }
  }

  private showGrade({ grade, score, nextGradeScore }: GuandanUserInfo, isFirst: boolean) {
    // Without a grade or a next score the row stays as it is, which also keeps the division below
    // from a zero divisor.
    if (!grade || !nextGradeScore) return;
    this.part("record/nd_level/grade_icon", GradeIcon).updateGrade(grade);
    this.part("record/nd_level/score", Label).text = `${score} / ${nextGradeScore}`;
    const bar = this.part("record/nd_level/progressBar", ProgressBar);
    // Only the first record fills the bar from empty; later ones move it from where it stands. A
    // score of 300 out of 1200 ends at 0.25.
    if (isFirst) bar.progress = 0;
    tween(bar)
      .to(0.45, { progress: score / nextGradeScore })
      .start();
  }

  private fit() {
    const figures = this.at("record/figures");
    const count = figures.children.length;
    // The gaps come off first: 4 figures in a width of 636 get (636 - 3 * 12) / 4 = 150 each. The
    // layout is applied afterwards because it places them by these widths.
    for (const figure of figures.children) figure.width = (figures.width - (count - 1) * GAP) / count;
    this.part("record/figures", Layout).apply();
  }
}
