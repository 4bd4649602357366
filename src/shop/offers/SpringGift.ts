import { ChargeBtn } from "../../common/offers/ChargeBtn";
import { NO_ANSWER } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { idle } from "../../core/idle";
import { kl } from "../../core/kl";
import { NetAddress } from "../../core/NetAddress";
import { coverWhile } from "../../core/popups/coverWhile";
import { loadRemoteSpriteWithUrl } from "../../core/utils/pictures";
import { type Node, Sprite, type Tween, tween } from "../../engine";
import type { RespChargeMenuItemList } from "../../wire/messages";
import { EChargeSceneID, EDepositeReqType } from "../../wire/shop";
import { ListedOffers } from "./ListedOffers";

const { eChargeActivity: type } = EDepositeReqType;
const { eSpringGift: scene } = EChargeSceneID;

const PICTURE = "offer/body/sprChargeInfo";
/** What the picture leaves open takes on its colour here, where nothing but the ground is drawn. */
const GROUNDS = {
  "offer/backdrop": { x: 2, y: 250, width: 1, height: 1 },
  "offer/body/below": { x: 812, y: 744, width: 1, height: 1 },
};
const LEFT = "offer/body/ndArrowLeft";
const RIGHT = "offer/body/ndArrowRight";

/** The packs of a season. Each fills the screen with its picture, and the player turns from one to the next. */
export class SpringGift extends ListedOffers {
  /** How long an arrow takes to fade. */
  blink_time = 300;

  protected override readonly seller = undefined;
  protected override readonly popUp = "solar_term_charge";
  protected override readonly listKey = EventDefs.Charge.charge_activity_rsp;
  protected override readonly scenes = [scene];
  protected override readonly facts = [];
  /** The pack on show. */
  private checkedMenuIdx = 0;
  private blinking?: Tween<Node>;

  clickBtnArrowLeft() {
    this.turn(-1, LEFT);
  }

  clickBtnArrowRight() {
    this.turn(1, RIGHT);
  }

  clickBuy() {
    this.buy(this.offers[this.checkedMenuIdx], { type, scene, offText: "IOS暂不支持充值" });
  }

  protected override askForList() {
    return kl.NET.DEPOSITE_PROXY.chargeActivityReq();
  }

  protected override get isComplete() {
    return this.offers.length > 0;
  }

  /** The season's poster also leads here who has bought everything. */
  protected override take(list: RespChargeMenuItemList) {
    const isEmpty = list.menuItemList.length + this.offers.length === 0;
    if (isEmpty) kl.POPLAYER_MGR?.showToast("没有可以购买的礼包了");
    super.take(list);
  }

  /** What is bought is not on the list. */
  protected override readonly isSoldOut = false;

  /** Who has not paid after all finds the same pack again. */
  protected override show() {
    const wanted = this.offers.findIndex(({ menuItemID }) => menuItemID === this.wanted?.menuItemID);
    const first = wanted < 0 ? Number(this.param) : wanted;
    this.checkedMenuIdx = first in this.offers ? first : 0;
    const arrow = this.offers[0]?.icon ? NetAddress.instance.chargeMenuIconUrl(this.offers[0].icon) : "";
    for (const name of [LEFT, RIGHT]) {
      this.at(name).active = this.offers.length > 1;
      loadRemoteSpriteWithUrl(this.part(name, Sprite), arrow, "cover");
    }
    this.draw(RIGHT);
  }

  private turn(step: number, arrow: string) {
    const count = this.offers.length;
    this.checkedMenuIdx = (this.checkedMenuIdx + step + count) % count;
    this.draw(arrow);
  }

  /**
   * A pack can be bought as soon as the player sees what is in it; until then the former one stands there, or nothing.
   * The arrow blinks that he has gone on with.
   */
  private async draw(arrow: string) {
    const offer = this.offers[this.checkedMenuIdx];
    if (!offer) return;
    const button = this.at("offer/body/btn_charge");
    button.active = false;
    this.blink(this.at(arrow));
    const url = NetAddress.instance.chargeMenuLargeIconUrl(offer.menuItemID);
    const picture = this.part(PICTURE, Sprite);
    const isShown = await coverWhile(loadRemoteSpriteWithUrl(picture, url, "cover"));
    if (!this.isValid || offer !== this.offers[this.checkedMenuIdx]) return;
    this.at("offer/body").opacity = 255;
    if (!isShown) {
      picture.picture = undefined;
      kl.POPLAYER_MGR?.showToast(NO_ANSWER);
      return;
    }
    for (const [name, ground] of Object.entries(GROUNDS)) {
      this.part(name, Sprite).setRemote(url, ground);
    }
    this.part("offer/body/btn_charge", ChargeBtn).updateBtn(offer);
    button.active = true;
  }

  private blink(arrow: Node) {
    this.blinking?.stop();
    for (const name of [LEFT, RIGHT]) this.at(name).opacity = 255;
    const seconds = this.blink_time / 1000;
    this.blinking = tween(arrow).to(seconds, { opacity: 120 }).to(seconds, { opacity: 255 }).forever();
    idle(arrow, this.blinking);
  }
}
