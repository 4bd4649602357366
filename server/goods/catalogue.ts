import { EMagicFid, EMagicType, IN_DAYS, OfflineTickets } from "../../src/wire/items";

interface Item {
  /** Names the item and its picture. */
  id: number;
  /** What can be done with it. Of things to wear there are many of a kind. */
  fid: number;
  type: number;
  name: string;
  about: string;
  /** How long it lasts; for ever without it. */
  days?: number;
  /** A drawing in `art/`; without one the item's picture shows its name. */
  art?: string;
}

const { eCommon, ePresent, eMaterial, eGameCash, ePACK, eDressUp } = EMagicType;

const goods: [fid: number, type: number, name: string, about: string, art?: string][] = [
  [EMagicFid.eFid_Gold, eGameCash, "金币", "进入金币场的凭证", "icons/coin"],
  [EMagicFid.eFid_Diamond, eGameCash, "钻石", "可在商城兑换金币和道具", "icons/diamond"],
  [EMagicFid.eFid_POINT, eGameCash, "积分", "可在积分商城兑换礼品", "goods/point"],
  [EMagicFid.eFid_PIECE, eGameCash, "碎片", "可在积分商城兑换礼品", "goods/piece"],

  [EMagicFid.eFid_Gd_Ticket, eCommon, "比赛门票", "报名比赛时使用", "icons/ticket"],
  [EMagicFid.eFid_Gd_Offline_Ticket, eCommon, "线下赛门票", "凭票参加线下赛", "sent/ticket-offline"],
  [
    EMagicFid.eFid_Gd_Offline_Ticket2,
    eCommon,
    "线下组队门票",
    "两人同行参加线下赛",
    "sent/ticket-offline-team",
  ],
  [EMagicFid.eFid_Gd_JPQ_CNT, eCommon, "记牌器", "每张可用一局", "icons/recorder"],
  [EMagicFid.eFid_Win_Dbl_Card, eCommon, "赢金翻倍卡", "开局时选用，赢得的金币翻倍", "icons/double-card"],
  [EMagicFid.eFid_Loss_Protection_Card, eCommon, "免输卡", "输局时自动使用，不扣金币", "goods/protect-card"],

  [EMagicFid.eFid_Gd_Flower, ePresent, "鲜花", "送给牌桌上的玩家", "goods/flower"],
  [EMagicFid.eFid_Gd_FlowerX10, ePresent, "鲜花x10", "一次送出十朵", "goods/flower-10"],
  [EMagicFid.eFid_Gd_Like, ePresent, "点赞", "送给牌桌上的玩家", "goods/like"],
  [EMagicFid.eFid_Gd_LikeX10, ePresent, "点赞x10", "连点十个赞", "goods/like-10"],
  [EMagicFid.eFid_Gd_Egg, ePresent, "鸡蛋", "扔向牌桌上的玩家", "goods/egg"],
  [EMagicFid.eFid_Gd_EggX10, ePresent, "鸡蛋x10", "一次扔出十个", "goods/egg-10"],
  [EMagicFid.eFid_Gd_Brick, ePresent, "砖头", "扔向牌桌上的玩家", "goods/brick"],
  [EMagicFid.eFid_Gd_BrickX10, ePresent, "砖头x10", "一次扔出十块", "goods/brick-10"],
  [EMagicFid.eFid_Gd_QCL, ePresent, "起床啦", "VIP专属，叫醒牌桌上的玩家", "props/cock"],

  [EMagicFid.eFid_SJT, ePACK, "马年三件套", "马年头像框、气泡和闹钟", "dress/frame-horse"],
];

/** More of them make the one that is there last longer. */
const timed: [fid: number, days: number, name: string, about: string, art: string][] = [
  [EMagicFid.eFid_AD_Card, 7, "免广告卡", "有效期内不看视频直接领取奖励", "goods/ad-free-card"],
  [EMagicFid.eFid_Gd_JPQ_DUR, 1, "限时记牌器", "有效期内每局可用", "goods/recorder-days"],
  [EMagicFid.eFid_MONTH_Card, 30, "月卡", "有效期内每天领取奖励", "icons/month-card"],
  [EMagicFid.eFid_YEAR_Card, 365, "年卡", "有效期内每天领取奖励", "goods/year-card"],
];

/** They are sent to an address. */
const realGoods: [id: number, name: string, about: string, art: string][] = [
  [5001, "50元话费券", "充入您填写的手机号。", "sent/phone-card"],
  [5002, "掼蛋专用扑克", "两副装，加厚黑芯纸，耐磨防水。\n牌角印有大字点数，长辈也能看清。", "goods/deck"],
  [5003, "保温杯", "316不锈钢内胆，500毫升，牌局再长茶也不凉。", "sent/cup"],
  [5004, "晴雨伞", "三折轻便，遮阳挡雨，放进包里就走。", "sent/umbrella"],
  [5005, "帆布双肩包", "结实耐用，装得下两副牌和一整个下午。", "icons/bag"],
  [5006, "淮扬点心礼盒", "茶馓、麻糕、桂花糖，边打边吃。", "goods/pack-3"],
];

/** Their ids are those of the pictures in `dressUp.ts`. */
const clothes: [id: number, fid: number, name: string, days?: number][] = [
  [1001, EMagicFid.eFid_Avatar_Frame, "鎏金头像框"],
  [2001, EMagicFid.eFid_Chat_Frame, "云纹气泡"],
  [3001, EMagicFid.eFid_Card_Frame, "花笺牌面"],
  [4001, EMagicFid.eFid_CLOCK, "青玉闹钟"],
  [1002, EMagicFid.eFid_Avatar_Frame, "星夜头像框"],
  [2002, EMagicFid.eFid_Chat_Frame, "星夜气泡"],
  [3002, EMagicFid.eFid_Card_Frame, "星夜牌面"],
  [4002, EMagicFid.eFid_CLOCK, "星夜闹钟"],
  [1003, EMagicFid.eFid_Avatar_Frame, "寒梅头像框"],
  [1004, EMagicFid.eFid_Avatar_Frame, "幽兰头像框"],
  [1005, EMagicFid.eFid_Avatar_Frame, "翠竹头像框"],
  [1006, EMagicFid.eFid_Avatar_Frame, "金菊头像框"],
  [1007, EMagicFid.eFid_Avatar_Frame, "马年头像框"],
  [2007, EMagicFid.eFid_Chat_Frame, "马年气泡"],
  [4007, EMagicFid.eFid_CLOCK, "马年闹钟"],
  [1030, EMagicFid.eFid_Avatar_Frame, "月卡高级头像框", 30],
  [2030, EMagicFid.eFid_Chat_Frame, "月卡高级气泡框", 30],
  [3030, EMagicFid.eFid_Card_Frame, "月卡高级扑克牌", 30],
  [4030, EMagicFid.eFid_CLOCK, "月卡高级闹钟", 30],
];

export const items: Item[] = [
  ...goods.map(([fid, type, name, about, art]) => ({ id: fid, fid, type, name, about, art })),
  ...timed.map(([fid, days, name, about, art]) => ({
    ...{ id: fid, fid, type: eCommon, name, about, art, days },
  })),
  ...clothes.map(([id, fid, name, days]) => ({
    ...{ id, fid, type: eDressUp, name, about: "可在背包中换装", days },
  })),
  ...realGoods.map(([id, name, about, art]) => ({
    ...{ id, fid: EMagicFid.eFid_Obj, type: eMaterial, name, about, art },
  })),
];

const byId = new Map(items.map((item) => [item.id, item]));

export const findItem = (id: number) => byId.get(id);

/** What players fill in a form for, since it comes from outside the game: each of it is used by itself. */
export const isReal = (id: number) => OfflineTickets.has(id) || findItem(id)?.type === eMaterial;

/** An item as the messages tell of it. */
export function itemInfo(id: number) {
  const item = byId.get(id);
  if (!item) throw new Error(`There is no item ${id}`);
  return {
    magicID: id,
    fid: item.fid,
    magicType: item.type,
    magicName: item.name,
    magicDesc: item.about,
    expire: item.days ?? 0,
    expireType: item.days ? IN_DAYS : 0,
  };
}

/** So many of an item, as the messages tell of them. */
export interface Amount {
  magicInfo: ReturnType<typeof itemInfo>;
  count: number;
}

export const amountOf = (id: number, count: number): Amount => ({ magicInfo: itemInfo(id), count });
export const gold = (count: number) => amountOf(EMagicFid.eFid_Gold, count);
export const diamonds = (count: number) => amountOf(EMagicFid.eFid_Diamond, count);
export const points = (count: number) => amountOf(EMagicFid.eFid_POINT, count);
export const pieces = (count: number) => amountOf(EMagicFid.eFid_PIECE, count);
export const tickets = (count: number) => amountOf(EMagicFid.eFid_Gd_Ticket, count);
export const recorders = (count: number) => amountOf(EMagicFid.eFid_Gd_JPQ_CNT, count);
export const doubleCards = (count: number) => amountOf(EMagicFid.eFid_Win_Dbl_Card, count);
export const protectCards = (count: number) => amountOf(EMagicFid.eFid_Loss_Protection_Card, count);
/** Ten at a time. */
export const flowers = (count: number) => amountOf(EMagicFid.eFid_Gd_FlowerX10, count);

/** The same as lists of awards tell of it. */
export const bonusItem = ({ magicInfo, count }: Amount) => ({
  fId: magicInfo.fid,
  magicId: magicInfo.magicID,
  magicType: magicInfo.magicType,
  magicData: count,
  name: magicInfo.magicName,
});

/** The price of a gift. */
export const free = gold(0);
