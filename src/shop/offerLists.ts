/*
 * Takes each list of offers that the server sends, keeps what the records need of it and announces
 * it under the event of its kind. `passOn` is the entry: `routeOf` picks event and keeper by
 * request type, and the keeper runs before the event goes out. Some lists that nobody asked for
 * are also put aside, to be shown later.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { type DataCenter, kl } from "../core/kl";
import type { RespChargeMenuItemList } from "../wire/messages";
import { EChargeInstMenu, EChargeSceneID, EDepositeReqType } from "../wire/shop";

const { Charge } = EventDefs;
const { eLose, eWin, ePlay, eLoseFree, eWinDouble, eSubCard } = EChargeInstMenu;

type Offers = [offers: RespChargeMenuItemList];

/**
 * Merges into the event types, so that listeners of these events get the list as their typed
 * argument. It adds nothing at run time.
 */
declare module "../core/EventDefs" {
  interface EventArgs {
    "Charge.charge_menu_list": Offers;
    "Charge.charge_fast_menu_list": Offers;
    "Charge.charge_surprise_menu_list": Offers;
    "Charge.charge_limited_time_discount_list": Offers;
    "Charge.win_first_fast_charge": Offers;
    "Charge.first_recharge_big_gift_package": Offers;
    "Charge.dressup4_menu_rsp": Offers;
    "Charge.charge_activity_rsp": Offers;
    "Charge.four_charge_menu_rsp": Offers;
    "Charge.upgrade_charge_a_menu_rsp": Offers;
  }
}

export type ListKey =
  | typeof Charge.charge_menu_list
  | typeof Charge.charge_fast_menu_list
  | typeof Charge.charge_surprise_gift_list
  | typeof Charge.charge_limited_time_discount_list
  | typeof Charge.win_first_fast_charge
  | typeof Charge.first_recharge_big_gift_package
  | typeof Charge.dressup4_menu_rsp
  | typeof Charge.charge_activity_rsp
  | typeof Charge.four_charge_menu_rsp
  | typeof Charge.upgrade_charge_a_menu_rsp;

/** Who hears of a list, and what the records keep of it. */
type Route = readonly [key: ListKey, keep?: (records: DataCenter, answer: RespChargeMenuItemList) => void];

/**
 * These three routes are shared by several request types, whose listeners can tell them apart only
 * by the answer itself.
 */
const fast: Route = [Charge.charge_fast_menu_list];
const four: Route = [Charge.four_charge_menu_rsp];
const upgrade: Route = [Charge.upgrade_charge_a_menu_rsp];

/**
 * A type that isn't listed has no route, and `passOn` then neither keeps nor announces its answer.
 * The keys come from two enums, so their numbers must not collide.
 */
const ROUTES: Partial<Record<number, Route>> = {
  [EDepositeReqType.eMallMenu]: [
    Charge.charge_menu_list,
    ({ COMMON_DATA }, answer) => {
      COMMON_DATA.mallMenuInfo = answer;
    },
  ],
  [EDepositeReqType.eBuyItemMenu]: [Charge.charge_menu_list],
  [EDepositeReqType.eSurpriseGiftPackage]: [
    Charge.charge_surprise_gift_list,
    ({ COMMON_DATA }, { menuItemList, index }) => {
      // An empty list leaves `undefined` here and so clears the former gift.
      COMMON_DATA.chargeMenuInfoSurpriseGift = menuItemList[0];
      COMMON_DATA.chargeMenuInfoSurpriseGiftList = menuItemList;
      COMMON_DATA.chargeMenuInfoSurpriseGiftIndex = index;
    },
  ],
  [EDepositeReqType.eLimitedTimeDiscount]: [
    Charge.charge_limited_time_discount_list,
    ({ COMMON_DATA }, { menuItemList }) => {
      COMMON_DATA.chargeMenuInfoLimitedTimeDiscount = menuItemList;
    },
  ],
  [EDepositeReqType.eWinFirstFastCharge]: [Charge.win_first_fast_charge],
  [EDepositeReqType.eFirstRechargeBigGiftPackage]: [
    Charge.first_recharge_big_gift_package,
    ({ COMMON_DATA }, { menuItemList, index, param }) => {
      COMMON_DATA.firstRechargeBigGiftPackageList = menuItemList;
      // The time left is stored with the moment it was received, because `ms` alone goes stale:
      // 60000 read ten seconds later means 50 seconds. A `param` that is no number gives 0.
      COMMON_DATA.firstRechargeBigGiftRemainTime = { ms: Number(param) || 0, st: COMMON_DATA.nowTime };
      COMMON_DATA.firstRechargeBigGiftPackageIndex = index;
    },
  ],
  [EDepositeReqType.eChargeDailySup]: four,
  [EDepositeReqType.eChargeGodSup]: four,
  [EDepositeReqType.eChargeDailySup2]: upgrade,
  [EDepositeReqType.eChargeGodSup2]: upgrade,

  [EDepositeReqType.eFastChargeList]: fast,
  [eLose]: [fast[0], keepDearest],
  [eWin]: fast,
  [ePlay]: fast,
  [eLoseFree]: fast,
  [eWinDouble]: fast,
  [eSubCard]: fast,
};

/** Two offers share one type and are told apart by their scene. */
const DRESS_UP: Route = [Charge.dressup4_menu_rsp];
const SPRING: Route = [
  Charge.charge_activity_rsp,
  ({ COMMON_DATA }, { menuItemList }) => {
    COMMON_DATA.chargeActivityMenuList = menuItemList;
  },
];

/** Of all that a game offers to its losers. */
function keepDearest({ GAME_DATA }: DataCenter, { menuItemList }: RespChargeMenuItemList) {
  // Only the last item of each list is compared; an empty list gives `undefined` and changes
  // nothing.
  const item = menuItemList.at(-1);
  const kept = GAME_DATA.loseFastChargeMenuItemInfo;
  // With 30 kept, a 12 or another 30 changes nothing and a 50 takes its place.
  if (item && (!kept || item.money > kept.money)) GAME_DATA.loseFastChargeMenuItemInfo = item;
}

/** The scene in which somebody asked; what is no number is none. */
export const sceneOf = ({ transmit }: RespChargeMenuItemList) => Number(transmit) || 0;

function routeOf(answer: RespChargeMenuItemList): Route | undefined {
  // `eChargeActivity` has no entry in `ROUTES`, because its type alone doesn't decide the route.
  if (answer.reqType !== EDepositeReqType.eChargeActivity) return ROUTES[answer.reqType];
  // Any other scene means clothes, also 0, which `sceneOf` gives when `transmit` is missing or no
  // number.
  return sceneOf(answer) === EChargeSceneID.eSpringGift ? SPRING : DRESS_UP;
}

/** Lists of these may come without being asked for. */
const UNASKED: readonly (ListKey | undefined)[] = [
  Charge.charge_fast_menu_list,
  Charge.charge_surprise_gift_list,
  Charge.first_recharge_big_gift_package,
];

/** A list of offers goes to the records and to the screens that show its kind. */
export function passOn(answer: RespChargeMenuItemList) {
  // Without a route both names are `undefined`, and each step below then does nothing.
  const [key, keep] = routeOf(answer) ?? [];
  // Comes before the event, so that a listener which reads the records finds this answer there and
  // not the one before.
  keep?.(kl.DATACENTER, answer);
  // An empty `transmit` marks a list that nobody asked for. The key is compared, not the request
  // type, so all types that share `fast` are covered.
  if (UNASKED.includes(key) && !answer.transmit) letWait(answer);
  if (key) EventMgr.emit(key, answer);
}

/** Between a deal and the next, and on the way to a table, offers are made one after another. */
function letWait(answer: RespChargeMenuItemList) {
  const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
  // An empty list offers nothing, so it isn't put aside, though `passOn` still announces it.
  if (answer.menuItemList.length === 0) return;
  // Put aside only after a deal or while a zone has been clicked; at other times the event is all
  // there is.
  if (GAME_DATA.overData || HALL_DATA.clickZoneInfo) GAME_DATA.saveGamePopInfo(answer);
}
