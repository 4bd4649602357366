import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { isNumber, isText, listOf, parseJson } from "./json";

/** Ids are compared as they were stored: 7 and "7" are two. */
type Id = number | string;
const isIdList = listOf((id): id is Id => isNumber(id) || isText(id));

/** The ids of the activities that the player has opened, newest first. */
export function getReadedActivityIdList(): Id[] {
  return readList(StorageKeys.Activity.readed_list, "getReadedActivityIdList error=");
}

export function saveReadedActivityId(id: Id): Id[] {
  return putFirst(StorageKeys.Activity.readed_list, getReadedActivityIdList(), id);
}

/** The same for notices. */
export function getReadedNoticeList(): Id[] {
  return readList(StorageKeys.Msgbox.readed_notice_list, "getReadedNoticeList error=");
}

export function saveReadedNoticeMsgId(id: Id): Id[] {
  return putFirst(StorageKeys.Msgbox.readed_notice_list, getReadedNoticeList(), id);
}

export function readList(key: string, fault: string): Id[] {
  return parseJson(LocalStorageMgr.getItem(key), isIdList, fault) ?? [];
}

export function putFirst(key: string, list: Id[], id: Id): Id[] {
  if (list.includes(id)) return list;
  const longer = [id, ...list];
  LocalStorageMgr.setItem(key, longer);
  return longer;
}
