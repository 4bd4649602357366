/*
 * Fills a panel beside a tapped head with the player's data and the props to throw at him, and
 * lets the master of a room send him away. `updateUI` starts it all and stores the user ID first,
 * since the kick button and the props depend on it. The panel ends in two ways: `toClose` shrinks
 * it over 0.3 seconds, while `clickBlank` destroys it at once, which is also what a resize or a
 * chosen prop does.
 */
import type { EPlayerPos } from "../../cards/GameEnums";
import { nameOnPaper } from "../../common/players/nameOnPaper";
import { PlayerHead } from "../../common/players/PlayerHead";
import { VipInfoUser } from "../../common/players/VipInfoUser";
import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { percent } from "../../core/utils/numbers";
import { GradeIcon } from "../../core/widgets/GradeIcon";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Label, type Point, tween } from "../../engine";
import type { GDBuddyRoomPlayer, GuandanUserInfo, StoreMagicItem } from "../../wire/messages";
import { EInviteRoomAction, ROBOT } from "../../wire/rooms";
import { InteractMagicItem } from "../talk/InteractMagicItem";
import { propsOnOffer, throwProp } from "../talk/throwProp";
import { besideHead } from "./playerPanel";

interface PlayerInfo {
  userInfo: GuandanUserInfo;
  playerPos: EPlayerPos;
  roomPlayer?: GDBuddyRoomPlayer;
  /** The middle of the head that was tapped, counted from that of the screen. */
  head: Point;
}

/**
 * `bare` is the height without props; the prefab makes the part with the player's data just as
 * high.
 */
export const PANEL = { width: 576, withProps: 500, bare: 262 };

/** Who a player is, how he plays, and what can be thrown at him. */
export class PlayerInfoNode extends PopDialogComponent {
  private userId = 0;

  /** In another window the head stands elsewhere. */
  override onLoad() {
    this.node.on("resized", this.clickBlank, this);
  }

  /** 0 as soon as the panel closes. */
  getUserId() {
    return this.userId;
  }

  updateUI({ userInfo, playerPos, roomPlayer, head }: PlayerInfo) {
    const isRobot = roomPlayer?.userType === ROBOT;
    this.userId = userInfo.userInfo?.userID ?? 0;
    this.introduce(userInfo, isRobot);
    this.showRecord(isRobot ? {} : userInfo);
    this.at("body/about/btn_kick").active = this.canKick();
    this.initStMagicList();
    // Comes last, for `initStMagicList` has just settled the height of the body that `besideHead`
    // is given.
    this.standBeside(playerPos, head);
  }

  clickBlank() {
    this.node.destroy();
  }

  clickBtnKick() {
    const { buddyRoomInfo, startData } = kl.DATACENTER.GAME_DATA;
    // Asked again, as the room may have changed since the button was shown.
    if (!buddyRoomInfo || !this.canKick()) return;
    // Before a first deal, or after one that is over, the request goes out. The panel closes after
    // the toast as well.
    if (startData && !startData.isOver) kl.POPLAYER_MGR?.showToast("游戏中无法踢人，请本局结束后操作");
    else {
      const { roomNo } = buddyRoomInfo;
      kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eKickPlayer, roomNo, `${this.userId}`);
    }
    this.toClose();
  }

  toClose() {
    // Cleared before the animation, so that `getUserId` says 0 while the panel is still shrinking.
    // The backdrop goes off at once too and takes no more clicks.
    this.userId = 0;
    this.at("backdrop").active = false;
    const body = this.at("body");
    const { scale } = body;
    tween(body)
      .to(0.1, { scale: 1.2 * scale }, { ease: "quadOut" })
      .to(0.2, { scale: 0 }, { ease: "quadIn" })
      .call(() => this.node.destroy())
      .start();
    tween(body).to(0.3, { opacity: 0 }).start();
  }

  private standBeside(pos: EPlayerPos, head: Point) {
    const body = this.at("body");
    const { x, y } = besideHead(pos, head, body);
    body.setPosition(x, y);
  }

  private introduce({ userInfo, grade, userVipInfo, iconChecking }: GuandanUserInfo, isRobot: boolean) {
    if (!userInfo) return;
    const { userID: userId, nickname, iconID: iconId, headID: headFrameId, updateTime } = userInfo;
    const vipGrade = userVipInfo?.vipGrade ?? 0;
    this.part("body/about/lb_id", Label).text = isRobot ? "********" : `${userId}`;
    const width = this.part("body/about/lb_name", HorizontalScrollLabel).updateContent({
      content: isRobot ? "机器人" : nickname,
      fontSize: 25,
      maskLength: 6,
      ...nameOnPaper("#59587D", vipGrade, userId),
    });
    const tag = this.part("body/about/vipinfo_user", VipInfoUser);
    tag.setVipIcon(isRobot ? 0 : vipGrade, userId);
    // `x` is the middle of the tag, hence half its width: a name at 100, 120 wide, and a tag 68
    // wide give 100 + 120 + 34 + 22 = 276, a gap of 22.
    tag.node.x = this.at("body/about/lb_name").x + width + tag.node.width / 2 + 22;
    this.part("body/about/grade_icon", GradeIcon).updateGrade(isRobot ? 1 : grade);
    this.part("body/about/head", PlayerHead).updateHeadIcon({
      userId,
      iconId,
      updateTime,
      headFrameId,
      isRoomRobot: isRobot,
      isChecking: iconChecking,
    });
  }

  /**
   * For a robot `{}` comes in, and the defaults turn it into 0次, 0% and 0局. The keys of `figures`
   * are the names of the label nodes.
   */
  private showRecord({ rank1 = 0, play = 0, victories = 0, brokenRate = 0 }: Partial<GuandanUserInfo>) {
    const figures = {
      lb_rank1: `${rank1}次`,
      lb_winrate: percent(victories),
      lb_play: `${play}局`,
      lb_brokenRate: percent(brokenRate),
    };
    for (const [name, text] of Object.entries(figures))
      this.part(`body/about/record/${name}`, Label).text = text;
  }

  /** Nobody throws things at himself. */
  private initStMagicList() {
    const isOwn = kl.DATACENTER.USER_DATA.isMyUserId(this.userId);
    const { singles, tens } = propsOnOffer();
    const hasProps = !isOwn && singles.length + tens.length > 0;
    this.at("body").height = hasProps ? PANEL.withProps : PANEL.bare;
    if (!hasProps) return;
    this.offer("body/singles", singles);
    this.offer("body/tens", tens);
  }

  private offer(row: string, items: readonly StoreMagicItem[]) {
    for (const item of items) {
      const made = this.at(row).addChild(this.template("prop"));
      made.get(InteractMagicItem)!.updateUI(item, () => this.clickInteractMagic(item));
    }
  }

  private clickInteractMagic(item: StoreMagicItem) {
    // The ID is taken before the panel is destroyed; the throw needs nothing else from it.
    const { userId } = this;
    this.clickBlank();
    throwProp(item, userId);
  }

  private canKick() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const master = GAME_DATA.buddyRoomInfo?.masterId;
    // Without a room `master` is undefined and nobody can be sent away. The master cannot send
    // himself away either.
    return master !== undefined && USER_DATA.isMyUserId(master) && !USER_DATA.isMyUserId(this.userId);
  }
}
