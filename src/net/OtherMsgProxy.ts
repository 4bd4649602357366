/*
 * Asks the server for bonuses and files what it says about them. Requests go through
 * `otherBonusReq`, which adds the game, the place and the ad network. Answers come in by the
 * `answers` table, whose functions write to the records of the `DataCenter`; those records also
 * decide where a list belongs, so the current deal and date must be known before it arrives.
 */
import { EventDefs } from "../core/EventDefs";
import { type DataCenter, kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { calendar } from "../core/utils/dates";
import { type EAdAwardType, EAdResourceType, EBonusListType, EBonusReqType } from "../wire/bonuses";
import {
  type ReqOtherBonus,
  ReqOtherBonusSchema,
  type RspCldSignInConf,
  RspCldSignInConfSchema,
  RspMagicIssueNotifySchema,
  type RspOtherBonusList,
  RspOtherBonusListSchema,
} from "../wire/messages";
import { answer, type NewsOf } from "./answers";
import { type Fields, MessageProxy } from "./MessageProxy";

const { Other } = EventDefs;

/**
 * Each event goes with the message that sets it off and, where there is one, the function that
 * keeps its content. Those functions stand further down, which works because function declarations
 * are hoisted.
 */
const answers = {
  [Other.bonus_list]: answer(RspOtherBonusListSchema, keepBonusList),
  [Other.cld_signin_conf]: answer(RspCldSignInConfSchema, keepSignIn),
  [Other.magic_issue_notify]: answer(RspMagicIssueNotifySchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {}
}

/** Where a player asks for a bonus. */
const ESite = { eTable: 0, eElsewhere: 1 } as const;

/** Bonuses, grants and the sign-in calendar. */
export class OtherMsgProxy extends MessageProxy {
  constructor() {
    super();
    this.tell(answers);
  }

  /** What the parameters say depends on the type: a day, a VIP grade, a code. */
  otherBonusReq(reqType: EBonusReqType, details: Fields<ReqOtherBonus> = {}) {
    // The details come first, so they can't replace the type or the fields that are worked out
    // here.
    return this.send(ReqOtherBonusSchema, {
      ...details,
      reqType,
      gameId: kl.CONFIG.GAME_ID,
      site: kl.DATACENTER.GAME_DATA.gamePlayID > 0 ? ESite.eTable : ESite.eElsewhere,
      adSourceType: this.getAdResourceType(),
    });
  }

  hallVideoAdListReq() {
    return this.otherBonusReq(EBonusReqType.eHallVideoAdList);
  }

  videoAdAwardReq(award: EAdAwardType, details: Fields<ReqOtherBonus> = {}) {
    // Here the details come last, so a `param1` among them replaces the award.
    return this.otherBonusReq(EBonusReqType.eVideoAdAward, { param1: award, ...details });
  }

  /** Whose videos this build shows. */
  getAdResourceType(): EAdResourceType {
    const { CONFIG } = kl;
    if (!CONFIG.USE_VIDEO_AD) return EAdResourceType.eAdResourceType_Unknown;
    if (SystemMgr.isWechatGame) return EAdResourceType.eAdResourceType_WX;
    if (SystemMgr.isNativeHarmony) return EAdResourceType.eAdResourceType_HW;
    if (SystemMgr.isNativeIOS) return EAdResourceType.eAdResourceType_TX_RZGD;
    // The channel flags below count only in a native Android build.
    if (!SystemMgr.isNativeAndroid) return EAdResourceType.eAdResourceType_Unknown;
    if (CONFIG.isYSDK) return EAdResourceType.eAdResourceType_TX_LMVGD;
    if (CONFIG.isAndroidHuawei) return EAdResourceType.eAdResourceType_HW_AN;
    return CONFIG.isAndroidHonor
      ? EAdResourceType.eAdResourceType_RY
      : EAdResourceType.eAdResourceType_Unknown;
  }
}

/** Between a deal and the next, and on the way to a table, a list may also wait its turn. */
function keepBonusList(data: DataCenter, list: RspOtherBonusList) {
  const { COMMON_DATA, GAME_DATA, HALL_DATA, USER_DATA } = data;
  (GAME_DATA.gamePlayID > 0 ? GAME_DATA : HALL_DATA).saveVideoAdInfo(list);
  // This comes on top of the record above: the same list is then held in both.
  if (GAME_DATA.overData || HALL_DATA.clickZoneInfo) GAME_DATA.saveGamePopInfo(list);
  if (list.reqType !== EBonusListType.eSign) return;
  // Days count from 1, so Sunday, day 7, is `item[6]`. A list that is too short gives undefined,
  // and so false.
  const today = list.item[COMMON_DATA.weekDay - 1];
  USER_DATA.todayIsSignin = !!today && today.multiple > 0;
}

function keepSignIn({ COMMON_DATA, USER_DATA }: DataCenter, { myDailySignInDayNo }: RspCldSignInConf) {
  // Only ever sets the flag: a calendar without today doesn't take back what a weekly list has
  // said.
  if (myDailySignInDayNo.includes(calendar.dayOfMonth(COMMON_DATA.nowTime))) USER_DATA.todayIsSignin = true;
}
