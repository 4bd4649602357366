/**
 * Values that travel as plain numbers inside messages. They are agreed with the server: never renumber them,
 * and keep the names as they are, odd spellings included.
 */
import type { Values } from "./heads";

/** Where an account comes from. */
export const EAccountType = {
  eUnkownAccountType: 0,
  eMobile: 1,
  eWeChat: 2,
  eQQ: 3,
  eGuest: 4,
  eGoogle: 5,
  eWxMiniPrograms: 6,
  eFacebook: 7,
  eMobileSDK: 8,
  eOBGame: 9,
  eYSDKGame: 10,
  eApple: 11,
  eHuaWei: 12,
  eHuaWeiAZ: 13,
  eRYSDK: 14,
} as const;
/**
 * The type can share the table's name because types and values have separate name spaces. `as
 * const` keeps the literal numbers; without it the members would widen to `number`, and the type
 * could no longer refuse a number that the table lacks.
 */
export type EAccountType = Values<typeof EAccountType>;

/** How the game came to the player. */
export const ERegisterType = {
  eUnkownRegisterType: 0,
  eWap: 1,
  eDownload: 7,
  ePreInstall: 8,
} as const;
/**
 * The numbers jump from 1 to 7, so a member's place in the table is not its number.
 */
export type ERegisterType = Values<typeof ERegisterType>;

/** Who vouches for the player at login. */
export const ELoginType = {
  eAccount: 0,
  eWeiChat: 1,
  eDouYing: 2,
  eOrbel: 3,
  eYSDK: 4,
  eWXSDK: 5,
  eAppleLT: 6,
  eHuaweiLT: 7,
  eHuaweiAZLT: 8,
  eRYSDKLT: 9,
} as const;
/**
 * `eAccount` is 0, so 0 is a real choice here and a truth test would take it for a missing one.
 * The numbers are not those of `EAccountType`: `eWeiChat` is 1 here, `eWeChat` is 2 there.
 */
export type ELoginType = Values<typeof ELoginType>;

/** The road that a payment takes. */
export const EChargeType = {
  eUnkownChargeType: 0,
  eAliPayCharge: 1,
  eWeChatCharge: 2,
  eGoogleCharge: 3,
  eOrbelCharge: 5,
  eAppleStoreCharge: 6,
  eYSDKCharge: 7,
  eHWCharge: 8,
  eHWAZCharge: 9,
  eRYSDKCharge: 10,
  eWeChatSDKCharge: 11,
} as const;
/**
 * 4 has no member. `eWeChatCharge` (2) and `eWeChatSDKCharge` (11) are separate roads: a branch
 * for one does not cover the other.
 */
export type EChargeType = Values<typeof EChargeType>;

/** Why the server gave items. */
export const EMagicIssueType = {
  eUnkownMIT: 0,
  eSignMIT: 1002,
  eShareMIT: 1003,
  eFavoriteMIT: 1004,
  eAdLobby: 1005,
  eNewUserMIT: 1007,
  eVisitModuleFirstMIT: 1008,
  /** What the wheel brings after a video. */
  eWheelAdMIT: 1009,
  eBrokenMIT: 1101,
  eAdLackMoney: 1102,
  eAdPlayLose: 1103,
  eAdPlayWin: 1104,
  edAdGameLoseAd: 1105,
  edAdLackMoneyAd: 1106,
  eLackMoneyMIT: 1107,
  eLackMoney2MIT: 1108,
  eWinMoneyAdMIT: 1109,
  eWinMoneyMIT: 1110,
  eCWLBMoneyMIT: 1111,
  eMonthCardMIT: 1112,
  eWinTJJJXAdMIT: 1113,
  eLoseJLJAdMIT: 1114,
  eGradeUpMIT: 1201,
  eGradeCompensateMIT: 1202,
  eInstMatchMIT: 2001,
  eJkjdMatchRoundMIT: 2004,
  eActivityMIT: 2101,
  eTaskMIT: 2102,
  ePlayTaskMIT: 2103,
  eTaskLotteryMIT: 2104,
  eAdvertMIT: 2132,
  eVelGameIT: 2184,
  ePlayADFail: 2192,
  eQQCollection: 2193,
} as const;
/**
 * Compare with members, not with a range of numbers: between 1101 and 1114 stand `eAdLackMoney`
 * (1102) and `eMonthCardMIT` (1112) alike.
 */
export type EMagicIssueType = Values<typeof EMagicIssueType>;

/** What an item is, whatever its picture and price. */
export const EMagicFid = {
  eFid_Unknown: 0,
  eFid_Gd_Ticket: 10170001,
  eFid_Gd_Online_Ticket: 10170002,
  eFid_Loss_Protection_Card: 10170003,
  eFid_PLAY_ANYWAY_Card: 10170004,
  eFid_MONTH_Card: 10170009,
  eFid_AD_Card: 10170010,
  eFid_Win_Dbl_Card: 10170011,
  eFid_YEAR_Card: 10170012,
  eFid_Diamond: 20020001,
  eFid_Gold: 20020002,
  eFid_RMB: 20030001,
  eFid_POINT: 20030004,
  eFid_PIECE: 20030005,
  eFid_Gd_Offline_Ticket: 10170005,
  eFid_Gd_Offline_Ticket2: 10170006,
  eFid_Gd_SL_Ticket: 10170007,
  eFid_Gd_SL_Ticket2: 10170008,
  eFid_Gd_JPQ_DUR: 10171001,
  eFid_Gd_JPQ_CNT: 10171002,
  eFid_Gd_Flower: 10171003,
  eFid_Gd_Like: 10171004,
  eFid_Gd_Egg: 10171005,
  eFid_Gd_Brick: 10171006,
  eFid_Gd_FlowerX10: 10171007,
  eFid_Gd_LikeX10: 10171008,
  eFid_Gd_EggX10: 10171009,
  eFid_Gd_BrickX10: 10171010,
  eFid_Gd_QCL: 10171011,
  eFid_Obj: 20040001,
  eFid_ECard1: 20040002,
  eFid_ECard2: 20040003,
  eFid_ECard3: 20040004,
  eFid_Avatar_Frame: 20010001,
  eFid_Chat_Frame: 20010002,
  eFid_Card_Frame: 20010003,
  eFid_SJT: 20010004,
  eFid_CLOCK: 20010005,
  eFid_Solar_Term_LC: 20031002,
  eFid_Solar_Term_CF: 20031003,
  eFid_Solar_Term_QM: 20031004,
  eFid_Solar_Term_GY: 20031005,
} as const;
/**
 * The table is not in ascending order: 10170005 comes after 20030005. Each X10 member has a number
 * of its own, four above its single one: `eFid_Gd_Flower` is 10171003, `eFid_Gd_FlowerX10` is
 * 10171007. Code that looks for one does not find the other.
 */
export type EMagicFid = Values<typeof EMagicFid>;

/** How an item is used; a pack is shown by what it holds. */
export const EMagicType = {
  eMagicTypeUNKNOWN: 0,
  eCommon: 1,
  ePresent: 2,
  eMaterial: 5,
  eGameCash: 8,
  ePACK: 9,
  eDressUp: 10,
} as const;
export type EMagicType = Values<typeof EMagicType>;

/** The stores: items, tickets, gold, points. */
export const EStoreType = {
  eStoreType_Unknown: 0,
  eST_Magic: 1001,
  eST_Ticket: 1002,
  eST_Gold: 2001,
  eST_Point: 3001,
} as const;
/**
 * Some numbers also occur in `EBankID`: 1001 is `eST_Magic` here and `eBankDiamond` there, 1002 is
 * `eST_Ticket` here and `eBankGold` there. A bare number does not tell which table it belongs to.
 */
export type EStoreType = Values<typeof EStoreType>;

/** What a player's head id stands for; all others are numbers of pictures that everybody can choose. */
export const EHeadId = {
  /** No picture. */
  eNone: 11,
  /** The player's own picture, which the resource server keeps. */
  eOwn: 101,
  /** A picture whose address comes with it, or is asked for. */
  eElsewhere: 102,
} as const;

/** How a purchase in a store ended. */
export const EBuyResult = { eDone: 1, eTooLittle: 2, eDailyLimit: 3, eTooOften: 4, eSoldOut: 5 } as const;
/**
 * Success is 1 and the failures are 2 to 5, so a truth test would let failures pass as well.
 * Compare with `eDone`.
 */
export type EBuyResult = Values<typeof EBuyResult>;

/** What is paid with or bought. */
export const EBankID = {
  eUnkownBank: 0,
  eIgnoreBank: -1,
  eBankDiamond: 1001,
  eBankGold: 1002,
} as const;
/**
 * `eIgnoreBank` is below zero. `findFault` lets -1 pass only in a field that is an int32 or has
 * the `signed` option; in others the least number is 0 or 1, and the message would be reported as
 * faulty.
 */
export type EBankID = Values<typeof EBankID>;

/** The ways to play; 0 asks for all. */
export const EGuandanPlayType = {
  eGdUnkown: 0,
  eGdClassic: 1,
  eGdAnyOne: 2,
  eGdTurnRound: 3,
  eBombMultiple: 4,
  eBombSeq: 5,
} as const;
export type EGuandanPlayType = Values<typeof EGuandanPlayType>;

/** What a zone plays for. */
export const EGameWinType = {
  eUnkownWT: 0,
  eNormal: 1,
  eGold: 2,
} as const;
export type EGameWinType = Values<typeof EGameWinType>;

/**
 * Unknown is 0, so a number left at its default reads as unknown and not as one of the two others.
 */
export const EGender = {
  eUnkownGender: 0,
  eMale: 1,
  eFemale: 2,
} as const;
export type EGender = Values<typeof EGender>;

export const EActivityType = {
  eActivityType_Unknown: 0,
  eActivityType_Text: 101,
  eActivityType_Share: 102,
  eActivityType_QWKF: 103,
  eActivityType_MRBL: 104,
  eActivityType_MRDJRW: 105,
  eActivityType_HGYX: 106,
  eActivityType_Code: 107,
} as const;
export type EActivityType = Values<typeof EActivityType>;

/**
 * Apart from 0, each number is one of `EActivityType` times 1000, plus a count from 1: 104003 is
 * 104 * 1000 + 3, and 104 is `eActivityType_MRBL`. A new member has to avoid the numbers already
 * taken within its thousand.
 */
export const ETaskType = {
  eTaskType_Unknown: 0,
  eTaskType_Text: 102001,
  eTaskType_Timer_Login: 104001,
  eTaskType_Play_Count: 104002,
  eTaskType_Rank1_Count: 104003,
  eTaskType_DWin_Count: 104004,
  eTaskType_Win_Count: 105001,
} as const;
export type ETaskType = Values<typeof ETaskType>;

/** The kind of an ad: interstitial, banner, video, award. */
export const EAdvertType = {
  eUnkownADT: 0,
  eChapinADT: 1,
  eBannerADT: 2,
  eShipinADT: 3,
  eAwardZentADT: 9,
  eAwardAllADT: 10,
} as const;
export type EAdvertType = Values<typeof EAdvertType>;

/** Whose ads a build shows. */
export const EAdResourceType = {
  eAdResourceType_Unknown: 0,
  eAdResourceType_WX: 1001001,
  eAdResourceType_TX_RZGD: 1002001,
  eAdResourceType_TX_LMVGD: 1002002,
  eAdResourceType_HW: 1003001,
  eAdResourceType_HW_AN: 1003002,
  eAdResourceType_CSJ: 1004001,
  eAdResourceType_Google: 1005001,
  eAdResourceType_RY: 1006001,
} as const;
/**
 * One prefix can have several numbers, as TX has 1002001 and 1002002, so a comparison with a
 * single member does not cover them all.
 */
export type EAdResourceType = Values<typeof EAdResourceType>;

/** Pop-ups that the server lists for a moment such as login. */
export const EPopUpId = {
  ePopUp_Unknown: 0,
  ePopUp_LZ_Propaganda: 101,
  ePopUp_Solar_Term_Charge: 201,
  ePopUp_Welfare_TL: 202,
  ePopUp_MYCard_Sale: 301,
  ePopUp_Vip_Propaganda: 302,
  ePopUp_First_Charge: 401,
  ePopUp_Limit_Charge: 402,
  ePopUp_Daily_Sup_Charge: 403,
  ePopUp_God_Sup_Charge: 404,
  ePopUp_Daily_Sup2_Charge: 405,
  ePopUp_God_Sup2_Charge: 406,
  ePopUp_Daily_Start_Money: 501,
  ePopUp_New_Version: 601,
  ePopUp_Notice: 701,
} as const;
export type EPopUpId = Values<typeof EPopUpId>;

/** How a control point shows itself. */
export const ECtrlPointMsgType = {
  eTxtCMT: 0,
  ePicCMT: 1,
  eStreamCMT: 2,
  eH5CMT: 3,
} as const;
/**
 * There is no unknown member: 0 is `eTxtCMT`, so a number left at its default counts as text.
 */
export type ECtrlPointMsgType = Values<typeof ECtrlPointMsgType>;

/**
 * Not to be mixed with `EUserInfoReqType`, whose numbers overlap: 4 is `eMoneyIRT` here and
 * `eAchievementStatus` there.
 */
export const EOldUserInfoReqType = {
  eUnkownIRT: 0,
  eMoneyIRT: 4,
  eGoldBeanIRT: 35,
  eBrokenBeanIRT: 38,
  eBrokenBeanTimeIRT: 60,
  eClientModulesIRT: 66,
  eAdvertIRT: 76,
  eSystemParamIRT: 91,
  eVelFirstAwardIRT: 97,
  eVelFirstAwardFlagIRT: 98,
  eTakePlayADFailAwardRT: 99,
  eQQCollAwardRT: 100,
  eAdvertInfo: 101,
  eCloseAccount: 102,
} as const;
export type EOldUserInfoReqType = Values<typeof EOldUserInfoReqType>;

/**
 * Runs from 0 to 3 just as `ECtrlPointMsgType` does, so one given in place of the other still
 * looks valid: 3 is `eFunctionCT` here and `eH5CMT` there.
 */
export const ECtrlPointType = {
  eNotifyCT: 0,
  eBehaviorOptCT: 1,
  eNotifyConfirmCT: 2,
  eFunctionCT: 3,
} as const;
export type ECtrlPointType = Values<typeof ECtrlPointType>;

export const EMailFromWay = {
  eUnkownFW: 0,
  eSysFW: 1,
  eCustFW: 2,
  eOnlineCustFW: 3,
  eUserFW: 4,
} as const;
export type EMailFromWay = Values<typeof EMailFromWay>;

/**
 * 4 has no member, so the numbers can't serve as places in an array without a hole.
 */
export const EMailType = {
  eUnkownMT: 0,
  eNoramlMT: 1,
  eCtrlMT: 2,
  eAwardMT: 3,
  eWarnMT: 5,
} as const;
export type EMailType = Values<typeof EMailType>;

/**
 * These numbers can't be turned into `EMailReferType` by taking 10 away. It works for `eJumpMST`,
 * 12 to 2, but `eAskForDiamondMST` is 16 and its counterpart 7, while 6 is `eJumpOtherMR`.
 */
export const EMailSubType = {
  eUnkownMST: 0,
  eAwardMST: 11,
  eJumpMST: 12,
  eJumpGZMST: 13,
  eJumpMatchSignMST: 14,
  eJumpMatchMST: 15,
  eAskForDiamondMST: 16,
  eRespDiamondMST: 17,
  ePresentDiamondMST: 18,
  eJumpBuyMST: 19,
} as const;
export type EMailSubType = Values<typeof EMailSubType>;

export const EMailReferType = {
  eUnkownMR: 0,
  eMagicMR: 1,
  eJumpMR: 2,
  eJumpGZMR: 3,
  eJumpMatchSignMR: 4,
  eJumpMatchMR: 5,
  eJumpOtherMR: 6,
  eAskForDiamondMR: 7,
  ePresentDiamondMR: 8,
  eJumpBuyMR: 9,
} as const;
export type EMailReferType = Values<typeof EMailReferType>;

export const EMajongPlayType = {
  eMjUnkown: 0,
  eMj_SC_BR_HZ: 1,
} as const;
export type EMajongPlayType = Values<typeof EMajongPlayType>;

/**
 * Separate from `EGuandanPlayType`, though the numbers overlap: 2 is `eHappyCTL` here and
 * `eGdAnyOne` there.
 */
export const EPlayType = {
  eUnkownPT: 0,
  eHappyCTL: 2,
  eLaiZiCTL: 4,
  eHappyCS: 8,
  eLaiZiCS: 9,
  ePrivateCS: 10,
  ePrivateTwoCS: 12,
  eHappyBXP: 14,
  eLaiziBXP: 15,
} as const;
export type EPlayType = Values<typeof EPlayType>;

/**
 * Says what is asked for, while `EChargeType` names the road of the payment: 2 is `eChargeList`
 * here and `eWeChatCharge` there. 0 is a request in its own right, not an unknown one.
 */
export const EChargeReqType = {
  eNormalCharge: 0,
  eChargeList: 2,
  eFastCharge: 3,
  eGoodsCharge: 6,
  eAD: 10,
  eSpecialPackage: 11,
} as const;
export type EChargeReqType = Values<typeof EChargeReqType>;

/**
 * Diamonds and gold have other numbers in other tables: gold is 2 here, 1002 in `EBankID` and
 * 20020002 in `EMagicFid`. Passing from one to another takes an explicit mapping.
 */
export const EMoneyType = {
  eMTUnknown: 0,
  eMTDiamond: 1,
  eMTGold: 2,
} as const;
export type EMoneyType = Values<typeof EMoneyType>;

/**
 * The suffix 2 marks the lower number: `eGoodsBoxMagicDetailInfoList2` is 2,
 * `eGoodsBoxMagicDetailInfoList` is 4. 0 is an operation too, so don't test for it as for a
 * missing value.
 */
export const EGoodsBoxOptTye = {
  eGoodsBoxMagicList: 0,
  eMatchGoodsBoxInfoList: 1,
  eGoodsBoxMagicDetailInfoList2: 2,
  eGoodsBoxMagicItemCnt: 3,
  eGoodsBoxMagicDetailInfoList: 4,
  eGoodsBoxMagicItemDetailInfo: 5,
  eGoodsBoxMagicItemUsedRecorde: 6,
} as const;
export type EGoodsBoxOptTye = Values<typeof EGoodsBoxOptTye>;

export const EWorldTalkType = {
  eUnknownTK: 0,
  ePrivate: 1,
  eWorld: 2,
  eBroadcastTK: 3,
} as const;
export type EWorldTalkType = Values<typeof EWorldTalkType>;

/**
 * Members from -1 to -6 need a field that may go below zero, an int32 or one with the `signed`
 * option, or `findFault` reports them. 0 is `eEmoji`, not unknown.
 */
export const EWorldFromID = {
  eEmoji: 0,
  eRedPack: -1,
  eForbid: -2,
  eGetRedPack: -3,
  eRollMessage: -4,
  eMinGameInvite: -5,
  eMinGameOverTips: -6,
  eKeloAsst: 1000,
} as const;
export type EWorldFromID = Values<typeof EWorldFromID>;

/**
 * The broadcast member is 3 here and in `EWorldTalkType`, but the tables differ elsewhere: 1 is
 * `eVoice` here and `ePrivate` there.
 */
export const EWorldMediaType = {
  eText: 0,
  eVoice: 1,
  eMagicGift: 2,
  eBroadcastMT: 3,
  eEmojiMT: 4,
  eTextOfThanks: 5,
} as const;
export type EWorldMediaType = Values<typeof EWorldMediaType>;

export const EWorldGmType = {
  eNormalGT: 0,
  eSysManager: 1,
  ePlayerManager: 2,
} as const;
export type EWorldGmType = Values<typeof EWorldGmType>;

/**
 * Setting and removing have separate numbers, 2 and 3 for a ban, 4 and 5 for a manager, so neither
 * is a toggle. The sign matters: `eForbidFT` is 2, `eForbid` in `EWorldFromID` is -2.
 */
export const EWorldForbidType = {
  eUnknownFT: 0,
  eReport: 1,
  eForbidFT: 2,
  eRemoveForbid: 3,
  eToManager: 4,
  eRemoveManager: 5,
} as const;
export type EWorldForbidType = Values<typeof EWorldForbidType>;

export const EWorldForbidReportType = {
  eUnknownFPT: 0,
  eReaction: 1,
  eSexy: 2,
  eAdlet: 3,
  eFraud: 4,
} as const;
export type EWorldForbidReportType = Values<typeof EWorldForbidReportType>;

/** The older matches; the match screens have a table of the same name with other members. */
export const EMatchType = {
  eMatch_Unknown: 0,
  eMatch_PK: 1,
  eMatch_PRIZE: 2,
  eMatch_GIFT: 3,
} as const;
export type EMatchType = Values<typeof EMatchType>;

/** As `EMatchType`, of the older matches. */
export const EMatchBeginType = {
  eBegin_Unknown: 0,
  eBegin_People: 1,
  eBegin_Timing: 2,
} as const;
export type EMatchBeginType = Values<typeof EMatchBeginType>;

export const EMatchRuleType = {
  eRule_Unknown: 0,
  eRule_PlayOut: 1,
  eRule_PlayScore: 2,
  eRule_Swiss_Shift: 3,
  eRule_PlayOne: 4,
} as const;
export type EMatchRuleType = Values<typeof EMatchRuleType>;

/**
 * `eOut_NORMAL` is 13, in the midst of the others, so neither a truth test nor a threshold singles
 * it out. Compare with the member.
 */
export const EMatchOutType = {
  eOut_Unknown: 0,
  eOut_UserQuit: 11,
  eOut_Offline: 12,
  eOut_NORMAL: 13,
  eOut_LackScore: 14,
} as const;
export type EMatchOutType = Values<typeof EMatchOutType>;

/**
 * `eSignup_Free` is 5, apart from the unknown 0, so a missing number must not be read as free.
 * `eSignup_Diamond` is 3, while `eMTDiamond` is 1.
 */
export const EMatchSignupType = {
  eSignup_Unknown: 0,
  eSignup_Ticket: 1,
  eSignup_KelBean: 2,
  eSignup_Diamond: 3,
  eSignup_Multiple: 4,
  eSignup_Free: 5,
  eSignup_KelCash: 6,
} as const;
export type EMatchSignupType = Values<typeof EMatchSignupType>;

/**
 * `GET` is 0: a truth test on the flag would take a plain `GET` for no flag at all.
 */
export const GETLIST_FLAG = {
  GET: 0,
  REFRESH: 1,
  LOAD: 2,
  SECTION: 3,
} as const;
export type GETLIST_FLAG = Values<typeof GETLIST_FLAG>;
