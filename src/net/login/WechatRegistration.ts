/*
 * Registers a new mini game player with his WeChat profile and takes that profile over into the
 * user's records. A notice from the server enters at `take`, which stores the ids and, for an
 * unknown player, asks the platform for the profile. The profile is kept in `user` while the
 * registration is under way. Once the user id is known, `finish` uses it up, copies it to the
 * records and has the head picture reported.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { platformSdk } from "../../core/phone/platformSdk";
import type { WechatProfile, WechatUser } from "../../core/phone/SdkFactory";
import { coverWhile } from "../../core/popups/coverWhile";
import { EAccountType, EHeadId, ERegisterType, EUserNotice } from "../../wire/accounts";
import type { ReqRegisterSchema, UserNotice } from "../../wire/messages";
import { ActionKeyDefs } from "../ActionKeyDefs";

const { login: Key } = ActionKeyDefs;

declare module "../../core/EventDefs" {
  interface EventArgs {
    /** The login waits for the player. */
    "Ca.user_notice": [];
    /** Whether the head picture has changed as well. */
    "User.update_user_info_ui": [withHead?: boolean];
    "User.update_user_head_info": [head: HeadChange];
  }
}

export interface HeadChange {
  userId: number;
  updateTime: number;
  headurl?: string;
  iconId?: number;
  headFrameId: number;
  nickname: string;
  /** The new picture waits for its review. */
  isChecking?: boolean;
}

const { eProfileWanted, eKnownOnWechat } = EUserNotice;

type Fields = MessageInitShape<typeof ReqRegisterSchema>;

/** On the mini game a new player registers with his WeChat profile. */
export class WechatRegistration {
  /** Of the player who is being registered. */
  private user: WechatUser | undefined;

  /**
   * Sending is left to the caller, so that this class needs no proxy of its own.
   */
  constructor(private readonly register: (fields: Fields) => void) {}

  take({ type, content }: UserNotice) {
    if (type !== eProfileWanted && type !== eKnownOnWechat) return;
    // The first part is skipped: "x,ada,k1" gives the open id "ada" and the session key "k1".
    // Parts that are absent become empty strings.
    const [, openId = "", sessionKey = ""] = content.split(",");
    kl.DATACENTER.USER_DATA.wxOpenID = openId;
    kl.DATACENTER.USER_DATA.session_key = sessionKey;
    // A player known on WeChat needs no profile. For a new one the whole notice goes along, since
    // it is sent back as `registerAccount`.
    if (type === eKnownOnWechat) kl.SDK?.setOpenId(openId);
    else this.askProfile(content);
  }

  /** Says whether there was a profile to finish the registration with. */
  finish(userId: number): boolean {
    const { user } = this;
    // Emptied at once, so that a second call without a new registration finds nothing and returns
    // false.
    this.user = undefined;
    if (user) reportTencentHeadImg(userId, user);
    return !!user;
  }

  private askProfile(notice: string) {
    // Without a platform SDK nothing is asked and no registration follows. A refusal without
    // `errMsg` is reported as one of the user info.
    platformSdk()?.getUserInfo(
      (profile) => this.onProfile(profile, notice),
      ({ errMsg = "" }) =>
        report(errMsg.includes("privacy") ? Key.wxauth_refuse_privacy : Key.wxauth_refuse_userinfo),
      undefined,
      () => {
        report(Key.wxauth_show);
        EventMgr.emit(EventDefs.Ca.user_notice);
        kl.POPLAYER_MGR?.hideLoadingLayer();
      },
    );
  }

  private onProfile({ userInfo, iv, encryptedData }: Partial<WechatProfile>, notice: string) {
    // The registration needs all three; if one is missing, neither `user` is set nor anything
    // sent.
    if (!userInfo || !iv || !encryptedData) return console.warn("tabo-h5 : incomplete WeChat profile");
    const { CONFIG, DATACENTER, SDK } = kl;
    // Kept before the request goes out, because `finish` needs it when the user id has come.
    this.user = userInfo;
    this.register({
      accountType: EAccountType.eWxMiniPrograms,
      registerAccount: notice,
      identifyCode: `${encryptedData},${iv}`,
      nickname: userInfo.nickName,
      gender: userInfo.gender,
      version: CONFIG.GAME_VERSION,
      gameModel: DATACENTER.COMMON_DATA.terminalInfo,
      regType: ERegisterType.eWap,
      param: JSON.stringify(platformSdk()?.getEnterOptionsSync() ?? {}),
    });
    report(Key.wxauth_agree);
    SDK?.onRegister();
  }
}

const report = (key: string) => kl.REPORT_MGR.report(key);

/** Takes a WeChat profile over, head picture included. */
export function reportTencentHeadImg(userId: number, user: WechatUser) {
  const { USER_DATA } = kl.DATACENTER;
  USER_DATA.regionStr = `${user.province} ${user.city}`;
  USER_DATA.nickname = user.nickName;
  USER_DATA.gender = user.gender;
  // Only the reply, the callback's second argument, counts here; this promise is never rejected by
  // the callback.
  const upload = new Promise<string>((answer) => {
    kl.WAP_TOOLS.reportHeadImgUrl(userId, user.avatarUrl, (_, reply) => answer(reply));
  });
  // Region, name and gender are in the records already, but the events wait for the reply.
  coverWhile(upload).then((reply) => {
    // Case and outer blanks do not matter, so " Success" counts too. After any other reply
    // `iconID` stays, yet both events are still sent.
    if (reply.trim().toLowerCase() === "success") USER_DATA.iconID = EHeadId.eOwn;
    // Read only now, so the event carries the frame and name that hold after the upload.
    const { headFrameId, nickname } = USER_DATA;
    const change = { userId, updateTime: Date.now(), headurl: user.avatarUrl, headFrameId, nickname };
    EventMgr.emit(EventDefs.User.update_user_info_ui, true);
    EventMgr.emit(EventDefs.User.update_user_head_info, change);
  });
}
