import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";

const KEY = StorageKeys.User.login_date;

/** 2 on the first start of an installation, 3 on the first of a day, else 0. Notes that today's has been. */
export function firstLoginFlag(): number {
  const { GAME_VERSION } = kl.CONFIG;
  const today = kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
  const [version, date] = LocalStorageMgr.getItem(KEY, "").split("_");
  LocalStorageMgr.setItem(KEY, `${GAME_VERSION}_${today}`);
  if (date === undefined) return 2;
  return version === GAME_VERSION && date !== today ? 3 : 0;
}
