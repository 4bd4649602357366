/*
 * Fills the award dialog, holds it back for half a second and then reveals the items with the
 * buttons that suit them. onLoad hides the parts, updateUI keeps the data in param and adds the
 * items, and reveal works out from param which controls come up. The click handlers pass the
 * dialog itself to the functions for items and offers, which destroy its node when they are done.
 * However it ends, onDestroy sends the closing event with param.
 */
import { create } from "@bufbuild/protobuf";
import { claimBonus } from "../common/offers/claimBonus";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { idle } from "../core/idle";
import { showIcon } from "../core/kit";
import { kl } from "../core/kl";
import type { AwardData } from "../core/popups/awards";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { AwardItem } from "../core/widgets/AwardItem";
import { Label, Layout, type Node, Sprite, tween } from "../engine";
import { ActionKeyDefs } from "../net/ActionKeyDefs";
import { goodsIn } from "../net/items/bonus";
import { EBonusReqType } from "../wire/bonuses";
import { EMagicFid } from "../wire/items";
import { type MagicCountInfo, MagicCountInfoSchema } from "../wire/messages";
import { gotoGoodsBox, takeRealGoods, wearClothes } from "./AwardResult.items";
import { doubleAward, playOn, take, takeOffer } from "./AwardResult.offers";
import {
  type AwardButton,
  buttonsFor,
  isRealGoods,
  multipleOf,
  offerIn,
  shownCount,
  tipFor,
} from "./awardChoice";

const { Dialog } = EventDefs;

const REVEAL_SECONDS = 0.5;
const VIDEO_BUTTONS: readonly AwardButton[] = [
  "btn_broken_double2",
  "btn_broken_double4",
  "btn_video_double",
];

/** Celebrates what the player has got or may take, and offers the next step. */
export class AwardResult extends PopDialogComponent {
  param: AwardData = {};
  /** The player has taken gold in order to play at once: it is on the way. */
  toPlayGame = false;

  override onLoad() {
    // The close buttons and btn_box lie outside the revealed parts, so the controls are hidden one
    // by one. Otherwise a tap could close the dialog before its award is seen.
    for (const part of [...this.revealed, ...this.controls]) part.active = false;
    const rays = this.at("body/rays");
    idle(rays, tween(rays).by(40, { angle: -360 }).forever());
  }

  updateUI(data: AwardData) {
    this.param = data;
    const items = itemsOf(data);
    for (const item of items) this.addItem(item);
    if (items.some(isGold)) kl.AUDIO_MGR.playGoldRainMusic();
    // Without exParam this is NaN, which fails the comparison below just as 0 does, so no item for
    // points is added.
    const points = kl.CONFIG.isNoctar ? 0 : Number(data.msg?.exParam);
    // The points are an item made up here, so the crown is set by hand once addItem has shown it.
    if (points > 0) this.addItem(vipPoints(points)).part("award/icon", Sprite).picture = "icons/crown";
    this.part("body/lb_tips", Label).text = tipFor(data);
    this.scheduleOnce(() => this.reveal(), REVEAL_SECONDS);
  }

  override onDestroy() {
    // The next real goods are others, and may not be bought.
    if (this.param.magics?.some(isRealGoods)) kl.DATACENTER.USER_DATA.buyUserMagicId = 0;
    // Sent from here and not from the buttons, so that a dialog destroyed by other code reports
    // its end too.
    EventMgr.emit(Dialog.close_award_result_dialog, this.param);
  }

  clickBtnTakeBankrupt() {
    takeOffer(this, false);
  }

  clickBtnTakeGoldAndPlayGame() {
    // Set before the claim starts, because take reads it once the answer has come.
    this.toPlayGame = true;
    takeOffer(this, false);
  }

  /** Both for offers and for awards that a video doubles. */
  clickBtnVideoAdDouble() {
    doubleAward(this);
  }

  clickBtnPlayGame() {
    playOn(this);
  }

  onClickBtnTakeReal() {
    takeRealGoods(this);
  }

  gotoGoodsBox() {
    gotoGoodsBox(this);
  }

  onClickBtnUpDress() {
    wearClothes(this);
  }

  clickBtnTimesCard() {
    const param1 = kl.DATACENTER.GAME_DATA.gamePlayID;
    // The request is wrapped in a function, so that claimBonus decides when it is sent.
    const send = () => kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eTimesCardAward, { param1 });
    take(this, claimBonus(send));
  }

  reportAdMessage(step: keyof typeof ActionKeyDefs.ad.awardresult) {
    const offer = offerIn(this.param);
    const { reqType = 0, keepCount = 0 } = offer ?? {};
    // A multiple of 0 is reported as 2, the plain doubling.
    const values = [reqType, multipleOf(offer) || 2, kl.DATACENTER.USER_DATA.gold, keepCount];
    kl.REPORT_MGR.report(ActionKeyDefs.ad.awardresult[step], values);
  }

  private get revealed() {
    return ["body/list", "body/lb_tips", "body/btnContainer"].map((path) => this.at(path));
  }

  private get controls() {
    return [
      ...this.at("body/btnContainer").children,
      this.at("body/btn_close"),
      this.at("body/btn_close_take"),
      this.at("body/btn_box"),
    ];
  }

  private addItem(magic: MagicCountInfo) {
    const item = this.at("body/list").addChild(this.template("awardItem")).get(AwardItem)!;
    item.show(magic);
    return item;
  }

  private reveal() {
    // The offer leaves the shared game data once it is shown, while param still holds it for
    // takeOffer.
    if (this.param.bankruptcyBonusInfo) kl.DATACENTER.GAME_DATA.bankruptcyBonusInfo = undefined;
    const wanted: readonly string[] = buttonsFor(this.param);
    for (const part of this.revealed) part.active = true;
    // The names from buttonsFor must match the node names in the prefab; a control that isn't
    // named stays hidden.
    for (const control of this.controls) control.active = wanted.includes(control.name);
    // This has to follow the loop above, since it looks for the video buttons that are active.
    this.showVideos();
    const list = this.at("body/list");
    // The list is laid out before springUp sets the scale of its items to 0.
    this.part("body/list", Layout).apply();
    const buttons = this.at("body/btnContainer").children.filter(({ active }) => active);
    for (const part of [...list.children, ...buttons]) springUp(part);
  }

  /** With an ad card there are no videos to watch. */
  private showVideos() {
    const container = this.at("body/btnContainer");
    const offers = VIDEO_BUTTONS.map((name) => container.child(name)!).filter(({ active }) => active);
    const spared = kl.DATACENTER.USER_DATA.isAdCardValid();
    for (const button of offers) showIcon(button, !spared);
    // Views are reported just when a video button is up and the player would really have to watch.
    if (offers.length > 0 && !spared) this.reportAdMessage("show");
    const multiple = multipleOf(offerIn(this.param));
    // The prefab's text already says 3, so a multiple of 4 turns it into 领4倍, and 2 leaves it
    // alone.
    if (multiple > 2) this.part("body/btnContainer/btn_broken_double4/txt", Label).text = `领${multiple}倍`;
  }
}

const isGold = ({ magicInfo }: MagicCountInfo) => magicInfo?.fid === EMagicFid.eFid_Gold;

const vipPoints = (count: number) =>
  create(MagicCountInfoSchema, { count, magicInfo: { magicName: "VIP积分" } });

/** An offer is one item, which it describes in its own words. */
function itemsOf(data: AwardData): MagicCountInfo[] {
  const offer = offerIn(data);
  const { magics = [], msg } = data;
  // The count is changed in a copy, so param and the closing event keep the award as it was given.
  if (!offer) return magics.map((magic) => ({ ...magic, count: shownCount(magic, msg) }));
  return goodsIn(offer).slice(0, 1);
}

function springUp(node: Node) {
  // The node's own scale is read before it is set to 0, so one that stood at 0.8 swells to 0.88
  // and settles at 0.8 again.
  const { scale } = node;
  node.scale = 0;
  tween(node)
    .to(0.2, { scale: 1.1 * scale })
    .to(0.05, { scale })
    .start();
}
