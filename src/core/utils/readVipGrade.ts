import { kl } from "../kl";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";

const keyOfPlayer = () => `${StorageKeys.User.read_vip_grade}_${kl.DATACENTER.USER_DATA.userID}`;

/** The VIP grade of which the player has read the news, as far as this device knows. */
export const getReadVipGrade = () => LocalStorageMgr.getItem(keyOfPlayer());
export const saveReadVipGrade = (grade: number) => LocalStorageMgr.setItem(keyOfPlayer(), `${grade}`);
