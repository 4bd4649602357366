/*
 * Holds the data behind the activity centre: what codes and invitations bring, and the entries
 * that are shown. An entry's `activityID` has to be unique in the list, and three of the ids are
 * constants that other code can share. Where `extParas` is present it is a JSON string, whose
 * `type` says where the button leads.
 */
import { EActivityType } from "../../src/wire/activities";
import { EMagicFid } from "../../src/wire/items";
import { EStoreType } from "../../src/wire/shop";
import { EGuandanPlayType } from "../../src/wire/table";
import { amountOf, gold } from "../goods/catalogue";
import { DAILY, PURCHASES } from "../lottery/content";

const { eActivityType_Code, eActivityType_HGYX, eActivityType_Share, eActivityType_Text } = EActivityType;

/**
 * The tags are part of the string and go out as markup. What parts name and text is a full-width
 * space.
 */
const step = (name: string, text: string) => `<color=#C4301F><b>${name}</b></color>　${text}`;

/**
 * This is the activity's id, not a number of invitations: 5 fits between the 4 and the 6 in the
 * list below. How many friends are wanted is FRIENDS.
 */
export const INVITES = 5;
/** For so many friends there is something on top of what each brings. */
export const FRIENDS = 8;
/**
 * Paid to the inviter when a friend has finished a deal, for 8 friends at most, which makes 8 ×
 * 1000 = 8000 gold. The invitation message also takes its subject from this amount's count and
 * name.
 */
export const forEachFriend = gold(1000);
/**
 * Paid once, when the player claims it with 8 friends on his list. Together with the single
 * rewards that makes 58,000 gold.
 */
export const forAllFriends = gold(50_000);

/** What codes bring that players find elsewhere. */
export const codes = new Map([["GUANDAN2027", [gold(8888), amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 3)]]]);

/** What the activity centre shows, each with its text and where its button leads. */
export const activities = [
  {
    activityInfo: { activityID: 1, activityType: eActivityType_Text, name: "新手指南" },
    content: [
      step("第一步", "点击“快速开始”，系统会为您选择合适的房间。"),
      step("第二步", "轮到您出牌时点“提示”，看看能出哪些牌。"),
      step("第三步", "和对家配合，先出完牌的一方升级。"),
    ].join("\n"),
    extParas: JSON.stringify({ type: "gameZoneList", playType: EGuandanPlayType.eGdClassic }),
  },
  {
    activityInfo: { activityID: 2, activityType: eActivityType_Text, name: "每晚冠军赛" },
    bgImageFile: "champions",
    extParas: JSON.stringify({ type: "matchList", matchType: "IMPrizeMatchList" }),
  },
  {
    activityInfo: { activityID: 3, activityType: eActivityType_Text, name: "马年三件套" },
    content: "1000金币换一身新装：马年头像框、气泡和闹钟。",
    extParas: JSON.stringify({ type: "exchange", storeID: EStoreType.eST_Point, deptID: 300 }),
  },
  {
    activityInfo: { activityID: 4, activityType: eActivityType_Text, name: "欢乐盛夏" },
    content: "完成每日任务，赢取抽奖次数，积分、话费、保温杯等你来抽。",
    extParas: JSON.stringify({ type: "happySummer" }),
  },
  { activityInfo: { activityID: INVITES, activityType: eActivityType_Share, name: "邀请有礼" } },
  { activityInfo: { activityID: 6, activityType: eActivityType_Code, name: "兑换码" } },
  // The lottery itself has a screen of its own.
  { activityInfo: { activityID: DAILY, activityType: eActivityType_HGYX, name: "欢乐盛夏" } },
  { activityInfo: { activityID: PURCHASES, activityType: eActivityType_HGYX, name: "欢乐盛夏" } },
];
