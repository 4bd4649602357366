import { EPlayerPos } from "../../cards/GameEnums";
import { EHeadId } from "../../wire/accounts";

/** Whose head to show, and how. */
export interface HeadInfo {
  userId?: number | string;
  iconId?: number;
  headFrameId?: number;
  /** When the player last changed his picture. */
  updateTime?: number;
  headurl?: string;
  isCircle?: boolean;
  /** Hides the player's own picture. */
  isAnonymous?: boolean;
  isOwner?: boolean;
  /** The player's new picture waits for its review. */
  isChecking?: boolean;
  isRoomRobot?: boolean;
  playerPos?: number;
  /** Chooses one of the drawn heads. */
  randomIconNum?: number;
  /** Tries something on, and so doesn't follow what the player wears. */
  isShowInBag?: boolean;
  nickname?: string;
}

export type ShownHead = Readonly<ReturnType<typeof toShownHead>>;

/** All that decides how a head looks; two that are equal look the same. */
export function toShownHead(info: HeadInfo) {
  return {
    userId: Number(info.userId) || 0,
    iconId: info.iconId || EHeadId.eNone,
    headFrameId: info.headFrameId ?? 0,
    updateTime: info.updateTime ?? 0,
    headurl: info.headurl ?? "",
    isCircle: !!info.isCircle,
    isAnonymous: !!info.isAnonymous,
    isOwner: !!info.isOwner,
    isChecking: !!info.isChecking,
    isRoomRobot: !!info.isRoomRobot,
    playerPos: info.playerPos || EPlayerPos.eNoSeatPlayer,
    randomIconNum: info.randomIconNum ?? 0,
    isShowInBag: !!info.isShowInBag,
  };
}

export function hasOwnPicture({ iconId, headurl }: ShownHead) {
  return (iconId !== EHeadId.eNone && iconId !== EHeadId.eElsewhere) || /^https?:\/\//.test(headurl);
}
