import { kl } from "../kl";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";

type Zone = { zoneAdaptID: number };

const { today_reject_challenge: REJECTED, today_first_inroom: ENTERED } = StorageKeys.User;

/** Whether the player has declined this zone's challenge today. */
export const isRejectChallenge = (zone: Zone) => happenedToday(REJECTED, zone);
export const saveRejectChallenge = (zone: Zone) => markToday(REJECTED, zone);

/** Whether today's first entry into this zone is still to come. */
export const isFirstInRoomToday = (zone: Zone) => !happenedToday(ENTERED, zone);
export const saveFirstInRoomToday = (zone: Zone) => markToday(ENTERED, zone);

function happenedToday(key: string, zone: Zone): boolean {
  return LocalStorageMgr.getItem(`${key}:${zone.zoneAdaptID}`) === today();
}

function markToday(key: string, zone: Zone): void {
  LocalStorageMgr.setItem(`${key}:${zone.zoneAdaptID}`, today());
}

function today(): string {
  return kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
}
