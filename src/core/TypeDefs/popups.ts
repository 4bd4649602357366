import type { Values } from "../../wire/values";

/** The names of the nodes on the pop-up layer. */
export const EPopNodeName = {
  CommonDialogUpdate: "CommonDialogUpdate",
  RealNameNotify: "RealNameNotify",
  RealNameAuthReq: "RealNameAuthReq",
  NetErrorDialog: "NetErrorDialog",
  NoSceneDialog: "NoSceneDialog",
  Toast: "Toast",
  FlashLoading: "FlashLoading",
  LoadingLayer: "LoadingLayer",
  Bankruptcy: "Bankruptcy",
  CommonDialog1: "CommonDialog1",
  WayOnDialog: "WayOnDialog",
  CommonDialog2: "CommonDialog2",
  CommonDialogBigtext: "CommonDialogBigtext",
  AwardResultGold: "AwardResultGold",
  AwardResultGold54: "AwardResultGold54",
  AwardResultCommon: "AwardResultCommon",
  AwardResult: "AwardResult",
  AwardResultUpGrade: "AwardResultUpGrade",
  GoldNotEnough: "GoldNotEnough",
  InviteUI: "InviteUI",
  InviteDuplicateUI: "InviteDuplicateUI",
  InviteStandings: "InviteStandings",
  InviteMyStandings: "InviteMyStandings",
  InviteResult: "InviteResult",
  PlayLogs: "PlayLogs",
  WatchUI: "WatchUI",
  ManualModePanel: "ManualModePanel",
  WatchResult: "WatchResult",
  IMRoundOver: "IMRoundOver",
  GameResult: "GameResult",
  PlayerInfoNode: "PlayerInfoNode",
  eReddotNode: "eReddotNode",
  AboutDialog: "AboutDialog",
  GameTask: "GameTask",
  PaymentSheet: "PaymentSheet",
  FastChargeDegrade: "FastChargeDegrade",
  FastChargeLose: "FastChargeLose",
  FastChargeLoseRecovery: "FastChargeLoseRecovery",
  FastChargeWinDoubleCard: "FastChargeWinDoubleCard",
  FastChargeLoseTimesCard: "FastChargeLoseTimesCard",
  FastChargeWinProtectCard: "FastChargeWinProtectCard",
  FastChargeOneYuanPlayGift: "FastChargeOneYuanPlayGift",
  FirstRechargeBigGiftPackage: "FirstRechargeBigGiftPackage",
  SurpriseGiftPackage: "SurpriseGiftPackage",
  BuddyRoomStandingDuplicate: "BuddyRoomStandingDuplicate",
  BuddyRoomReviewDuplicate: "BuddyRoomReviewDuplicate",
  VideoAdDialog: "VideoAdDialog",
  VideoAdLose: "VideoAdLose",
  VideoAdWin: "VideoAdWin",
  VideoSurpriseIncentiveFund: "VideoSurpriseIncentiveFund",
  VipInfoList: "VipInfoList",
  Store: "Store",
  VipGradeUp: "VipGradeUp",
  SpringGift: "SpringGift",
  KovVipZone: "KovVipZone",
  MonthCard: "MonthCard",
  AdRewardDaily: "AdRewardDaily",
  LimitedTimeDiscount: "LimitedTimeDiscount",
  PopUpPic: "PopUpPic",
  VersionUpdate: "VersionUpdate",
  FourCharge: "FourCharge",
  UpgradeChargeA: "UpgradeChargeA",
  Dressup4: "Dressup4",
} as const;
export type EPopNodeName = Values<typeof EPopNodeName>;

/** Bands of the pop-up layer, the highest in front. They are no child positions. */
export const EPopNodeSiblingIndex = {
  eCommonLayer: 9000,
  eCommonDialog: 9990,
  eAwardDialog: 9996,
  eLoadingLayer: 9998,
  eToast: 9999,
  eNetErrorLayer: 10000,
} as const;
export type EPopNodeSiblingIndex = Values<typeof EPopNodeSiblingIndex>;

/** On what occasion the server has screens pop up. */
export const EPopUpScene = {
  eUserClick: 0,
  eLogin: 1,
  eEnterGameZone: 2,
  eReturnGameZone: 3,
  eGameIng: 4,
  eGameEnd: 5,
} as const;
export type EPopUpScene = Values<typeof EPopUpScene>;

/** Where the player has opened a screen that is there for both. */
export const EOpenedFrom = { eHall: 1, eTable: 2 } as const;

/** Which of a player's past games he wants to see. */
export const EPlayLog = { eCasual: 1, eRoom: 2 } as const;
export type EPlayLog = Values<typeof EPlayLog>;

/** What the six digits of the keypad are. */
export const EKeypadType = { eRoomNo: 1, eMatchPassword: 2 } as const;
export type EKeypadType = Values<typeof EKeypadType>;

/** What a red dot tells of. */
export const EReddotType = {
  eUnknown: 0,
  eGoodsBox: 1,
  eMail: 2,
  eTask: 4,
} as const;
export type EReddotType = Values<typeof EReddotType>;
