/** Who a player is: accounts, how one logs in to them, and what they tell of him. */
import type { Values } from "./values";

/** Kinds of requests for a player's information. */
export const EUserInfoReqType = {
  eUnknown: 0,
  eBasicUserInfo: 1,
  eGameUserInfo: 2,
  eGameStatics: 3,
  eAchievementStatus: 4,
  ePersonalFile: 5,
  eGuandanUserInfo: 6,
  eWechatService: 7,
  eLogoffAccount: 10000,
  eVipInfo: 9,
  eKovVipInfo: 10,
} as const;
export type EUserInfoReqType = Values<typeof EUserInfoReqType>;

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
export type EAccountType = Values<typeof EAccountType>;

/** How the game came to the player. */
export const ERegisterType = {
  eUnkownRegisterType: 0,
  eWap: 1,
  eDownload: 7,
  ePreInstall: 8,
} as const;
export type ERegisterType = Values<typeof ERegisterType>;

/** The `reasonType` of a login that is refused for its account or password: only then the device forgets the account. */
export const WRONG_ACCOUNT = 1;

/** The reason for which a player who is logged in hears that he is so no more. */
export const ON_ANOTHER_DEVICE = 9;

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
export type ELoginType = Values<typeof ELoginType>;

/** What a guest's account is bound to. */
export const EAccountBindType = {
  ePhone: 1,
  eWechat: 2,
  eQQ: 3,
  eGoogle: 5,
  eMobileSDK: 8,
  eKovVip: 101,
} as const;
export type EAccountBindType = Values<typeof EAccountBindType>;

/** What a notice to the player is. */
export const EUserNotice = {
  /** The mini game's platform knows who he is, the game does not yet. */
  eProfileWanted: 3,
  /** Both do. */
  eKnownOnWechat: 4,
  eTextMessage: 100,
} as const;

/** What a code that comes by text message is for. */
export const ECodePurpose = { eKovVip: 3 } as const;
export type ECodePurpose = Values<typeof ECodePurpose>;

export const EGender = {
  eUnkownGender: 0,
  eMale: 1,
  eFemale: 2,
} as const;
export type EGender = Values<typeof EGender>;

/** What a player's head id stands for; all others are numbers of pictures that everybody can choose. */
export const EHeadId = {
  /** No picture. */
  eNone: 11,
  /** The player's own picture, which the resource server keeps. */
  eOwn: 101,
  /** A picture whose address comes with it, or is asked for. */
  eElsewhere: 102,
} as const;
