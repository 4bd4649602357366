import { EMagicFid, EMagicType } from "../../wire/enums";
import type { Values } from "../../wire/heads";

/** What an item does, whatever its own id. */
export const EAllFid = {
  eInvalid: 0,
  eZent: 10010996,
  eDiamondWX: 20011001,
  eDiamond: 20010990,
  eRecordCard: 10011107,
  eSpillMoney: 10012311,
  eFlower: 10012312,
  eScoreClean: 10011201,
  eStone: 10012309,
  eShoe: 10012310,
  ePrizeDrawTicket: 10020801,
  eCommonPackage: 20020002,
  ePerspective: 10011116,
  eRecordCardDay: 10011701,
  eGoodCards: 10011118,
  eLookBottomCards: 10011119,
  eSuperDouble: 10012304,
  eMaterialPrize: 20020001,
  eActivityScore: 20010211,
  eAloneLookBottomcards: 10011130,
  eAloneExchangeCards: 10011132,
  eAloneStrength: 10011113,
  eAloneSuperboom: 10011133,
  eAloneXrey: 10011131,
  eAloneClearScore: 10013201,
  eAloneRememberCard: 10011115,
  eBankruptPackage: 20020027,
  eBankruptGoodCard: 10011120,
  eWxRedPacketPatch: 20020114,
  eWxRedPacket: 20020115,
  eHfTaskRedPacket: 20020116,
  eHuafei: 20020101,
  eHuafeiPacket: 20020102,
} as const;
export type EAllFid = Values<typeof EAllFid>;

/** Kinds of exchange lists. */
export const EExchangeType = {
  eQueryLog: 18,
  eDiamondWX: 27,
  eProp: 29,
  eZent: 36,
  eZentShortcut: 28,
  eGameProp: 35,
  eRedPacket: 40,
  eHbTicketCash: 41,
  eHbTicketReal: 42,
  eHbTicketProp: 43,
  eNewUserHF: 44,
  eVelCharge: 45,
} as const;
export type EExchangeType = Values<typeof EExchangeType>;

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
