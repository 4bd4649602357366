import { EGuandanPlayType } from "../../wire/table";
import type { Values } from "../../wire/values";

/** The play type of a zone or room, as the client's screens name it. */
export const ERoomType = {
  eInvalid: -1,
  eClassicRoom: EGuandanPlayType.eGdClassic,
  eNoShuffle: EGuandanPlayType.eGdAnyOne,
  eTuanTuan: EGuandanPlayType.eGdTurnRound,
  eBombMultiple: EGuandanPlayType.eBombMultiple,
  eBombSeq: EGuandanPlayType.eBombSeq,
} as const;
export type ERoomType = Values<typeof ERoomType>;

export const RoomTypeNameMap: Readonly<Record<number, string>> = {
  [ERoomType.eClassicRoom]: "经典",
  [ERoomType.eNoShuffle]: "不洗牌",
  [ERoomType.eTuanTuan]: "团团转",
  [ERoomType.eBombMultiple]: "炸弹翻倍",
  [ERoomType.eBombSeq]: "连炸",
};

/** The same play types as friends' rooms call them. */
export const InviteRoomNameMap: Readonly<Record<number, string>> = {
  ...RoomTypeNameMap,
  [ERoomType.eClassicRoom]: "经典玩法",
  [ERoomType.eNoShuffle]: "休闲玩法",
};

/** Where a duplicate room is shown: before its first deal, or when its master looks after it between two deals. */
export const EDuplicateRoomFrom = { eWaiting: 1, eMaster: 2 } as const;
