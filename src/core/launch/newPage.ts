import { scenes } from "../../engine";
import { platform } from "../../platform";
import { kl } from "../kl";
import { DUDAV } from "../phone/DUDAV";
import type { PopupOptions } from "../Screens";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { EPopNodeName } from "../TypeDefs";
import { isNumber, isObject, isText, listOf, optional, parseJson, recordOf } from "../utils/json";

const KEY = StorageKeys.Global.new_page;

/** What is missing again so soon doesn't come with a new page. */
const AGAIN_MS = 3_600_000;
/** So long the player waits for what he wanted to see. */
const WAITING_MS = 60_000;

/** A page that has begun anew, for code that the one before it couldn't have. */
interface NewPage {
  at: number;
  /** All that were missing lately. */
  files: string[];
  screen?: Pick<PopupOptions, "path" | "uiData">;
}

const isNewPage = recordOf<NewPage>({
  at: isNumber,
  files: listOf(isText),
  screen: optional(recordOf({ path: isText })),
});

/** Begins the page anew when it has lost some of its code: once for each file, and not in the middle of something. */
export function renewForCode() {
  platform.watchCode?.((file) => {
    const files = lastPage(AGAIN_MS)?.files ?? [];
    if (isBusy() || files.includes(file)) return;
    const at = kl.DATACENTER.COMMON_DATA.nowTime;
    const page: NewPage = { at, files: [...files, file], screen: missedScreen() };
    // A page that knew nothing of this one could begin anew for ever.
    if (LocalStorageMgr.setItem(KEY, page)) DUDAV.restartApp();
  });
}

/** Gives, once, the screen that the player wanted to see when the page began anew. */
export function takeMissedScreen() {
  const page = lastPage(WAITING_MS);
  if (!page?.screen) return undefined;
  const { screen, ...rest } = page;
  LocalStorageMgr.setItem(KEY, rest);
  return screen;
}

function lastPage(withinMs: number): NewPage | undefined {
  const page = parseJson(LocalStorageMgr.getItem(KEY), isNewPage, KEY);
  return page && kl.DATACENTER.COMMON_DATA.nowTime - page.at < withinMs ? page : undefined;
}

/** A deal goes on, the player's own or one that he watches, or he is about to pay. */
function isBusy(): boolean {
  const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
  const isPlaying = scenes.current === "GameScene" && GAME_DATA.startData?.isOver === false;
  const isWatching = !!kl.POPLAYER_MGR?.findPopNodeByName(EPopNodeName.WatchUI);
  return isPlaying || isWatching || COMMON_DATA.purchases.some(({ step }) => step !== "paid");
}

/** Only the hall can open it again, and only with what can be written down. */
function missedScreen(): NewPage["screen"] {
  const missed = scenes.current === "HallScene" ? kl.POPLAYER_MGR?.missed : undefined;
  const values = isObject(missed?.uiData) ? Object.values(missed.uiData) : [missed?.uiData];
  return values.some((value) => typeof value === "object" || typeof value === "function")
    ? undefined
    : missed;
}
