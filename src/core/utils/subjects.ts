import { kl } from "../kl";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { isText, parseJson, recordOf } from "./json";

/** A help or legal text holds for the app version that fetched it. */
const isCached = recordOf({ version: isText, text: isText });

const keyOf = (subjectId: number) => `${StorageKeys.Global.policy_subject_id}${subjectId}`;

/** Whether this version of the game has been asked about here before. */
export function isLocalVersion(): boolean {
  const { version: KEY } = StorageKeys.Global;
  const isKnown = LocalStorageMgr.getItem(KEY) === kl.CONFIG.GAME_VERSION;
  if (!isKnown) LocalStorageMgr.setItem(KEY, kl.CONFIG.GAME_VERSION);
  return isKnown;
}

/** Nothing when the text has to be fetched anew; what an older version left is dropped. */
export function getSubjectContent(subjectId: number): string | undefined {
  const key = keyOf(subjectId);
  const cached = parseJson(LocalStorageMgr.getItem(key), isCached, "getSubjectContent");
  if (cached?.version === kl.CONFIG.GAME_VERSION) return cached.text;
  LocalStorageMgr.removeItem(key);
  return undefined;
}

export function saveSubjectContent(subjectId: number, text: string): void {
  if (!text || text === "null") return;
  LocalStorageMgr.setItem(keyOf(subjectId), { version: kl.CONFIG.GAME_VERSION, text });
}
