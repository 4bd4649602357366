/*
 * Builds the account requests from the shared records under `kl` and hands them to the sending
 * methods inherited from `MessageProxy`. Registration goes out by `send`, the others by `sendNow`.
 * The login is the one that has to wait for the phone first, so it makes sure afterwards that the
 * connection is still the one it began on. A subclass registers with fields of its own through
 * `sendRegistration`, which adds the ids of the app.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../../core/kl";
import { ESdkLoginType } from "../../core/phone/SdkConstants";
import { randomString } from "../../core/utils/texts";
import { EAccountType, EGender, ERegisterType } from "../../wire/accounts";
import {
  ReqGuestBindSchema,
  ReqIDFAInMsgSchema,
  ReqLoginMsgSchema,
  ReqLogoutSchema,
  ReqMOMsgSchema,
  ReqRegisterSchema,
} from "../../wire/messages";
import { MessageProxy } from "../MessageProxy";
import { NetMgr } from "../NetMgr";

/** With what a player comes to the server. */
export interface Credentials {
  account: string;
  pwd: string;
  loginType?: number;
  /** "KLLOCAL" for the operator's own accounts, whatever the type says. */
  mid?: string;
  pkgName?: string;
}

/** All that is asked about accounts. */
export abstract class AccountRequests extends MessageProxy {
  /** Says whether the server hears it: who is connected anew before it goes begins anew as well. */
  async loginReq({ account, pwd, loginType, mid, pkgName = "" }: Credentials): Promise<boolean> {
    const { CONFIG, DATACENTER, PHONE_TOOL } = kl;
    const { COMMON_DATA, USER_DATA } = DATACENTER;
    // "KLLOCAL" wins over a given type, and the configured type counts only when neither is there.
    // A `loginType` of 0 is kept, as `??` passes over null and undefined alone.
    const type = mid === "KLLOCAL" ? ESdkLoginType.eKelo : (loginType ?? CONFIG.LOGIN_TYPE);
    // With another type the password in the records stays as it was.
    if (type === ESdkLoginType.eKelo) USER_DATA.pwd = pwd;
    // Noted before the waiting below, during which the connection may be replaced.
    const { channelId } = NetMgr.instance;
    const [IDFA, exParam] = await Promise.all([
      PHONE_TOOL.getIDFAAsync(),
      pkgName.endsWith("HUAWEI") ? PHONE_TOOL.getTrackIdAsync() : "",
    ]);
    // A login begun on the old channel must not go out on the new one, where the login begins anew
    // by itself.
    if (channelId !== NetMgr.instance.channelId) return false;
    console.info(`tabo-h5 : loginReq ${account} type=${type} inviteUserId=${USER_DATA.inviteUserId}`);
    const sent = this.sendNow(ReqLoginMsgSchema, {
      ...this.app,
      account,
      userPwd: pwd,
      loginType: type,
      version: CONFIG.GAME_VERSION,
      apn: COMMON_DATA.networkTypeName,
      osInfo: PHONE_TOOL.getOSInfo(),
      terminalInfo: COMMON_DATA.terminalInfo,
      IDFA,
      inviteUserId: USER_DATA.inviteUserId,
      exParam,
    });
    return !!sent;
  }

  /** Makes a new account, by default a guest's. */
  registerReq(accountType: EAccountType = EAccountType.eGuest) {
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    // A password that is already in the records stays, so asking twice does not change it.
    USER_DATA.pwd ||= randomString(6);
    this.sendRegistration({
      accountType,
      regType: ERegisterType.eDownload,
      nickname: `rzgd-${randomString(6)}`,
      gender: EGender.eMale,
      gameModel: COMMON_DATA.terminalInfo,
    });
  }

  logoutReq() {
    this.sendNow(ReqLogoutSchema, { type: 1 });
  }

  /** Asks for a code by text message. */
  moMsgReq(phone: string, type: number) {
    return this.sendNow(ReqMOMsgSchema, { phone, type, gameID: kl.CONFIG.GAME_ID, sp: kl.CONFIG.SP });
  }

  questBindReq(bindType: number, account: string, identifyCode: string) {
    return this.sendNow(ReqGuestBindSchema, { bindType, account, identifyCode });
  }

  protected idfaReq(IDFA: string) {
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    this.sendNow(ReqIDFAInMsgSchema, {
      IDFA,
      ip: USER_DATA.user_ip,
      osInfo: kl.PHONE_TOOL.getOSInfo(),
      terminalInfo: COMMON_DATA.terminalInfo,
      sp: kl.CONFIG.SP,
    });
  }

  protected sendRegistration(fields: MessageInitShape<typeof ReqRegisterSchema>) {
    // `fields` comes last, so a caller's value wins over that of the app.
    this.send(ReqRegisterSchema, { ...this.app, ...fields });
  }

  private get app() {
    const { SP: sp, GAME_ID: gameId, GAME_HALLID: hallID } = kl.CONFIG;
    return { sp, gameId, hallID };
  }
}
