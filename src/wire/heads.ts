/**
 * Message heads: which message a `NetMsg` carries. A head is 24 bits wide, 0xFFGGMM: family, group, message.
 * The message byte often jumps from 0x09 to 0x10, so a value cannot be had by counting.
 */

export type Values<Table> = Table[keyof Table];

/** The only family whose 0 is a message: the general result, which answers refused and finished requests. */
export const ESystemMsgHead = {
  eGeneral: 0x000000,
  eUserCommFlag: 0x000001,
  eRefuseLoginMsg: 0x000003,
  eIdleStateEvent: 0x000004,
  eReqReferencePoint: 0x000101,
  eRspNullReferencePoint: 0x000102,
  eRspReferencePoint: 0x000103,
} as const;
/**
 * The union of the table's numbers, not of its keys. It depends on `as const`: without that the
 * values would widen to `number`, and any number would pass. Type and table may share a name,
 * since TypeScript keeps types and values apart.
 */
export type ESystemMsgHead = Values<typeof ESystemMsgHead>;

/** Players, presents, activities, real names and customer service. */
export const EUserMsgHead = {
  eUser_Invalid: 0x000000,
  eReqUserInfo: 0x010101,
  eRspUserInfo: 0x010102,
  eReqClientInfo: 0x010103,
  eClientADInfo: 0x010104,
  eRollMsg: 0x010105,
  eUpdateUserRegion: 0x010106,
  eClientModuleList: 0x010107,
  eReqClientAction: 0x010108,
  eClientActionList: 0x010109,
  eEditUserInfoMsg: 0x01010a,
  eReqUserPresent: 0x010201,
  eUserRecvPresents: 0x010202,
  eUserSendPresents: 0x010203,
  eWithdrawCashList: 0x010204,
  eReqWithdrawCash: 0x010205,
  eStorePresentList: 0x010206,
  eSendPresentToMsg: 0x010207,
  eReqActivityInfo: 0x010301,
  eRspActivityList: 0x010302,
  eRspActivityDetail: 0x010303,
  eRspGamePlayTaskInfo: 0x010304,
  eRspLotteryUserList: 0x010305,
  eRealNameAuthMsg: 0x010306,
  eRspTxCallBackMsg: 0x010307,
  eReportCSQuestionMsg: 0x010401,
  eRspCSQuestionListMsg: 0x010402,
} as const;
/**
 * Takes 0 as well, since `eUser_Invalid` belongs to the table. That is the same number as
 * `ESystemMsgHead.eGeneral`, so a 0 doesn't tell which table it was taken from. Here 0x010109 is
 * followed by 0x01010a, without a jump.
 */
export type EUserMsgHead = Values<typeof EUserMsgHead>;

/** Accounts: registration, login, logout. */
export const ECaMsgHead = {
  eCaInvalid: 0x000000,
  eReqLogin: 0x020101,
  eRspLogin: 0x020102,
  eReqRegister: 0x020103,
  eRspRegister: 0x020104,
  eReqLogout: 0x020105,
  eRspLogout: 0x020106,
  eReqMoMsg: 0x020107,
  eReqGuestBind: 0x020108,
  eRspUserNotice: 0x020109,
  eReqIDFAInMsg: 0x02010a,
} as const;
/**
 * Login, register and logout have their answer one above the request, as 0x020101 and 0x020102.
 * This ends at 0x020107, which is followed by another request, so an answer's head cannot be had
 * by adding one.
 */
export type ECaMsgHead = Values<typeof ECaMsgHead>;

/** Reserved. */
export const EForumMsgHead = {
  eForumInvalid: 0x000000,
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
 * The message byte runs from 0x01 to 0x0f without a gap: requests up to 0x04, answers from 0x05
 * on.
 */
export type EForumMsgHead = Values<typeof EForumMsgHead>;

/** Payments. `eRepChargeOrder` is the client's order, in spite of its name. */
export const EDepositeMsgHead = {
  eDepositeInvalid: 0x000000,
  eReqChargeMoneyInfo: 0x040101,
  eRepChargeOrder: 0x040102,
  eReqSDKStatus: 0x040103,
  eRspChargeMenuItemList: 0x040104,
  eRspChargeOrderInfo: 0x040105,
  eRspChargeResultInfo: 0x040106,
} as const;
/**
 * A head printed in decimal has to be turned into hexadecimal before its parts can be read: 262402
 * is 0x040102, family 4, group 1, message 2, thus `eRepChargeOrder`.
 */
export type EDepositeMsgHead = Values<typeof EDepositeMsgHead>;

/** Items, which the protocol calls magic, and the stores that sell them. */
export const EMagicMsgHead = {
  eMagic_Center_Invalid: 0x000000,
  eReqMagicInfo: 0x050101,
  eReqUseMagic: 0x050102,
  eRspUserMagicList: 0x050103,
  eRspUserMagicInfo: 0x050104,
  eRspMagicInfo: 0x050105,
  eRspUseMagic: 0x050106,
  eUseMagicNotify: 0x050107,
  eReqStoreMagicList: 0x050108,
  eRspStoreMagicList: 0x050109,
  eReqBuyMagic: 0x05010a,
  eRspBuyMagic: 0x05010b,
  eRespMagicStoreDeptList: 0x05010c,
} as const;
/**
 * Literal types go by value, not by spelling: 327946 fits as well as 0x05010a, being the same
 * number. A number that is in no entry, such as 0x05010d, is refused when compiling.
 */
export type EMagicMsgHead = Values<typeof EMagicMsgHead>;

/** The hall: matching, zones, play types, chat at the table. */
export const EGameLobbyMsgHead = {
  eGameLobbyInvalid: 0x000000,
  eReqLobby: 0x060101,
  eUserActionNotify: 0x060102,
  eReqGameZone: 0x060103,
  eRspGameZoneList: 0x060104,
  eGameZoneMandate: 0x060105,
  eGameZoneChatList: 0x060106,
  eGameZoneChatMsg: 0x060107,
  eGameResumeInfo: 0x060108,
  eInteracMagicMsg: 0x060109,
  eGameRecordStatistics: 0x06010a,
  eRspGamePlayTypeMsg: 0x06010b,
  eRspModuleEntryInfo: 0x06010c,
} as const;
/**
 * Family 0x06 is spread over five tables, told apart by their group: 1 here, then 2 to 5 in the
 * tables that follow. To find the table of a head, take family and group together: 0x060108 >> 8
 * is 0x0601.
 */
export type EGameLobbyMsgHead = Values<typeof EGameLobbyMsgHead>;

/** Reserved. */
export const EGameInviteMsgHead = {
  eGame_Invite_Invalid: 0x000000,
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
 * No entry has 0x060207: the numbers go from 0x060206 straight to 0x060208.
 */
export type EGameInviteMsgHead = Values<typeof EGameInviteMsgHead>;

/** Reserved. */
export const EGameMatchMsgHead = {
  eGame_Invite_Invalid: 0x000000,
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
 * The key of its 0 is the same as in `EGameInviteMsgHead`. Spread into one object, the two tables
 * would keep a single entry for it, with the same value.
 */
export type EGameMatchMsgHead = Values<typeof EGameMatchMsgHead>;

/** Matches. Lists and rounds use the partner family's heads 0x060421 to 0x060428 for every kind of match. */
export const EGameGDMatchMsgHead = {
  eGame_GD_Match_Invalid: 0x000000,
  eReqGDMatchData: 0x060401,
  eRspGDMatchInfoList: 0x060402,
  eRspGDMatchInfoDetail: 0x060403,
  eRspGDMatchStandings: 0x060404,
  eRspGDMatchTableInfo: 0x060405,
  eRspGDMatchTableUser: 0x060406,
  eRspGDMatchCountDown: 0x060407,
  eRspGDMatchNotice: 0x060408,
  eReqJMGDMatchAction: 0x060410,
  eRspJMGDTeamList: 0x060411,
  eRspJMGDTeamInfo: 0x060412,
  eRspJMGDMatchAction: 0x060413,
  eRspJMGDMatchDetail: 0x060415,
  eReqGDZVMatchData: 0x060420,
  eRspGDZVMatchList: 0x060421,
  eRspGDZVTeamTop: 0x060422,
  eRspGDZVMatchRecord: 0x060423,
  eRspGDZVSignTeamList: 0x060424,
  eRspGDZVTeamInfo: 0x060425,
  eRspGDZVRoundOver: 0x060426,
  eRspGDZVMatchOver: 0x060427,
  eRspGDZVRoundStatics: 0x060428,
  eReqInstMatchData: 0x060430,
  eRspInstMatchDetail: 0x060431,
  eRspInstMatchSignCount: 0x060432,
  eRspInstMatchUserTop: 0x060433,
  eRspInstMatchSignPlayerList: 0x060434,
  eRspInstMatchStandings: 0x060435,
  eRspDjsTopInfo: 0x060436,
  eRspDjsTopScore: 0x060437,
  eRspInstMatchTableList: 0x060438,
  eReqCreateMatch: 0x060441,
  eRspMyMatchStandings: 0x060442,
  eRspInstMatchZoneList: 0x060443,
} as const;
/**
 * The message byte goes in blocks that start at 0x01, 0x10, 0x20, 0x30 and 0x41, with gaps between
 * them and one inside, at 0x060414. The digits are hexadecimal: the byte of 0x060410 is 16, not
 * 10.
 */
export type EGameGDMatchMsgHead = Values<typeof EGameGDMatchMsgHead>;

/** Private rooms of friends. */
export const EGameGDBuddyMsgHead = {
  eGame_GD_Buddy_Invalid: 0x000000,
  eReqGDBuddyCreateRoom: 0x060501,
  eRspGDBuddyRoomInfo: 0x060502,
  eReqGDBuddyRoomAction: 0x060503,
  eRspGDBuddyRoomPlayer: 0x060504,
  eRspGDBuddyStandings: 0x060505,
  eRspGDBuddyRoomDismissInfo: 0x060506,
  eRspGDBuddyRoomStandings: 0x060507,
  eRspGDBuddyZbRoomStatics: 0x060508,
  eRspGDBuddyRoomStandingStatics: 0x060509,
  eRspGdBuddyRoomPlayLogs: 0x06050a,
} as const;
/**
 * Counts on in hexadecimal from 0x060509 to 0x06050a, whereas the match table above leaps from
 * 0x060408 to 0x060410.
 */
export type EGameGDBuddyMsgHead = Values<typeof EGameGDBuddyMsgHead>;

/** Reserved. */
export const EGameLordMsgHead = {
  eGameLordInvalid: 0x000000,
  eLordGameStartMsg: 0x070101,
  eLordDealCard: 0x070102,
  eLordAction: 0x070103,
  eLordPlayCard: 0x070104,
  eLordGameOver: 0x070105,
  eLordExtraScore: 0x070106,
} as const;
/**
 * The family alone identifies this table, as no other one here uses 7: 0x070104 >> 16 is 7.
 */
export type EGameLordMsgHead = Values<typeof EGameLordMsgHead>;

/** Recorded games and play logs. */
export const EGoodPlayMsgHead = {
  eGood_Play_Invalid: 0x000000,
  eReqGoodPlay: 0x080101,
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
  eGamePlayList: 0x08010d,
  eStoreUpMyPlay: 0x08010e,
  eGamePlayStatics: 0x08010f,
  eRspCasualPlayLogMsg: 0x080201,
} as const;
/**
 * Has a gap at 0x080105, and a second group with a single message, 0x080201.
 */
export type EGoodPlayMsgHead = Values<typeof EGoodPlayMsgHead>;

/** Reserved. */
export const EFriendMsgHead = {
  eFriend_Invalid: 0x000000,
  eReqFriendFan: 0x090101,
  eReqFriendFanList: 0x090102,
  eRspFriendFanList: 0x090103,
  eRspTalkList: 0x090104,
  eReqTopReq: 0x090201,
  eRspTopList: 0x090202,
} as const;
/**
 * The message byte starts again with each group: 0x090101 and 0x090201 both end in 0x01, so it
 * identifies nothing without the group.
 */
export type EFriendMsgHead = Values<typeof EFriendMsgHead>;

/** Mail and notices. */
export const EMsgboxMsgHead = {
  eMsgboxInvalid: 0x000000,
  eUserMsgBoxAction: 0x0a0101,
  eNewMsgReceive: 0x0a0102,
  eRspUserMsgList: 0x0a0103,
  eRspNoticeMsgList: 0x0a0104,
} as const;
/**
 * The family is 0x0a, which is ten: 0x0a0101 is 655617 in decimal.
 */
export type EMsgboxMsgHead = Values<typeof EMsgboxMsgHead>;

/** Reserved. */
export const EDynamicMsgHead = {
  eDynamicInvalid: 0x000000,
  eReqDynamicInfo: 0x0b0101,
  eRspDynamicInfoList: 0x0b0102,
  eRspDynamicNotify: 0x0b0103,
} as const;
/**
 * Families run without a gap from 0x00 to this 0x0b; the next table goes on at 0x11.
 */
export type EDynamicMsgHead = Values<typeof EDynamicMsgHead>;

/** Bonuses: sign-in, wheel, videos, cards. */
export const EOtherMsgHead = {
  eOther_Invalid: 0x000000,
  eReqOtherBonus: 0x110a01,
  eRspOtherBonusList: 0x110a02,
  eRspMagicIssueNotify: 0x110a03,
  eRspCldSignInConf: 0x110a04,
} as const;
/**
 * The group is 0x0a here, not 1 as in most tables, so the first message is 0x110a01.
 */
export type EOtherMsgHead = Values<typeof EOtherMsgHead>;

/** The connection itself: handshake, heartbeat, clock. */
export const ECommMsgHead = {
  eCommInvalid: 0x000000,
  eHandShake: 0x120000,
  eHeart: 0x120101,
  eSysTime: 0x120102,
  ePushIp: 0x120103,
  eUserFlag: 0x120104,
  eBatchSendMsg: 0x120108,
  eAppLifeCycleEvent: 0x120109,
  eBroadLoginMsg: 0x120901,
  eReqChannel: 0x120902,
  eRspChannel: 0x120903,
} as const;
/**
 * `eHandShake` has 0 for both group and message, and is still a real head because of its family. A
 * test for the invalid head must therefore compare the whole number: 0x120000 & 0xff is 0 too.
 */
export type ECommMsgHead = Values<typeof ECommMsgHead>;

/** The table. */
export const EGameGuandanMsgHead = {
  eGuandanInvalid: 0x000000,
  eGuandanGameStart: 0x140101,
  eGuandanTribute: 0x140102,
  eGuandanExchangerCard: 0x140103,
  eGuandanPlayCard: 0x140104,
  eGuandanGameOver: 0x140107,
  eGuandanHoldAward: 0x140108,
  eGuandanNotice: 0x140109,
  eGuandanSettleCard: 0x140110,
  eGuandanSelectCard: 0x140111,
  eGuandanRobotPlayReq: 0x140112,
} as const;
/**
 * Numbers leap twice, from 0x140104 to 0x140107 and from 0x140109 to 0x140110. So
 * `eGuandanSettleCard` ends in 16, and 0x14010a is no head of the table.
 */
export type EGameGuandanMsgHead = Values<typeof EGameGuandanMsgHead>;

/** Reserved. */
export const EGameMajongMsgHead = {
  eGameMajongInvalid: 0x000000,
  eMajongGameStartMsg: 0x150101,
} as const;
/**
 * Just two numbers, 0 and 0x150101. The family 0x15 is the highest of these tables.
 */
export type EGameMajongMsgHead = Values<typeof EGameMajongMsgHead>;
