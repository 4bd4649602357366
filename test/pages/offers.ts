/*
 * Opens the offers, video rewards and gifts that come up around a game, each over an empty green
 * table. Small builders turn goods and prices into the messages a dialog takes, and the entries of
 * offers pass them in. Some dialogs get the rest of their data afterwards: the entry awaits the
 * opening and then emits an event, as a late server answer would. Entries that write to the data
 * center do so before opening, because the dialog is not handed that data.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { prizes as wheel } from "../../server/wheel/content";
import { WX_FAVORITES, WX_SHARE } from "../../src/common/offers/askToShare";
import { OfferFrame } from "../../src/common/offers/OfferFrame";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EStoreGoldFrom } from "../../src/core/TypeDefs";
import { Component, node, scenes, screen, sprite } from "../../src/engine";
import { LUCKYDRAW_ODDS } from "../../src/promo/prefabs";
import { EBonusListType } from "../../src/wire/bonuses";
import { EMagicFid } from "../../src/wire/items";
import {
  BonusItemSchema,
  ChargeMenuItemInfoSchema,
  GameZoneInfoSchema,
  MagicCountInfoSchema,
  MagicStoreDeptSchema,
  RespChargeMenuItemListSchema,
  RspOtherBonusListSchema,
  StoreMagicItemSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { EChargeInstMenu, EDepositeReqType } from "../../src/wire/shop";
import { adCard } from "./adCard";
import { showAlone, startGame } from "./startGame";

class Table extends Component {}

const { Hall, Public } = PrefabConf;
const { Charge } = EventDefs;
const { eDowngrade, eLoseFree } = EChargeInstMenu;
const {
  eCollection,
  eHallVideoAd,
  eNoGoldVideoAdGift,
  eWinVideoAdGold,
  eWinDirectGold,
  eWinSurpriseAd,
  eLoseIncentiveFundAd,
  eBrokenDoubleVideoAd,
  eWinVideoAd,
  eNewUserVideoAd,
} = EBonusListType;
const { eFid_Gold, eFid_Gd_JPQ_CNT, eFid_Win_Dbl_Card, eFid_Loss_Protection_Card } = EMagicFid;

await startGame("cards", "table/felt-jade");
scenes.show(screen(Table, node("table", [sprite("felt", "table/felt-jade", { fill: true, fit: "cover" })])));

/**
 * One zone for all offers built by offered, so the dialogs differ by their items and param alone.
 */
const zoneInfo = create(GameZoneInfoSchema, { zoneAdaptID: 3, fortuneMin: 50_000 });

type Offer = MessageInitShape<typeof ChargeMenuItemInfoSchema>;

const offered = (menuItemList: Offer[], param = "") => ({
  zoneInfo,
  menuItemList: create(RespChargeMenuItemListSchema, { menuItemList, param }),
});

/**
 * The fid doubles as magicID, which keeps goods distinct without a table of ids.
 */
const item = (fid: number, magicName: string, count: number) => ({
  count,
  magicInfo: { fid, magicID: fid, magicName },
});

const recorders = item(eFid_Gd_JPQ_CNT, "记牌器", 2);
const doubleCards = item(eFid_Win_Dbl_Card, "赢金翻倍卡", 3);
const protectCards = item(eFid_Loss_Protection_Card, "免输卡", 3);

/**
 * Base offers that the entries copy with a spread and change in places, so the originals stay as
 * they are. A copy keeps its menuItemID, by which later details can still be matched to the offer:
 * small is 1 in each variant.
 */
const small = { menuItemID: 1, money: 600, regularMoney: 2100, cash: 60_000, exSubMagicList: [recorders] };
const large = { menuItemID: 2, money: 3000, regularMoney: 12_800, cash: 980_000, donateCash: 300_000 };
const timesCard = { menuItemID: 3, money: 1200, regularMoney: 2400, cash: 60_000 };

/** As the server tells of an offer when it is asked for more. */
const tellDetails = (offer: Offer) =>
  EventMgr.emit(Charge.charge_menu_second_info, create(ChargeMenuItemInfoSchema, offer));

/**
 * Flattens goods into the form of bonus lists, where the count becomes magicData and the fid
 * becomes fId. The recorders turn into an entry named 记牌器 with magicData 2. The order of the goods
 * is kept.
 */
function forVideo(reqType: number, goods: ReturnType<typeof item>[], param = "") {
  const list = goods.map(({ count, magicInfo: { fid, magicID, magicName } }) => {
    return { fId: fid, magicId: magicID, name: magicName, magicData: count };
  });
  return create(RspOtherBonusListSchema, { reqType, item: list, param });
}

/** The card that a player can buy instead of watching. */
function sellAdCard() {
  // Callers await the opening of their dialog first; an event sent earlier would find no dialog to
  // hear it.
  const card = { menuItemID: 9, money: 600, magicInfo: { expire: 7, expireType: 2 } };
  const answer = { reqType: EDepositeReqType.eBuyItemMenu, menuItemList: [card] };
  EventMgr.emit(Charge.charge_menu_list, create(RespChargeMenuItemListSchema, answer));
}

/** So many videos are left of today's. */
const forDay = (keepCount: number) =>
  Object.assign(forVideo(eHallVideoAd, [gold(2000), { ...recorders, count: 3 }]), { keepCount });

const gift = (magic: ReturnType<typeof item>) => ({
  magics: [create(MagicCountInfoSchema, magic)],
  msg: create(UseMagicNotifySchema),
  times: 2,
});

/**
 * Stands below forDay, which uses it, and that is fine as forDay runs when an entry is called and
 * not while the module loads.
 */
const gold = (count: number) => item(eFid_Gold, "金币", count);
const layer = kl.POPLAYER_MGR!;

/** As earlier servers offer gold for a video. */
function openOlder(reqType: number, fields = {}) {
  // The given fields are laid over the finished message and win: help replaces the empty param
  // with 2 and adds its counts, while luck and newcomer keep the plain 6000 gold.
  const bonusInfo = Object.assign(forVideo(reqType, [gold(6000)]), fields);
  return layer.open(Public.CommonDialog_videoad_dialog, { bonusInfo });
}

const offers: Record<string, () => unknown> = {
  degrade: () =>
    layer.open(Hall.fast_charge_degrade, offered([{ ...small, donateCash: 25_000, instMenu: eDowngrade }])),
  lose: () => layer.open(Hall.fast_charge_lose, offered([large])),
  recovery: () =>
    layer.open(
      Hall.fast_charge_lose_recovery,
      offered([{ ...small, cash: 48_000, donateCash: 60_000, instMenu: eLoseFree }]),
    ),
  timesCard: () => layer.open(Hall.fast_charge_lose_timescard, offered([timesCard], "1000,3")),
  async oneYuan() {
    await layer.open(Hall.fast_charge_oneyuan_playgift, offered([small]));
    // Same menuItemID as the offer the dialog was opened with, but 3000 cash instead of 60,000, so
    // it shows whether the details have arrived.
    tellDetails({ ...small, cash: 3000 });
  },
  doubleCard: () =>
    layer.open(Hall.fast_charge_win_doublecard, offered([{ ...small, exSubMagicList: [doubleCards] }])),
  async protectCard() {
    await layer.open(Hall.fast_charge_win_lose_protect_card, offered([small]));
    // The dialog opens with recorders as the extra goods; the details then bring the protection
    // cards in their place.
    tellDetails({ ...small, exSubMagicList: [protectCards] });
  },
  short: () =>
    layer.showGoldNotEnough({ ...offered([small, large]), fromSource: EStoreGoldFrom.eGameZoneItem }),
  async shortOne() {
    const screen = await layer.showGoldNotEnough(offered([large]));
    // Sets the end 1 hour, 2 minutes and 5 seconds ahead, so hours, minutes and seconds all have a
    // value. If no screen or no frame comes back, nothing is set.
    screen?.get(OfferFrame)?.standUntil(Date.now() + 3_725_000);
  },
  async videoLose() {
    await layer.open(Hall.videoad_lose, forVideo(eNoGoldVideoAdGift, [gold(30_000)]));
    sellAdCard();
  },
  async videoWin() {
    await layer.open(Hall.videoad_win, forVideo(eWinVideoAdGold, [gold(48_000)]));
    sellAdCard();
  },
  direct: () => layer.open(Hall.videoad_win, forVideo(eWinDirectGold, [gold(20_000)], "3")),
  async surprise() {
    // Here the message goes in under bonusInfo, beside isWin, whereas videoLose and videoWin pass
    // it as the whole argument.
    const bonusInfo = forVideo(eWinSurpriseAd, [gold(50_000), recorders, doubleCards]);
    await layer.open(Hall.video_win_surprise, { bonusInfo, isWin: true });
    sellAdCard();
  },
  async daily() {
    // The dialog gets an empty object, so the day's state has to be in HALL_DATA before it opens.
    // Two videos are left here, none in dailyDone.
    kl.DATACENTER.HALL_DATA.hallVideoBonusInfo = forDay(2);
    await layer.open(Hall.ad_reward_daily, {});
    sellAdCard();
  },
  dailyDone() {
    kl.DATACENTER.HALL_DATA.hallVideoBonusInfo = forDay(0);
    return layer.open(Hall.ad_reward_daily, {});
  },
  welcome: () => layer.open(Hall.newuser_register_award, gift(gold(20_000))),
  secondGift: () => layer.open(Hall.newuser_assigned_award, gift(recorders)),
  spared: () =>
    layer.open(Hall.newuser_protect_dialog2, {
      tip: "新手保护生效，本局不扣金币",
      desc: "为您保住了<color=#C4301F>4800金币</color>，还剩<color=#C4301F>2次</color>保护",
    }),
  share: () => layer.open({ path: WX_SHARE }, { winBean: 48_000 }),
  favourites: () => layer.open({ path: WX_FAVORITES }, { winBean: 128_000_000 }),
  collect: () => layer.open(Hall.collect, { bonusList: forVideo(eCollection, [item(0, "5000", 5000)]) }),
  async fund() {
    const bonusInfo = forVideo(eLoseIncentiveFundAd, [gold(30_000), protectCards]);
    await layer.open(Hall.video_lose_incentivefund, { bonusInfo, isWin: false });
    sellAdCard();
  },
  help: () => openOlder(eBrokenDoubleVideoAd, { param: "2", keepCount: 1, prospect: 3 }),
  luck: () => openOlder(eWinVideoAd),
  newcomer: () => openOlder(eNewUserVideoAd),
  odds() {
    // Taken from the server's own wheel content, so the rates shown are those configured there and
    // need no second copy.
    const prizes = wheel.map(({ text, goods, odds }) =>
      create(BonusItemSchema, { magicId: goods.magicInfo.magicID, desc: text, rate: odds }),
    );
    return layer.open({ path: LUCKYDRAW_ODDS }, prizes);
  },
  clothes: () =>
    layer.open(Hall.exchange_dressup, {
      storeMagic: create(StoreMagicItemSchema, { exchMagicInfo: gold(1000) }),
      storeDept: create(MagicStoreDeptSchema),
    }),
};

/** The same for a player whose card spares him the videos. */
for (const name of ["videoLose", "surprise", "daily"]) {
  // Adds videoLoseSpared, surpriseSpared and dailySpared. The card is put in place before the
  // plain entry runs, so the dialog finds it on opening. It replaces the whole list and is not
  // taken away again, so plain entries called later on the same page see it too.
  offers[`${name}Spared`] = () => {
    kl.DATACENTER.USER_DATA.userMagicInfoList = [adCard()];
    return offers[name]!();
  };
}

// Comes last, when the table also holds the entries added by the loop.
showAlone(offers);
