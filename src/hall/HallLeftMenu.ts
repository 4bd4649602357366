import { eachDay } from "../common/eachDay";
import { firstCharge, hasFirstCharge } from "../common/offers/firstCharge";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { NetAddress } from "../core/NetAddress";
import { PrefabConf } from "../core/PrefabConf";
import { EReddotType } from "../core/TypeDefs";
import { isNoChargeFunction } from "../core/utils/charging";
import { DebounceClick } from "../core/widgets/DebounceClick";
import { Component, Label, ScrollView, Sprite } from "../engine";
import { CARD_KINDS } from "../net/records/privilegeCards";
import { EBonusListType } from "../wire/bonuses";
import { EEntryCategory, EHallModuleId } from "../wire/hall";
import { EDepositeReqType } from "../wire/shop";
import { hasVideoAwards, openCollect, openDailyTasks, openedByHand, openVideoAwards } from "./dailyOffers";
import { LEFT_ENTRIES } from "./leftEntries";

const { Charge, Lobby, Other, User } = EventDefs;
const { Hall } = PrefabConf;
const { eChargeDailySup, eChargeGodSup, eChargeDailySup2, eChargeGodSup2 } = EDepositeReqType;
const {
  eHallLeftSmallIconMonthCard: MONTH_CARD,
  eHallLeftSmallIconFirstRecharge: FIRST_RECHARGE,
  eHallLeftSmallIconLimitedTimeDiscount: DISCOUNT,
  eHallLeftSmallIconVideoAd: VIDEO,
  eHallLeftSmallIconCollectReward: COLLECT,
  eHallLeftSmallIconDailySup: SURPRISES,
  eHallLeftSmallIconGodSup: WINDFALLS,
  eHallLeftSmallIconDailySup2: SURPRISES_2,
  eHallLeftSmallIconGodSup2: WINDFALLS_2,
  eHallLeftSmallIconDressup4: COSTUMES,
} = EHallModuleId;

/** A column that is longer than its room rolls by from its end, so that the player sees that there is more. */
const ROLL_SECONDS = 0.8;
/** The column waits no longer for answers, and shows without them. */
const PATIENCE_SECONDS = 8;

const haveCharge = () => !isNoChargeFunction();

/** What the records say of entries that are not always there. */
const IS_OFFERED: Partial<Record<number, () => boolean>> = {
  [FIRST_RECHARGE]: () => haveCharge() && hasFirstCharge(),
  [DISCOUNT]: () => haveCharge() && !!kl.DATACENTER.COMMON_DATA.chargeMenuInfoLimitedTimeDiscount?.length,
  ...Object.fromEntries(
    [SURPRISES, WINDFALLS, SURPRISES_2, WINDFALLS_2, COSTUMES].map((entry) => [entry, haveCharge]),
  ),
  [VIDEO]: hasVideoAwards,
  [COLLECT]: () => kl.CONFIG.USE_SHARE,
};

/** The answers that decide what stands in the column. */
type Answer = "entries" | "surpriseGift" | "firstRecharge" | "discount" | "video";

/** Offers and daily rewards. The server says which, and its offers whether some of them show. */
export class HallLeftMenu extends Component {
  /** The column is built once, when all of these are there. */
  private readonly awaited = new Set<Answer>(["entries"]);

  override onEnable() {
    listen(this, {
      [Lobby.hall_left_small_icon_list]: ({ moduleEntry }) => {
        if (moduleEntry.length > 0) this.take("entries");
      },
      [Charge.charge_surprise_gift_list]: () => this.take("surpriseGift"),
      [Charge.first_recharge_big_gift_package]: () => this.take("firstRecharge"),
      [Charge.charge_limited_time_discount_list]: () => this.take("discount"),
      [Other.bonus_list]: ({ reqType }) => {
        if (reqType === EBonusListType.eHallVideoAd) this.take("video");
      },
      [User.month_card_award]: () => this.onMonthCardAward(),
    });
  }

  override start() {
    eachDay(this, () => this.onMonthCardAward());
    const { DEPOSITE_PROXY, LOBBY_PROXY, OTHERMSG_PROXY } = kl.NET;
    if (haveCharge()) {
      for (const answer of ["surpriseGift", "firstRecharge", "discount"] as const) this.awaited.add(answer);
      DEPOSITE_PROXY.limitedTimeDiscountReq();
      DEPOSITE_PROXY.surpriseGiftPackageChargeReq();
      DEPOSITE_PROXY.firstRechargeBigGiftPackageReq();
    }
    if (kl.CONFIG.USE_VIDEO_AD) {
      this.awaited.add("video");
      OTHERMSG_PROXY.hallVideoAdListReq();
    }
    LOBBY_PROXY.moduleEntryInfoReq(EEntryCategory.eLeft);
    this.scheduleOnce(() => this.showWhatIsKnown(), PATIENCE_SECONDS);
    if (this.entries.length > 0) this.handlerLeftIconShowOrHide();
  }

  @DebounceClick()
  clickBtnSurpriseGiftPackage() {
    kl.POPLAYER_MGR?.open(Hall.firstRechargeBigGiftPackage, { ...openedByHand, ...firstCharge() });
  }

  @DebounceClick()
  clickBtnLimitedTimeDiscount() {
    kl.POPLAYER_MGR?.open(Hall.limited_time_discount, openedByHand);
  }

  @DebounceClick()
  clickBtnDailyBenefit() {
    kl.POPLAYER_MGR?.open(Hall.daily_benefit, openedByHand);
  }

  @DebounceClick()
  clickBtnDailyTask() {
    openDailyTasks();
  }

  @DebounceClick()
  clickBtnCollect() {
    openCollect();
  }

  @DebounceClick()
  clickBtnHallVideoAd() {
    openVideoAwards();
  }

  @DebounceClick()
  clickBtnMonthCard() {
    kl.POPLAYER_MGR?.open(Hall.month_card, openedByHand);
  }

  @DebounceClick()
  clickBtnDailySup() {
    kl.POPLAYER_MGR?.open(Hall.four_charge, { reqType: eChargeDailySup });
  }

  @DebounceClick()
  clickBtnGodSup() {
    kl.POPLAYER_MGR?.open(Hall.four_charge, { reqType: eChargeGodSup });
  }

  @DebounceClick()
  clickBtnDailySup2() {
    kl.POPLAYER_MGR?.open(Hall.upgrade_charge_a, { reqType: eChargeDailySup2 });
  }

  @DebounceClick()
  clickBtnGodSup2() {
    kl.POPLAYER_MGR?.open(Hall.upgrade_charge_a, { reqType: eChargeGodSup2 });
  }

  @DebounceClick()
  clickBtnDressup4() {
    kl.POPLAYER_MGR?.open(Hall.dress_up4, openedByHand);
  }

  /** Later answers add nothing to the column. */
  private take(answer: Answer) {
    this.awaited.delete(answer);
    if (this.awaited.size === 0) this.handlerLeftIconShowOrHide();
    this.hideWhatIsOver();
  }

  /** An offer that was bought, or has run out. The surprise takes the place of the first purchase. */
  private hideWhatIsOver() {
    const { content } = this.part("column", ScrollView);
    for (const moduleId of [FIRST_RECHARGE, DISCOUNT]) {
      const entry = content.child(LEFT_ENTRIES[moduleId]?.name ?? "");
      if (entry) entry.active = !!IS_OFFERED[moduleId]?.();
    }
    const isSurprise = firstCharge().reqType === EDepositeReqType.eSurpriseGiftPackage;
    const name = content.find(`${LEFT_ENTRIES[FIRST_RECHARGE]?.name}/plate/txt`)?.get(Label);
    if (name) name.text = isSurprise ? "惊喜礼包" : "首充礼包";
  }

  /** Nothing is waited for any more: entries that come later show at once. */
  private showWhatIsKnown() {
    this.awaited.clear();
    this.handlerLeftIconShowOrHide();
  }

  /** Also known from an earlier visit to the hall. */
  private get entries() {
    return kl.DATACENTER.HALL_DATA.moduleEntryMap.get(EEntryCategory.eLeft)?.moduleEntry ?? [];
  }

  private handlerLeftIconShowOrHide() {
    const scroll = this.part("column", ScrollView);
    const { content } = scroll;
    if (content.children.length > 0) return;
    for (const { moduleId, image } of this.entries) {
      const entry = LEFT_ENTRIES[moduleId];
      if (!entry || IS_OFFERED[moduleId]?.() === false) continue;
      const picture = content.addChild(this.template(entry.name)).child("image")?.get(Sprite);
      if (image) picture?.setRemote(NetAddress.instance.hallModuleEntryImageUrl(image));
    }
    this.onMonthCardAward();
    this.hideWhatIsOver();
    scroll.scrollToBottom();
    scroll.scrollToTop(ROLL_SECONDS);
  }

  /** A card's reward that is due today puts a dot on the cards' entry. Where none is sold, it is for their holders. */
  private onMonthCardAward() {
    const entry = this.part("column", ScrollView).content.child(LEFT_ENTRIES[MONTH_CARD]?.name ?? "");
    if (!entry) return;
    entry.active = haveCharge() || CARD_KINDS.some((kind) => kl.DATACENTER.USER_DATA.isCardValid(kind));
    kl.POPLAYER_MGR?.removeRedDot4Node(entry);
    const isDue = CARD_KINDS.some((kind) => kl.DATACENTER.USER_DATA.isCardAwardDue(kind));
    if (isDue) kl.POPLAYER_MGR?.addRedDot2Node(entry, EReddotType.eUnknown, { x: 36, y: 45 });
  }
}
