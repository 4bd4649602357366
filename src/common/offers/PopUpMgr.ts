import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { untilClosed } from "../../core/popups/untilClosed";
import { EPopUpScene } from "../../core/TypeDefs";
import type { Node } from "../../engine";
import type { PopUpMoment } from "../../net/records/UserData";
import { EPopUpId } from "../../wire/enums";
import { openPopUp, type PopUp } from "./popUps";
import { type Stop, Walk } from "./Walk";

/** Opens the screens, one after another, that the server wants shown at a moment. */
export class PopUpMgr {
  static readonly instance = new PopUpMgr();

  /** Why the screens are open. */
  private from: PopUpMoment = EPopUpScene.eLogin;
  private readonly walk = new Walk();

  startPop(moment: PopUpMoment) {
    this.from = moment;
    this.walk.follow(wayThrough(takePopUps(moment), moment, kl.POPLAYER_MGR?.getCurPopNode()));
  }

  /** The player has gone elsewhere. */
  stopPop() {
    this.walk.end();
  }

  /** Tells the operator what players do with a screen that has opened by itself. */
  reportPopUp(key: string) {
    kl.REPORT_MGR.report(key, [this.from, Number(kl.DATACENTER.USER_DATA.isVipValid())]);
  }
}

/** After the last of them come the notices that have been waiting. */
function* wayThrough(popUps: readonly PopUp[], from: PopUpMoment, ground?: Node): Generator<Stop, void> {
  for (const popUp of popUps) {
    if (popUp.id === EPopUpId.ePopUp_Unknown) break;
    yield untilAlone(ground).then(() => openPopUp(popUp, from));
  }
  yield untilAlone(ground);
  EventMgr.emit(EventDefs.Global.ctrl_point_pop_show);
}

/** What the player has opened himself comes first. */
async function untilAlone(ground?: Node): Promise<undefined> {
  const current = () => kl.POPLAYER_MGR?.getCurPopNode();
  for (let screen = current(); screen && screen !== ground; screen = current()) await untilClosed(screen);
}

/** Those before the zones are shown once. */
function takePopUps(moment: PopUpMoment): PopUp[] {
  const { popUpIdsMap, popUpParamsMap, popUpPicsMap } = kl.DATACENTER.USER_DATA;
  const pictures = popUpPicsMap[moment];
  const params = popUpParamsMap[moment];
  const popUps = popUpIdsMap[moment].map((id, index) => ({
    id,
    picture: pictures[index] ?? "",
    param: params[index] ?? "",
  }));
  if (moment === EPopUpScene.eEnterGameZone) popUpIdsMap[moment] = [];
  return popUps;
}
