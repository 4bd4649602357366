/*
 * Keeps the letters a player has read in local storage, as one list of ids and one entry for each
 * letter. Both keys contain the user id, so accounts that share a device don't see each other's
 * mail. `getKeptMail` follows the list, so a letter whose id is not in it is never found.
 */
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { type Check, isNumber, isObject, isText, listOf, parseJson, recordOf } from "../core/utils/json";
import { putFirst, readList } from "../core/utils/readLists";
import { HOLDS_GOODS } from "../wire/mail";
import type { UserMsgInfo } from "../wire/messages";

const { readed_mail, readed_mail_list } = StorageKeys.Msgbox;

export const EMailStatus = { eNew: 1, eRead: 2, eTaken: 3 } as const;

/** A letter, and what the player has done with it. */
export interface MailInfo {
  status: number;
  msg: UserMsgInfo;
}

export const isTakeable = ({ status, msg }: MailInfo) =>
  status === EMailStatus.eNew &&
  msg.msgSubType === HOLDS_GOODS.msgSubType &&
  msg.refType === HOLDS_GOODS.refType;

/**
 * Checks just the id and the goods list; the other fields of a stored letter are taken as they
 * come.
 */
const isLetter: Check<UserMsgInfo> = (value): value is UserMsgInfo =>
  recordOf({ msgID: isText, magicList: listOf(isObject) })(value);
const isMailInfo = recordOf<MailInfo>({ status: isNumber, msg: isLetter });

const listKey = () => `${readed_mail_list}${kl.DATACENTER.USER_DATA.userID}`;
const mailKey = (id: number | string) => `${readed_mail}${kl.DATACENTER.USER_DATA.userID}_${id}`;
const keptIds = () => readList(listKey(), "read mail");

/** The letters that the player has read on this device, the last one first. The server has forgotten them. */
export function getKeptMail(): MailInfo[] {
  // A letter that is gone or malformed is left out and the rest still load; its id stays in the
  // list.
  return keptIds().flatMap((id) => parseJson(LocalStorageMgr.getItem(mailKey(id)), isMailInfo, "mail") ?? []);
}

export function keepMail(mail: MailInfo) {
  const { msgID } = mail.msg;
  // The letter is written before its id, so the list doesn't name a letter that is yet to be
  // stored.
  LocalStorageMgr.setItem(mailKey(msgID), mail);
  putFirst(listKey(), keptIds(), msgID);
}

export function dropMail({ msg: { msgID } }: MailInfo) {
  const others = keptIds().filter((id) => id !== msgID);
  // With the last letter gone the list's key goes too, instead of an empty list staying behind.
  if (others.length > 0) LocalStorageMgr.setItem(listKey(), others);
  else LocalStorageMgr.removeItem(listKey());
  LocalStorageMgr.removeItem(mailKey(msgID));
}
