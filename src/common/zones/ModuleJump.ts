/*
 * Turns a JSON jump record, handed over directly or by the module_jump event, into a place to
 * which the player is led. The text is parsed and checked, and its `type` picks the entry of
 * `JUMPS` that opens a screen, emits an event, shows a toast or starts sharing. The entry's
 * boolean goes back to the caller, and text that fails the check or names no known jump gives
 * false.
 */
import { create } from "@bufbuild/protobuf";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { DUDAV } from "../../core/phone/DUDAV";
import type { OpenArgs, ScreenEntry } from "../../core/Screens";
import { ERoomType } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { isNumber, isText, jsonStrToJsonObject, optional, recordOf } from "../../core/utils/json";
import { getRoomType } from "../../core/utils/rooms";
import { Component } from "../../engine";
import { EHallMiddleIconType } from "../../wire/hall";
import type { JumpRecord } from "../../wire/jumps";
import { GamePlayTypeInfoSchema } from "../../wire/messages";
import { findDressUp } from "./findDressUp";
import { HallMgr } from "./HallMgr";

const { Global, Lobby } = EventDefs;
const { Hall } = PrefabConf;

/**
 * Fields may be missing, so the jumps fill in defaults of their own, such as matchId 0.
 */
const isJump = recordOf<JumpRecord>({
  type: optional(isText),
  playType: optional(isNumber),
  iconType: optional(isNumber),
  matchId: optional(isNumber),
  matchZoneID: optional(isNumber),
  matchType: optional(isText),
  activityType: optional(isNumber),
  shopType: optional(isText),
  storeID: optional(isNumber),
  deptID: optional(isNumber),
});

/** The server may write anything, "constructor" too. */
const named = <T>(table: Partial<Record<string, T>>, name = "") =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** Each says whether it has led anywhere. */
const JUMPS: Partial<Record<string, (jump: JumpRecord) => boolean>> = {
  share: () => DUDAV.shareAppMessage({}),
  // With `||` a playType of 0 leads to the classic room too, not just a missing one.
  gameZoneList: ({ playType }) => open(Hall.gamezone_list, playType || ERoomType.eClassicRoom),
  playList: ({ iconType = 0, playType }) => {
    // Looks the plain number up among the known icon types, so that an unknown one emits no event.
    const type = Object.values(EHallMiddleIconType).find((known) => known === iconType);
    const typeInfo = create(GamePlayTypeInfoSchema, { playType });
    if (type) EventMgr.emit(Global.activity_goto_playtype_list, { type, typeInfo });
    return true;
  },
  signUp: ({ matchId = 0, matchZoneID = 0 }) => {
    kl.DATACENTER.USER_DATA.enterParam.launchMatchId = matchId;
    // The screen gets the same kind of record as from a matchList jump: signUp with matchId 4
    // arrives as matchList with matchId 4 and matchZoneID 0.
    return toMatchList({ type: "matchList", matchId, matchZoneID });
  },
  matchList: toMatchList,
  activityList: (jumpData) => open(Hall.activity, { jumpData }),
  happySummer: () => open(Hall.happy_summer),
  shopping: ({ shopType = "" }) => {
    const store = named(STORES, shopType);
    store?.();
    return !!store;
  },
  exchange: ({ storeID = 0, deptID = 0 }) => {
    const isComplete = storeID > 0 && deptID > 0;
    // Not awaited: true means that the search has begun, and its outcome, a screen or a toast,
    // follows later.
    if (isComplete) toDressUp(deptID);
    return isComplete;
  },
  startGame: ({ playType = 0 }) => {
    // This may be a zone the player can't afford, since the poorest is offered when none suits. It
    // is undefined only when the play type has no zones.
    const zone = HallMgr.instance.getBestSuitZoneInfo(getRoomType({ playType }));
    if (zone) EventMgr.emit(Lobby.click_game_zone, zone);
    return !!zone;
  },
  springGift: () => {
    const { chargeActivityMenuList } = kl.DATACENTER.COMMON_DATA;
    if (isNoChargeFunction()) return say("敬请期待");
    // Only an empty list counts as bought. While the list is undefined the screen opens.
    return chargeActivityMenuList?.length === 0 ? say("您已经购买过了哦~") : open(Hall.duanwu, {});
  },
  kovVipZone: () => open(Hall.kov_vip_zone, {}),
  vipZone: () => open(Hall.VipInfoList, {}),
};

/**
 * Can stand below `JUMPS`, because it is read only when a shopping jump runs.
 */
const STORES: Partial<Record<string, () => void>> = {
  gold: () => kl.POPLAYER_MGR?.showGoldStore(),
  diamond: () => kl.POPLAYER_MGR?.showDiamondStore(),
  gift: () => kl.POPLAYER_MGR?.showGiftStore(),
};

function open<Entry extends ScreenEntry>(entry: Entry, ...args: OpenArgs<Entry>): boolean {
  kl.POPLAYER_MGR?.open(entry, ...args);
  return true;
}

/**
 * A toast counts as having led somewhere, so the jump isn't logged as unknown.
 */
function say(text: string): boolean {
  kl.POPLAYER_MGR?.showToast(text);
  return true;
}

/**
 * Has to be a hoisted function, because `JUMPS` refers to it while the module is still being
 * evaluated.
 */
function toMatchList(jump: JumpRecord): boolean {
  return open(Hall.im_zone, jump);
}

async function toDressUp(deptID: number) {
  const found = await findDressUp(deptID);
  if (found) open(Hall.exchange_dressup, found);
  else say("商品已下架，去看看别的吧");
}

/** Takes the player to the place that a record names. */
export class ModuleJump extends Component {
  override onEnable() {
    listen(this, { [Global.module_jump]: (jump) => this.handlerJump(jump) });
  }

  handlerJump(text: string): boolean {
    const jump = jsonStrToJsonObject(text);
    // A record without a type is looked up as "", which is no key of `JUMPS`, and falls through to
    // the log.
    const go = isJump(jump) && named(JUMPS, jump.type);
    if (go) return go(jump);
    console.info("tabo-h5 : 未配置跳转参数", text);
    return false;
  }
}
