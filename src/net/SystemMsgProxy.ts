/*
 * Hands general results, refused logins and control points from the server on as `Global` events,
 * and sends the request for a control point. It keeps nothing itself, so whoever needs a message
 * must be listening when it comes.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import {
  type GeneralMsg,
  GeneralMsgSchema,
  type RefuseLoginMsg,
  RefuseLoginMsgSchema,
  ReqReferencePointSchema,
  type RespReferencePoint,
  RespReferencePointSchema,
} from "../wire/messages";
import { MessageProxy } from "./MessageProxy";

const { Global } = EventDefs;

/**
 * Merged into the shared interface, which ties these event names to what they carry.
 */
declare module "../core/EventDefs" {
  interface EventArgs {
    "Global.refuse_login": [refusal: RefuseLoginMsg];
    "Global.ctrl_point_msg": [point: RespReferencePoint];
  }
}

/** General results, refused logins and control points. */
export class SystemMsgProxy extends MessageProxy {
  constructor() {
    super();
    this.hear(GeneralMsgSchema, this.onGeneralMsg);
    this.hear(RefuseLoginMsgSchema, (refusal) => EventMgr.emit(Global.refuse_login, refusal));
    this.hear(RespReferencePointSchema, this.onReferencePointRsp);
  }

  referencePointReq(eventPoint: number, moduleId: number, zoneAdaptID: number, reqType: number) {
    return this.send(ReqReferencePointSchema, { eventPoint, moduleId, zoneAdaptID, reqType });
  }

  private onGeneralMsg(general: GeneralMsg) {
    const { requestMsgType: head, reason, reasonType, result } = general;
    // Splits the number into its bytes for the log, the highest first: 0x010203 reads 1:2:3. The
    // first part isn't masked, so it also shows whatever lies above 24 bits.
    const bytes = [head >> 16, (head >> 8) & 0xff, head & 0xff].join(":");
    console.info(`onGeneralMsg requestHead[${bytes}] ${reason} ${reasonType} ${result}`);
    EventMgr.emit(Global.general_msg, general);
  }

  private onReferencePointRsp(point: RespReferencePoint) {
    console.info("onReferencePointRsp referencePoint=", point);
    EventMgr.emit(Global.ctrl_point_msg, point);
  }
}
