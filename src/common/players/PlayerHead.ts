import { EPlayerPos } from "../../cards/GameEnums";
import { EventDefs } from "../../core/EventDefs";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { updateUserHeadImg } from "../../core/utils/heads";
import { optNode } from "../../core/utils/nodes";
import { fill } from "../../core/wear";
import { Button, Component, Label, Mask, type Node, type PictureName, Sprite } from "../../engine";
import { EGender, EHeadId } from "../../wire/accounts";
import { type HeadInfo, hasOwnPicture, type ShownHead, toShownHead } from "./headInfo";
import { SeatDirection } from "./SeatDirection";

const ICONS: readonly PictureName[] = [
  "heads/1",
  "heads/2",
  "heads/3",
  "heads/4",
  "heads/5",
  "heads/6",
  "heads/7",
  "heads/8",
];
const UNKNOWN = "heads/anonymous";
const ROBOT = "heads/robot";

const RIM = "heads/frame-plain";
const OWN_RIM = "heads/frame-gold";
const ROUND_RIM = "heads/frame-round";

const ANY_USER = 10_000;

type HeadClick<Data> = (head: Node, data: Data) => void;

/** A player's head, on every screen that shows him. */
export class PlayerHead extends Component {
  /** How many drawn heads there are to choose from. */
  static readonly Icon_Size = ICONS.length;

  private head: ShownHead = toShownHead({});
  private click: (() => void) | undefined;

  override onLoad() {
    const button = this.part("", Button);
    button.enabled = !!this.click;
    button.onClick(() => this.clickHeadBtn(), this);
  }

  override onEnable() {
    listen(this, { [EventDefs.User.update_user_head_info]: (head) => this.onUpdateHead(head) });
  }

  get userId() {
    return this.head.userId;
  }
  set userId(userId: number) {
    this.head = { ...this.head, userId };
  }
  get iconId() {
    return this.head.iconId;
  }
  get headFrameId() {
    return this.head.headFrameId;
  }

  /** Nothing happens when the head looks like this already. */
  updateHeadIcon(info: HeadInfo) {
    const former = this.head;
    const head = toShownHead(info);
    if (JSON.stringify(head) === JSON.stringify(former)) return;
    this.head = head;
    const { userId, iconId, headFrameId } = head;
    console.info(`PlayerHead updateHeadIcon userId:${userId} iconId:${iconId} headFrameId:${headFrameId}`);
    this.showMarks(head);
    this.showPicture(head, former);
    if (head.headFrameId !== former.headFrameId) this.showFrame(head.headFrameId);
  }

  /** For a seat that another player may take. */
  clearPlayerHead() {
    this.setDefaultIcon();
    this.setBtnCallBack();
    this.at("drawn/flag_owner").active = false;
    this.showFlagFace(EPlayerPos.eNoSeatPlayer);
    this.head = toShownHead({});
    this.showFrame(this.headFrameId);
  }

  setDefaultIcon() {
    this.setRandomIcon(this.userId || Math.floor(Math.random() * ANY_USER));
  }

  /** A number has the same drawn head everywhere, a negative one none. */
  setRandomIcon(number: number, sprite = this.findHeadIconSpr()) {
    sprite.picture = number < 0 ? UNKNOWN : ICONS[number % ICONS.length];
  }

  findHeadIconSpr() {
    return this.part("drawn/mask/icon", Sprite);
  }

  /** Marks whom the player plays with and against. */
  showFlagFace(position: number) {
    const { cinnabar, sky } = edition().palette;
    const isPartner = position === EPlayerPos.eFacePlayer;
    const isOpponent = position === EPlayerPos.eRightPlayer || position === EPlayerPos.eLeftPlayer;
    this.at("drawn/flag_face").active = isPartner || isOpponent;
    this.part("drawn/flag_face", Sprite).color = (isPartner ? cinnabar : sky).shade;
    this.part("drawn/flag_face/txt", Label).text = isPartner ? "友" : "敌";
  }

  /** What a tap on the head does; without both it lets the tap through to what lies behind. */
  setBtnCallBack<Data>(callback?: HeadClick<Data>, target?: object, data?: Data) {
    this.click = callback && target && (() => callback.call(target, this.node, data as Data));
    this.part("", Button).enabled = !!this.click;
  }

  clickHeadBtn() {
    this.click?.();
  }

  setSeatDirection(seatNo: number) {
    console.info(`PlayerHead setSeatDirection seat_direction userId=${this.userId} seatNo=${seatNo}`);
    optNode(this.node, "seat_direction", (badge) => badge.get(SeatDirection)?.init(seatNo));
  }

  /** What the player has changed of his own; the rest stays as this screen wanted it. */
  onUpdateHead(change: HeadInfo) {
    if (this.head.isShowInBag || Number(change.userId) !== this.userId) return;
    this.updateHeadIcon({ ...this.head, iconId: EHeadId.eNone, headurl: "", ...change });
  }

  private showMarks({ userId, isCircle, isChecking, isOwner, playerPos }: ShownHead) {
    const isMine = kl.DATACENTER.USER_DATA.isMyUserId(userId);
    const rim = this.part("drawn/head_bg", Sprite);
    rim.picture = isCircle ? ROUND_RIM : isMine ? OWN_RIM : RIM;
    this.showRim(rim.node.active);
    this.at("drawn/flag_checking").active = isMine && isChecking;
    this.at("drawn/flag_owner").active = isOwner;
    this.showFlagFace(playerPos);
  }

  private showPicture(head: ShownHead, former: ShownHead) {
    const { userId, iconId, updateTime, headurl, randomIconNum } = head;
    const sprite = this.findHeadIconSpr();
    if (head.isRoomRobot) sprite.picture = ROBOT;
    else if (head.isAnonymous) this.setRandomIcon(userId + kl.DATACENTER.GAME_DATA.instMatchID);
    else if (randomIconNum > 0) this.setRandomIcon(randomIconNum);
    else if (!hasOwnPicture(head)) this.setRandomIcon(userId);
    else {
      // A face of his own until the right one is there would change before everybody's eyes.
      if (userId !== former.userId) sprite.picture = UNKNOWN;
      updateUserHeadImg(sprite, userId, { headId: iconId, sex: EGender.eFemale, updateTime, url: headurl });
    }
  }

  /** The plain rim stays until the player's frame is there. */
  private async showFrame(id: number) {
    const holder = this.at("drawn/head_frame");
    this.showRim(true);
    holder.active = id > 0;
    if (id <= 0) return;
    holder.removeAllChildren();
    const isLoaded = await MultiCategoryResourceManager.instance.loadResourceById(id, holder);
    if (!isLoaded || id !== this.headFrameId) return;
    fill(holder);
    this.showRim(false);
  }

  /** Only within its own rim a head may be round: frames are square. */
  private showRim(on: boolean) {
    this.at("drawn/head_bg").active = on;
    this.part("drawn/mask", Mask).enabled = on && this.head.isCircle;
  }
}
