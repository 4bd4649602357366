import { EMagicFid, EMagicType } from "../../wire/items";
import type { Values } from "../../wire/values";

/** The tabs of the item box. */
export const EGoodsBoxMenuType = { eGameBox: "gameBox", eDressBox: "dressBox" } as const;
export type EGoodsBoxMenuType = Values<typeof EGoodsBoxMenuType>;

/** Whether an item is worth something in the points store. */
export const isPoints = (fid?: number) => fid === EMagicFid.eFid_POINT || fid === EMagicFid.eFid_PIECE;

const DRESS_UPS: readonly (number | undefined)[] = [
  EMagicFid.eFid_Avatar_Frame,
  EMagicFid.eFid_Chat_Frame,
  EMagicFid.eFid_Card_Frame,
  EMagicFid.eFid_CLOCK,
];

export function isDressUp(item?: { magicType?: number; fid?: number }) {
  return item?.magicType === EMagicType.eDressUp || DRESS_UPS.includes(item?.fid);
}
