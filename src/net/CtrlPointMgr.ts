import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { isObject, parseJson } from "../core/utils/json";
import { ECtrlPointMsgType } from "../wire/hall";
import type { RespReferencePoint } from "../wire/messages";

const { Global } = EventDefs;

/** Where a notice leads: a handler or a screen, by its type, and what else that wants to know. */
export interface CtrlPointAction {
  type?: number | string;
}

type Handler = (action: CtrlPointAction) => void;

declare module "../core/EventDefs" {
  interface EventArgs {
    /** The JSON text that names a screen and what it is to show. */
    "Global.ctrl_point_module_jump": [jump: string];
    "Global.ctrl_point_img_click": [action: CtrlPointAction];
  }
}

/** A point of this `controlType` leads the player somewhere without a word. */
const JUMP = 4;

/** Shorter texts can't name anything. */
const SHORTEST_ACTION = 4;

/** Control points: the server shows the player notices or leads him to a screen, one after another. */
export class CtrlPointMgr {
  private readonly dataSequeue: RespReferencePoint[] = [];
  private readonly immeEventPoints = new Set<number>();
  private readonly ctrlpointHandlers = new Map<string, Handler>();

  constructor() {
    EventMgr.on(Global.ctrl_point_msg, this.onCtrlPointMsg, this);
    EventMgr.on(Global.ctrl_point_pop_show, this.showCurCtrlPointDialog, this);
  }

  createPointKey(type: number | string = "", suffix: number | string = "") {
    return `KEY_CTRLPOINT_${type}${suffix}`;
  }

  registerHandler(key: string, handler: Handler, target?: object) {
    this.ctrlpointHandlers.set(key, handler.bind(target));
  }

  unregisterHandler(key: string) {
    this.ctrlpointHandlers.delete(key);
  }

  unregisterAllHandler() {
    this.ctrlpointHandlers.clear();
  }

  /** Points of this event are shown at once instead of queued. */
  registerImmeEventPoint(eventPoint: number) {
    this.immeEventPoints.add(eventPoint);
  }

  unregisterImmeEventPoint(eventPoint: number) {
    this.immeEventPoints.delete(eventPoint);
  }

  /** The next notice comes when the player closes this one, not when he follows its button. */
  showCurCtrlPointDialog() {
    const point = this.dataSequeue.shift();
    if (!point || kl.CONFIG.isNoctar) return;
    const showNext = this.dataSequeue.length > 0 ? () => this.showCurCtrlPointDialog() : undefined;
    this.show(point, showNext);
  }

  showCtrlPointDialog(point: RespReferencePoint, showNext?: () => void) {
    const action = parseAction(actionTextOf(point));
    const act = () => action && this.doCtrlCallback(action);
    if (point.msgType === ECtrlPointMsgType.eTxtCMT) {
      kl.POPLAYER_MGR?.showCommonDialog1({
        title: point.msgSubject,
        contentText: point.msgContent,
        rightBtnText: point.buttonText,
        rightCallback: act,
        closeCallback: showNext,
      });
    } else if (point.msgType === ECtrlPointMsgType.ePicCMT) {
      kl.POPLAYER_MGR?.showCtrlPointImgDialog({
        data: point,
        ctrlpointCallback: act,
        closeCallback: showNext,
      });
    } else kl.POPLAYER_MGR?.showToast("目前不支持此类型的控制点", 2);
  }

  doCtrlCallback(action: CtrlPointAction) {
    EventMgr.emit(Global.ctrl_point_img_click, action);
    this.ctrlpointHandlers.get(this.createPointKey(action.type))?.(action);
  }

  private onCtrlPointMsg(point: RespReferencePoint) {
    if (this.immeEventPoints.has(point.eventpoint)) this.show(point);
    else this.dataSequeue.push(point);
  }

  private show(point: RespReferencePoint, showNext?: () => void) {
    if (point.controlType !== JUMP) this.showCtrlPointDialog(point, showNext);
    else if (parseAction(point.controlData)) EventMgr.emit(Global.module_jump, point.controlData);
  }
}

/** A picture has an action of its own. */
function actionTextOf({ msgType, controlData, referencePointPic }: RespReferencePoint) {
  if (msgType === ECtrlPointMsgType.ePicCMT) return referencePointPic[0]?.controlData;
  return msgType === ECtrlPointMsgType.eTxtCMT ? controlData : undefined;
}

function parseAction(text = ""): CtrlPointAction | undefined {
  if (text.length < SHORTEST_ACTION) return undefined;
  return parseJson(text, isObject, "tabo-h5 : 控制点跳转参数配置错误");
}
