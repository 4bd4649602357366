import type { Sprite } from "../../engine";
import { EHeadId } from "../../wire/accounts";
import { kl } from "../kl";
import { NetAddress } from "../NetAddress";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { StorageKeys } from "../storage/StorageKeys";
import { request } from "./http";
import { loadRemoteSpriteWithUrl } from "./pictures";

const { avatar_version: VERSION, icon_checking_status: REVIEW } = StorageKeys.User;
/** A new head picture is with the reviewers, or has been. */
export const EHeadReview = { eRuns: "1", eDone: "2" } as const;

const SPECIAL: readonly number[] = Object.values(EHeadId);

/** The head picture last found for each player. */
export const userHeaderUrl = new Map<number, string>();

/** Whose head a sprite is to show; an address that is found too late for it is only kept. */
const shown = new WeakMap<Sprite, number>();

interface Head {
  /** An `EHeadId`, or the number of a built-in picture. */
  headId?: number;
  sex?: number;
  updateTime?: number;
  url?: string;
}

/** Shows a player's head; without any the sprite keeps what it shows. */
export async function updateUserHeadImg(
  sprite: Sprite,
  userId: number,
  { headId = EHeadId.eNone, sex = 0, updateTime = 0, url = "" }: Head = {},
): Promise<void> {
  shown.set(sprite, userId);
  const known = headAddress(userId, headId, url);
  if (known) {
    userHeaderUrl.set(userId, known);
    await loadRemoteSpriteWithUrl(sprite, versioned(known, userId, updateTime), "contain");
  } else if (headId !== EHeadId.eNone) {
    const [status, found] = await request(kl.WAP_TOOLS.getHeadImgUrlNew(userId, sex));
    if (status !== 200) return;
    userHeaderUrl.set(userId, found);
    if (shown.get(sprite) === userId) await loadRemoteSpriteWithUrl(sprite, found, "contain");
  }
}

function headAddress(userId: number, headId: number, url: string): string | undefined {
  const isBuiltIn = headId > 0 && !SPECIAL.includes(headId);
  if (isBuiltIn) return NetAddress.instance.getRobotHeadAddress(headId);
  if (headId === EHeadId.eOwn) return NetAddress.instance.getUsertHeadAddress(userId);
  return url.startsWith("http") ? url : userHeaderUrl.get(userId);
}

/** A changed picture gets a new address, so that no cache on the way serves the old one. */
function versioned(url: string, userId: number, updateTime: number): string {
  const isMine = kl.DATACENTER.USER_DATA.isMyUserId(userId);
  const version = isMine ? `v=${ownVersion()}&` : "";
  return `${url}${url.includes("?") ? "&" : "?"}${version}updateTime=${updateTime}`;
}

/** A picture that has passed its review is the next version. */
function ownVersion(): number {
  if (LocalStorageMgr.getItem(REVIEW) !== EHeadReview.eDone) return getAvatarVersion();
  LocalStorageMgr.removeItem(REVIEW);
  return incrementAvatarVersion();
}

export function getAvatarVersion(): number {
  const version = Number.parseInt(LocalStorageMgr.getItem(VERSION, ""), 10);
  if (version > 0) return version;
  LocalStorageMgr.setItem(VERSION, 1);
  return 1;
}

export function incrementAvatarVersion(): number {
  const version = getAvatarVersion() + 1;
  LocalStorageMgr.setItem(VERSION, version);
  return version;
}
