/*
 * Sends what the game asks or says about players and takes in what the server tells of them. The
 * many small requests end in a few shared ones, which fill in the game and the player. Incoming
 * messages are either announced by the `answers` table or given to a handler that is registered in
 * the constructor. The proxy's one piece of state is the set of report keys: it comes from the
 * server, and `clientActionReq` sends nothing that isn't in it.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { EGender, EUserInfoReqType } from "../wire/accounts";
import { EActivityReqType, EActivityType } from "../wire/activities";
import { EClientActionType } from "../wire/help";
import {
  type ClientActionListMsg,
  ClientActionListMsgSchema,
  EditUserInfoMsgSchema,
  RealNameAuthMsgSchema,
  ReportCSQuestionMsgSchema,
  ReqActivityInfoSchema,
  ReqClientActionSchema,
  ReqClientInfoSchema,
  ReqUserInfoSchema,
  RespUserInfoSchema,
  type RollMsg,
  RollMsgSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
  RspCSQuestionListMsgSchema,
  RspGamePlayTaskInfoSchema,
  RspLotteryUserListSchema,
  RspTxCallBackMsgSchema,
} from "../wire/messages";
import { answer, type NewsOf } from "./answers";
import { MessageProxy } from "./MessageProxy";
import { tellAdPlatform } from "./users/attribution";
import { takeUserInfo } from "./users/userInfo";

const { User } = EventDefs;

/**
 * No function stands beside these messages to keep them, so a listener has to take what it needs
 * from the event.
 */
const answers = {
  [User.activity_list]: answer(RspActivityListSchema),
  [User.activity_detail]: answer(RspActivityDetailSchema),
  [User.game_play_task_info]: answer(RspGamePlayTaskInfoSchema),
  [User.lottery_user_list]: answer(RspLotteryUserListSchema),
  [User.report_cs_question_msg_list]: answer(RspCSQuestionListMsgSchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {}
}

/** The messages about players: who they are, what they do and ask, what they can earn. */
export class UserProxy extends MessageProxy {
  /** What the server wants to be told of. */
  private actionKeywords: ReadonlySet<string> = new Set();

  constructor() {
    super();
    this.tell(answers);
    this.hear(RespUserInfoSchema, takeUserInfo);
    this.hear(RspTxCallBackMsgSchema, tellAdPlatform);
    this.hear(RollMsgSchema, this.onRollMsg);
    this.hear(ClientActionListMsgSchema, this.onClientActionList, this.onClientActionList);
  }

  /**
   * The default is read at each call and stands in for undefined only. The requests below pass an
   * omitted id on as undefined and so ask for the player; a 0 would be sent as it is.
   */
  userInfoReq(reqType: EUserInfoReqType, userId = kl.DATACENTER.USER_DATA.userID) {
    return this.send(ReqUserInfoSchema, { reqType, gameId: kl.CONFIG.GAME_ID, userId });
  }

  basicUserInfoReq(userId?: number) {
    return this.userInfoReq(EUserInfoReqType.eBasicUserInfo, userId);
  }

  gameUserInfoReq(userId?: number) {
    return this.userInfoReq(EUserInfoReqType.eGameUserInfo, userId);
  }

  guandanUserInfoReq(userId?: number) {
    return this.userInfoReq(EUserInfoReqType.eGuandanUserInfo, userId);
  }

  vipInfoReq(userId?: number) {
    return this.userInfoReq(EUserInfoReqType.eVipInfo, userId);
  }

  kovVipInfoReq(userId?: number) {
    return this.userInfoReq(EUserInfoReqType.eKovVipInfo, userId);
  }

  /** Closes the player's account. */
  logoffAccountReq() {
    // Takes no id, so it can only mean the player who is logged in.
    return this.userInfoReq(EUserInfoReqType.eLogoffAccount);
  }

  clientInfoReq(reqType: number) {
    return this.send(ReqClientInfoSchema, { reqType, sp: kl.CONFIG.SP, hallID: kl.CONFIG.GAME_HALLID });
  }

  updateUserInfoReq(nickname: string, gender: EGender = EGender.eUnkownGender) {
    return this.send(EditUserInfoMsgSchema, { nickname, gender });
  }

  /** A new head picture has been uploaded. */
  updateUserIconReq() {
    return this.send(EditUserInfoMsgSchema, { newIcon: true });
  }

  /** The activities of some kinds have a task list of their own, or something else that is asked for by `taskId`. */
  activityInfoReq(reqType: number, activityId = 0, activityType = 0, taskId = 0) {
    const { GAME_ID: gameId } = kl.CONFIG;
    return this.send(ReqActivityInfoSchema, { reqType, gameId, activityId, activityType, taskId });
  }

  dailyTaskDetailReq() {
    return this.taskListReq(EActivityType.eActivityType_MRBL);
  }

  playTaskDetailReq() {
    return this.taskListReq(EActivityType.eActivityType_MRDJRW);
  }

  dailyTaskAwardReq(taskId: number, userId?: number) {
    return this.taskAwardReq(EActivityReqType.eTaskAward, taskId, userId);
  }

  /** After a video. */
  dailyTaskAwardReq2(taskId: number, userId?: number) {
    return this.taskAwardReq(EActivityReqType.eTaskAwardAfterVideo, taskId, userId);
  }

  /** Use `kl.REPORT_MGR`, which knows of ad cards. */
  clientActionReq(actionKey: string, params: readonly number[] = []) {
    // Before the first list has come the set is empty, and every report ends here with a warning.
    // It isn't stored for later.
    if (!this.isValidActionKey(actionKey)) {
      console.warn("Invalid actionKey: ", actionKey, params);
      return;
    }
    // Parts that a key doesn't have stay undefined: "a.b" fills `gameType` and `module1` only.
    // Anything after a fourth part is dropped.
    const [gameType, module1, module2, module3] = actionKey.split(".");
    // Before the login `userID` is 0, and `wxOpenID` says whose report it is. Afterwards
    // `strParam` stays empty.
    const { userID, wxOpenID } = kl.DATACENTER.USER_DATA;
    this.send(ReqClientActionSchema, {
      type: EClientActionType.eReport,
      gameType,
      module1,
      module2,
      module3,
      strParam: userID > 0 ? "" : wxOpenID,
      params: [...params],
    });
  }

  clientActionKeywordsReq() {
    return this.send(ReqClientActionSchema, { type: EClientActionType.eKeywords });
  }

  isValidActionKey(key: string) {
    // The whole key has to match; the beginning of a listed key isn't enough.
    return this.actionKeywords.has(key);
  }

  realNameAuthReq(realName: string, idNumber: string) {
    return this.send(RealNameAuthMsgSchema, { idType: 1, realName, idNumber });
  }

  /** Files a question with customer service, or asks for those filed before: `repType` is an `EReportCSQuestionType`. */
  reportCSRuestionMsgReq(repType: number, subject = "", content = "", noteType = 0) {
    return this.send(ReportCSQuestionMsgSchema, { repType, subject, content, noteType });
  }

  private taskListReq(activityType: EActivityType) {
    const { GAME_ID: gameId } = kl.CONFIG;
    // Leaves out the activity's id: the type alone says which task list is meant.
    return this.send(ReqActivityInfoSchema, { reqType: EActivityReqType.eDetail, gameId, activityType });
  }

  private taskAwardReq(reqType: number, taskId: number, userId = 0) {
    // Unlike in `userInfoReq`, a 0 means the player here too, just like an omitted id.
    const awardUserId = userId > 0 ? userId : kl.DATACENTER.USER_DATA.userID;
    return this.send(ReqActivityInfoSchema, { reqType, gameId: kl.CONFIG.GAME_ID, taskId, awardUserId });
  }

  private onClientActionList(list?: ClientActionListMsg) {
    console.info("tabo-h5 : onClientActionList", list);
    // Replaces the former keys instead of adding to them. Without a list the set is empty, and
    // reports stop until the next one.
    this.actionKeywords = new Set(list?.keywords);
  }

  private onRollMsg(message: RollMsg) {
    // The record comes first, because the event carries no message: listeners have to read it from
    // `ROLLMSG_DATA`.
    kl.DATACENTER.ROLLMSG_DATA.recvRollMsg(message);
    EventMgr.emit(User.roll_msg);
  }
}
