/*
 * Shows the hall with its column of small icons on the left, filled from canned server answers.
 * Loading starts the game and seeds the data center with a month card and one offer for each of
 * two gift lists; window.show then builds a fresh hall on each call and sends the answers. The
 * hall comes first, so that listeners on the new screen exist before the events are emitted.
 */
import { create } from "@bufbuild/protobuf";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { edition } from "../../src/core/kit";
import { kl } from "../../src/core/kl";
import { Component, node, scenes, screen, sprite } from "../../src/engine";
import hallContent from "../../src/hall/HallContent.prefab";
import { EBonusListType } from "../../src/wire/bonuses";
import { EEntryCategory, EHallModuleId } from "../../src/wire/hall";
import {
  ChargeMenuItemInfoSchema,
  RespChargeMenuItemListSchema,
  RspModuleEntryInfoSchema,
  RspOtherBonusListSchema,
  UserPrivilegeCardsSchema,
} from "../../src/wire/messages";
import { startGame } from "./startGame";

class Hall extends Component {}

const { Charge, Lobby, Other } = EventDefs;
const {
  eHallLeftSmallIconMonthCard: monthCard,
  eHallLeftSmallIconFirstRecharge: firstRecharge,
  eHallLeftSmallIconLimitedTimeDiscount: discount,
  eHallLeftSmallIconDailyReward: benefit,
  eHallLeftSmallIconDailyMandatory: task,
  eHallLeftSmallIconVideoAd: video,
  eHallLeftSmallIconCollectReward: collect,
  eHallLeftSmallIconDailySup: surprise,
  eHallLeftSmallIconGodSup: windfall,
  eHallLeftSmallIconDressup4: costume,
} = EHallModuleId;

await startGame("cards", "start", "hall", "hall/background");

const { COMMON_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
/**
 * In milliseconds, 24 hours after the page is loaded, so the month card counts as running while
 * the page is in use.
 */
const tomorrow = Date.now() + 86_400_000;
USER_DATA.setUserPrivilegeCards(
  create(UserPrivilegeCardsSchema, { monthCard: { hasCard: true, expTime: tomorrow } }),
);
/**
 * One blank offer object serves both lists, which makes them non-empty; a change to it would show
 * in both.
 */
const offer = create(ChargeMenuItemInfoSchema);
Object.assign(COMMON_DATA, {
  chargeMenuInfoSurpriseGiftList: [offer],
  chargeMenuInfoLimitedTimeDiscount: [offer],
});

/** What the server lists, and in which order. */
const LISTS: Record<string, readonly number[]> = {
  offers: [monthCard, discount, surprise, windfall],
  others: [firstRecharge, benefit, costume, collect],
  many: [task, monthCard, firstRecharge, discount, benefit, video, surprise, windfall, costume, collect],
  unknown: [EHallModuleId.eHallLeftSmallIconActivity, 4711],
};

// The name must be a key of LISTS. Another one throws at the map call, when the hall is already on
// the screen.
window.show = async (name) => {
  const look = edition();
  scenes.show(
    screen(
      Hall,
      node("hall", [sprite("bg", look.backdrop, { fill: true, fit: "cover" }), hallContent(look)]),
    ),
  );
  const moduleEntry = LISTS[name]!.map((moduleId) => ({ moduleId }));
  const answer = create(RspModuleEntryInfoSchema, { category: EEntryCategory.eLeft, moduleEntry });
  // Stored before it is emitted, so a listener that looks into the map finds this answer and not
  // that of the previous call.
  HALL_DATA.moduleEntryMap.set(EEntryCategory.eLeft, answer);
  EventMgr.emit(Lobby.hall_left_small_icon_list, answer);
  // The three events share one message without items; the offers themselves were put into
  // COMMON_DATA at loading.
  const menu = create(RespChargeMenuItemListSchema);
  EventMgr.emit(Charge.charge_surprise_gift_list, menu);
  EventMgr.emit(Charge.first_recharge_big_gift_package, menu);
  EventMgr.emit(Charge.charge_limited_time_discount_list, menu);
  const reqType = EBonusListType.eHallVideoAd;
  const videos = create(RspOtherBonusListSchema, { reqType, prospect: 5, keepCount: 5 });
  HALL_DATA.saveVideoAdInfo(videos);
  EventMgr.emit(Other.bonus_list, videos);
};
