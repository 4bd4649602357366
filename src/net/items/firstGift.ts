import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { type Check, isNumber, isObject, listOf, parseJson, recordOf } from "../../core/utils/json";
import { EMagicFid } from "../../wire/items";
import type { RegisterAward } from "../records/UserData";
import { fidOf } from "./notice";

const isGift: Check<RegisterAward> = (value): value is RegisterAward =>
  recordOf({ magics: listOf(isObject), msg: isObject, times: isNumber })(value);

const keyOfPlayer = () => `${StorageKeys.User.register_award}_${kl.DATACENTER.USER_DATA.userID}`;

/** The server tells a new player of his gift only once. From then on it waits for him, also while the game is closed. */
export function keepFirstGift(gift: RegisterAward) {
  LocalStorageMgr.setItem(keyOfPlayer(), gift);
  awaitGift(gift);
}

/** Who has logged in may still have his to come. */
export function findFirstGift() {
  awaitGift(parseJson(LocalStorageMgr.getItem(keyOfPlayer()), isGift, "first gift"));
}

/** Its gold begins to rain. */
export function openFirstGift() {
  LocalStorageMgr.removeItem(keyOfPlayer());
  kl.DATACENTER.USER_DATA.registerAward = undefined;
}

function awaitGift(gift: RegisterAward | undefined) {
  kl.DATACENTER.USER_DATA.registerAward = gift;
  const gold = gift?.magics.find((item) => fidOf(item) === EMagicFid.eFid_Gold);
  leaveToRain(gold?.count ?? 0);
}

/** Counters don't show so much of the player's gold yet. */
export function leaveToRain(gold: number) {
  const { USER_DATA } = kl.DATACENTER;
  USER_DATA.registerGold = gold;
  EventMgr.emit(EventDefs.User.update_gold, USER_DATA.gold);
}
