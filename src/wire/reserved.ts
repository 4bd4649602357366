/**
 * Values that are agreed with the server and that nothing sends or reads yet. They stand here so that nobody gives
 * their numbers another meaning; whoever needs a table moves it to its subject.
 */
import type { Values } from "./values";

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
/**
 * Type and table share one name, which TypeScript allows because types and values live apart, so a
 * single import brings both. The `as const` above keeps every number a literal; without it the
 * members would widen to `number` and the type could not tell 18 from 19. This table has no member
 * for 0.
 */
export type EExchangeType = Values<typeof EExchangeType>;

/** Features that the server switches on. */
export const EClientModuleId = {
  eWorldChatSwitch: 212,
  eUserInfoSwitch: 100,
  eFreeChargeSwitch: 101,
  eNoticeSwitch: 102,
  eSetSwitch: 103,
  eBagSwitch: 104,
  eShopSwitch: 105,
  eRankSwitch: 106,
  eQucikStartSwitch: 107,
  eActivitySwitch: 108,
  eWapSwitch: 109,
  eHallSwitch: 110,
  eMonthSignSwitch: 111,
  eCouponSwitch: 112,
  eCouponWithdrawSwitch: 113,
  eHighGradeShlpSwitch: 115,
  eDiamondShopSwitch: 116,
  eFirstChargeSwitch: 117,
  eChatUserHongbaoSwitch: 119,
  eActivityNotifySwitch: 120,
  ejustAppstorePay: 123,
  eSilentDownSwitch: 125,
  eHallQuickStartSwitch: 128,
  eHallAddOilTask: 137,
  eSingleGame: 200,
  eSuperPackageSwitch: 404,
  eRevengePackageSwitch: 406,
  eLoginSuperPackageSwitch: 408,
  eMoreGameZongOpenOffSwitch: 435,
  eGoodCardLimitTimeSwitch: 467,
  eShowSplashADSwitch: 470,
  eHallGameListSwitch: 603,
  eHallGameListReturnSwitch: 604,
  eGiveAwardWhenVideoAdLoadFailed: 614,
  eGameSuperDoubleSwitch: 617,
  eFirstLoginQuickNoshuffle: 621,
  eExchangeMallSwitch: 640,
  eExchangeCashStoreSwitch: 641,
  eExchangeRealStoreSwitch: 642,
  eExchangeGamePropStoreSwitch: 643,
  eMiniBigWheelSwitch: 649,
  eMiniGoodCardSwitch: 650,
  eMiniGoodCardFollowPersonalSwitch: 651,
  eMiniGoodCardFollowExchangeSwitch: 652,
  eMiniGoodCardFollowHitMoleSwitch: 653,
  eMiniGoodCardFollowHelpCenterSwitch: 654,
  eMiniGoodCardFollowUserMailSwitch: 655,
  eMiniGoodCardFollowGoodsBoxSwitch: 656,
  eMiniGoodCardFollowSettingSwitch: 657,
  eMiniGoodCardFollowStoreSwitch: 658,
  eMiniGoodCardFollow2ndHallListSwitch: 659,
  eMiniGoodCardFollowGameSceneSwitch: 660,
  eMiniFallBoxFollowPersonalSwitch: 661,
  eMiniFallBoxFollowExchangeSwitch: 662,
  eMiniFallBoxFollowHitMoleSwitch: 663,
  eMiniFallBoxFollowHelpCenterSwitch: 664,
  eMiniFallBoxFollowUserMailSwitch: 665,
  eMiniFallBoxFollowGoodsBoxSwitch: 666,
  eMiniFallBoxFollowSettingSwitch: 667,
  eMiniFallBoxFollowStoreSwitch: 668,
  eMiniFallBoxFollow2ndHallListSwitch: 669,
  eMiniFallBoxFollowGameSceneSwitch: 670,
  eMiniBreakGoldenEggFollowPersonalSwitch: 671,
  eMiniBreakGoldenEggFollowExchangeSwitch: 672,
  eMiniBreakGoldenEggFollowHitMoleSwitch: 673,
  eMiniBreakGoldenEggFollowHelpCenterSwitch: 674,
  eMiniBreakGoldenEggFollowUserMailSwitch: 675,
  eMiniBreakGoldenEggFollowGoodsBoxSwitch: 676,
  eMiniBreakGoldenEggFollowSettingSwitch: 677,
  eMiniBreakGoldenEggFollowStoreSwitch: 678,
  eMiniBreakGoldenEggFollow2ndHallListSwitch: 679,
  eMiniBreakGoldenEggFollowGameSceneSwitch: 680,
  eShow1YuanHongBaoSwitch: 683,
  eShowVideoFlag: 684,
} as const;
/**
 * From 651 to 680 the switches run in three blocks of ten that list the same places in the same
 * order: the store is 658 for the good card, 668 for the fall box and 678 for the golden egg. A
 * number put in the middle of a block would break that step of ten.
 */
export type EClientModuleId = Values<typeof EClientModuleId>;

/** The kind of an ad: interstitial, banner, video, award. */
export const EAdvertType = {
  eUnkownADT: 0,
  eChapinADT: 1,
  eBannerADT: 2,
  eShipinADT: 3,
  eAwardZentADT: 9,
  eAwardAllADT: 10,
} as const;
/**
 * The numbers jump from 3 to 9, so a check by range would let through 4 to 8, which have no name
 * here.
 */
export type EAdvertType = Values<typeof EAdvertType>;

/**
 * A kind has meaning only together with the head of its message, which is why `isAbout` in
 * `requests.ts` compares both. The number 4 is `eMoneyIRT` here but `eAchievementStatus` in
 * `EUserInfoReqType`, and as bare literals the compiler takes the two for the same.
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
 * Here 0 is a kind of its own and not "unknown", so a truth test would take `eNotifyCT` for a
 * value that is absent.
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
 * An award has one number as a type and another as a subtype: 3 here, 11 in `EMailSubType`. The
 * number 4 has no name.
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
 * `HOLDS_GOODS` in `mail.ts` has the same 11 as its `msgSubType`, so the two have to stay equal if
 * either is touched.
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

/**
 * These can't be had by taking ten from the subtype. That works for `eJumpBuyMST`, 19 to 9, but
 * `eAskForDiamondMST` is 16 and its namesake here is 7, while 6 is `eJumpOtherMR`; 17 has no
 * namesake at all. `eMagicMR` equals the `refType` of `HOLDS_GOODS`.
 */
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
 * The numbers have gaps, as between 4 and 8, so whoever needs all play types should take
 * `Object.values` of the table and not count upwards.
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
 * Not interchangeable with `EDepositeReqType` in `kinds.ts`: 0 is a normal charge here and unknown
 * there, and 6 is `eGoodsCharge` here but `eLimitedTimeDiscount` there.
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

export const EMoneyType = {
  eMTUnknown: 0,
  eMTDiamond: 1,
  eMTGold: 2,
} as const;
export type EMoneyType = Values<typeof EMoneyType>;

/**
 * Two names differ only in their last character: the one that ends in 2 is number 2, the one
 * without it is number 4. As 0 is a request too, test for `undefined` and not for truth.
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

/**
 * Only the 3 of a broadcast agrees with `EWorldMediaType`; 1 is `ePrivate` here and `eVoice`
 * there.
 */
export const EWorldTalkType = {
  eUnknownTK: 0,
  ePrivate: 1,
  eWorld: 2,
  eBroadcastTK: 3,
} as const;
export type EWorldTalkType = Values<typeof EWorldTalkType>;

/**
 * The members from -1 to -6 need a signed field: read as an unsigned 32-bit number, -1 would
 * become 4294967295 and match nothing here. 0 is a member as well, so neither a test for truth nor
 * one for "greater than 0" tells whether a value is present.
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

export const EWorldForbidType = {
  eUnknownFT: 0,
  eReport: 1,
  eForbidFT: 2,
  eRemoveForbid: 3,
  eToManager: 4,
  eRemoveManager: 5,
} as const;
export type EWorldForbidType = Values<typeof EWorldForbidType>;

/**
 * Counted apart from `EWorldForbidType`: 2 is `eSexy` here and `eForbidFT` there.
 */
export const EWorldForbidReportType = {
  eUnknownFPT: 0,
  eReaction: 1,
  eSexy: 2,
  eAdlet: 3,
  eFraud: 4,
} as const;
export type EWorldForbidReportType = Values<typeof EWorldForbidReportType>;

/** Of the older matches, as `EOldMatchBeginType`. `matches.ts` has those that are played. */
export const EOldMatchType = {
  eMatch_Unknown: 0,
  eMatch_PK: 1,
  eMatch_PRIZE: 2,
  eMatch_GIFT: 3,
} as const;
/**
 * Apart from the unknown 0 these share no number with `EMatchType`, whose kinds begin at 4 where
 * these end at 3.
 */
export type EOldMatchType = Values<typeof EOldMatchType>;

export const EOldMatchBeginType = {
  eBegin_Unknown: 0,
  eBegin_People: 1,
  eBegin_Timing: 2,
} as const;
/**
 * The numbers are those of `EMatchBeginType`: 1 for a start by the count of players, 2 for one by
 * time. The compiler therefore accepts a member of either table in place of the other.
 */
export type EOldMatchBeginType = Values<typeof EOldMatchBeginType>;

export const EMatchRuleType = {
  eRule_Unknown: 0,
  eRule_PlayOut: 1,
  eRule_PlayScore: 2,
  eRule_Swiss_Shift: 3,
  eRule_PlayOne: 4,
} as const;
export type EMatchRuleType = Values<typeof EMatchRuleType>;

export const EMatchOutType = {
  eOut_Unknown: 0,
  eOut_UserQuit: 11,
  eOut_Offline: 12,
  eOut_NORMAL: 13,
  eOut_LackScore: 14,
} as const;
export type EMatchOutType = Values<typeof EMatchOutType>;

/**
 * Easily mistaken for `EMatchSignType`, which tells who signs up: 1 is a ticket here and a single
 * player there, 2 is `eSignup_KelBean` here and a team there.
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

/** Of kinds of matches that nobody plays here, as the three after it. */
export const EMatchReqType = {
  eUnknown: 0,
  eMatchInfoList: 1,
  eMatchInfoDetail: 2,
  eMatchStandings: 3,
  eMatchJoin: 4,
  eMatchTakeAward: 5,
  eMatchChangeDesk: 6,
  eMatchLeaveDesk: 7,
} as const;
/**
 * Never put these into a `ReqInstMatchData`, whose kinds are in `EInstMatchReqType`: details are 2
 * here and 3 there, where 2 signs the player up.
 */
export type EMatchReqType = Values<typeof EMatchReqType>;

/**
 * The five names from `eEnterSignMatch` to `eLeaveWaitBeginMatch` are also in `EZVTeamInfoAction`,
 * each three lower: `eSignUp` is 6 here and 3 there.
 */
export const EZVMatchReqType = {
  eUnknown: 0,
  eMatchInfoList: 1,
  eTeamTop: 2,
  eSignTeamList: 3,
  eEnterSignMatch: 4,
  eLeaveSignMatch: 5,
  eSignUp: 6,
  eEnterWaitBeginMatch: 7,
  eLeaveWaitBeginMatch: 8,
  eMatchRecord: 9,
  eAbandonMatch: 10,
} as const;
export type EZVMatchReqType = Values<typeof EZVMatchReqType>;

export const EJMMatchReqType = {
  eUnknown: 0,
  eJoinMatch: 1,
  eJoinTeam: 2,
  eLeaveTeam: 3,
  eSignUpMatch: 4,
  eReqTeamList: 5,
  eStartMatch: 6,
  eTeamStandings: 7,
  eLeaveMatch: 8,
  eReturnReady: 9,
} as const;
export type EJMMatchReqType = Values<typeof EJMMatchReqType>;

/**
 * Names shared with `EJMMatchReqType` have other numbers here, with no fixed distance: 6 is
 * `eStartMatch` in that table and `eSignUpMatch` in this one. Going from one to the other takes a
 * mapping by name.
 */
export const ERspJMGDMatchAction = {
  eUnknown: 0,
  eJoinTeam: 1,
  eLeaveTeam: 2,
  eLeaveMatch: 3,
  eRoundStart: 4,
  eStartMatch: 5,
  eSignUpMatch: 6,
  eReturnReady: 7,
  eEnterJoinTeam: 8,
  eLeaveJoinTeam: 9,
  eMatchStarting: 10,
  eMatchCanecled: 11,
} as const;
export type ERspJMGDMatchAction = Values<typeof ERspJMGDMatchAction>;

/** Where ads are shown, as the server lists it. */
export const EAdScene = {
  eInterstitialGameEndSingle: 105,
  eBackHall: 106,
  eISignupMatch: 107,
  eVideoHallLeftUp: 115,
  eVideoEnterRoomBeanNotEnough: 124,
  eVideoGameBankrupt: 125,
  eVideoSign: 130,
  eVideoScoreClear: 131,
  eVideoPerspectiveCard: 132,
  eVideoSignleCardRecoder: 133,
  eBannerSignleGameEnd: 134,
  eVideoGameBankruptDouble: 307,
  eVideoMiniNewUserHF: 400,
  eVideoMiniBigWheel: 401,
  eVideoMiniGoodCard: 402,
  eVideoMiniFallBox: 403,
  eVideoMiniBreakGoldenEgg: 404,
  eVideoMiniHitMole: 405,
  eVideoMiniHBRain: 406,
  eVideoTask: 407,
  eVideoMiniNewUserHB: 408,
  eVideoSingleWinOrLose: 409,
} as const;
/**
 * Scenes and modules overlap: 404 is `eVideoMiniBreakGoldenEgg` here and `eSuperPackageSwitch` in
 * `EClientModuleId`.
 */
export type EAdScene = Values<typeof EAdScene>;

/**
 * `GET` is 0, so a default written with `||` would replace it; `??` keeps it.
 */
export const GETLIST_FLAG = {
  GET: 0,
  REFRESH: 1,
  LOAD: 2,
  SECTION: 3,
} as const;
export type GETLIST_FLAG = Values<typeof GETLIST_FLAG>;

/** Heads of messages that have no record in `proto/klnet` yet, family by family. */
export const ESystemMsgHead = {
  eIdleStateEvent: 0x000004,
} as const;

/**
 * A head is a plain number, only written in hexadecimal: 0x010106 is the same as 65798, which is
 * how it prints by default.
 */
export const EUserMsgHead = {
  eUpdateUserRegion: 0x010106,
  eReqUserPresent: 0x010201,
  eUserSendPresents: 0x010203,
  eReqWithdrawCash: 0x010205,
} as const;

/**
 * The last byte counts in hexadecimal: 0x030109 is followed by 0x03010a, and 0x03010f would be
 * followed by 0x030110.
 */
export const EForumMsgHead = {
  eReqForumInfo: 0x030101,
  eReqPubPostsInfo: 0x030102,
  eReqPubReviewInfo: 0x030103,
  eReqPubReplyInfo: 0x030104,
  eRspLableList: 0x030105,
  eRspVariablePostsInfo: 0x030106,
  eRspPostsList: 0x030107,
  eRspAction: 0x030108,
  eRspReviewList: 0x030109,
  eRspReplyList: 0x03010a,
  eRspPostsLookFame: 0x03010b,
  eRspSimplePostsList: 0x03010c,
  eRspPostsInfo: 0x03010d,
  eRspTargetReviewInfo: 0x03010e,
  eRspTargetReplyInfo: 0x03010f,
} as const;

/**
 * A gap such as 0x060207 doesn't mean that the number is free. Only heads without a record are
 * listed, so look in `proto/klnet` before giving it to anything.
 */
export const EGameInviteMsgHead = {
  eReqRoomAction: 0x060201,
  eReqCreateRoom: 0x060202,
  eReqInviteFriends: 0x060203,
  eRspRoomTempleteList: 0x060204,
  eRspCreateRoom: 0x060205,
  eRspRoomAction: 0x060206,
  eRspRoomGameOver: 0x060208,
  eRspInviteRecord: 0x060209,
  eRspPlayRecord: 0x06020a,
  eRspRoomPlayBack: 0x06020b,
} as const;

/**
 * The first byte alone doesn't tell the tables apart: this one, the one before and the one after
 * all begin with 0x06, and the middle byte, 02, 03 or 04, makes the difference.
 */
export const EGameMatchMsgHead = {
  eReqMatchData: 0x060301,
  eRspMatchInfoList: 0x060302,
  eRspMatchInfoDetail: 0x060303,
  eMatchFoundMatesList: 0x060304,
  eReqMatchEnter: 0x060305,
  eMatchNotifyMsg: 0x060306,
  eMatchGameStartMsg: 0x060307,
  eMatchGameOverMsg: 0x060308,
  eMatchAddBuddyMsg: 0x060309,
} as const;

/**
 * The last byte forms three groups, which the names follow: from 01 plain `GDMatch`, from 10
 * `JMGD`, from 20 `GDZV`.
 */
export const EGameGDMatchMsgHead = {
  eReqGDMatchData: 0x060401,
  eRspGDMatchInfoList: 0x060402,
  eRspGDMatchInfoDetail: 0x060403,
  eRspGDMatchStandings: 0x060404,
  eRspGDMatchTableInfo: 0x060405,
  eRspGDMatchTableUser: 0x060406,
  eReqJMGDMatchAction: 0x060410,
  eRspJMGDTeamList: 0x060411,
  eRspJMGDTeamInfo: 0x060412,
  eRspJMGDMatchAction: 0x060413,
  eRspJMGDMatchDetail: 0x060415,
  eReqGDZVMatchData: 0x060420,
  eRspGDZVTeamTop: 0x060422,
  eRspGDZVMatchRecord: 0x060423,
  eRspGDZVMatchOver: 0x060427,
} as const;

/**
 * No name here has `Req` or `Rsp` in it, so the table doesn't show which side sends a message.
 */
export const EGameLordMsgHead = {
  eLordGameStartMsg: 0x070101,
  eLordDealCard: 0x070102,
  eLordAction: 0x070103,
  eLordPlayCard: 0x070104,
  eLordGameOver: 0x070105,
  eLordExtraScore: 0x070106,
} as const;

/**
 * 0x080101, 0x080105 and 0x08010d are not in this table; as with the other gaps, the schema has to
 * be asked before they are used.
 */
export const EGoodPlayMsgHead = {
  eGoodPlayList: 0x080102,
  eGoodPlayCreate: 0x080103,
  eGoodPlayModify: 0x080104,
  eGoodPlayAction: 0x080106,
  eReqComments: 0x080107,
  eCommentList: 0x080108,
  eCommentAction: 0x080109,
  eGoodPlaySearch: 0x08010a,
  eMyGoodPlay: 0x08010b,
  eGoodPlayStatics: 0x08010c,
  eStoreUpMyPlay: 0x08010e,
  eGamePlayStatics: 0x08010f,
} as const;

/**
 * Two runs that each begin again at 01: 0x0901 for friends, fans and talks, 0x0902 for the top
 * list.
 */
export const EFriendMsgHead = {
  eReqFriendFan: 0x090101,
  eReqFriendFanList: 0x090102,
  eRspFriendFanList: 0x090103,
  eRspTalkList: 0x090104,
  eReqTopReq: 0x090201,
  eRspTopList: 0x090202,
} as const;

export const EDynamicMsgHead = {
  eReqDynamicInfo: 0x0b0101,
  eRspDynamicInfoList: 0x0b0102,
  eRspDynamicNotify: 0x0b0103,
} as const;

export const ECommMsgHead = {
  eBatchSendMsg: 0x120108,
  eBroadLoginMsg: 0x120901,
  eReqChannel: 0x120902,
  eRspChannel: 0x120903,
} as const;

/**
 * The first byte is 21 in decimal, not 15, just as the 0x12 of `ECommMsgHead` is 18.
 */
export const EGameMajongMsgHead = {
  eMajongGameStartMsg: 0x150101,
} as const;
