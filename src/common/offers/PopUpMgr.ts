import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { untilClosed } from "../../core/popups/untilClosed";
import { EPopUpScene } from "../../core/TypeDefs";
import { clock, type Node } from "../../engine";
import type { PopUpMoment } from "../../net/records/UserData";
import { EPopUpId } from "../../wire/hall";
import { findContent, openPopUp, type PopUp } from "./popUps";
import { type Stop, Walk } from "./Walk";

const MOMENT_MS = 1000;

/** Opens the screens, one after another, that the server wants shown at a moment. */
export class PopUpMgr {
  static readonly instance = new PopUpMgr();

  /** Why the screens are open. */
  private from: PopUpMoment = EPopUpScene.eLogin;
  private readonly walk = new Walk();
  private readonly news: (() => Stop)[] = [];

  /** What is left of an earlier moment is not shown any more. */
  startPop(moment: PopUpMoment) {
    this.from = moment;
    this.walk.end();
    this.walk.follow(wayThrough(takePopUps(moment), moment)).then((isOver) => {
      if (isOver) this.walk.follow(this.wayToNews());
    });
  }

  /** What comes by itself waits until the hall has greeted the player, and nothing else is open. */
  showNews(open: () => Stop) {
    this.news.push(open);
    this.goOn();
  }

  /** The player rests in the hall: whatever has been waiting may come. */
  goOn() {
    if (!kl.DATACENTER.COMMON_DATA.isFirstInHallScene) this.walk.follow(this.wayToNews());
  }

  /** The player has gone elsewhere. */
  stopPop() {
    this.news.length = 0;
    this.walk.end();
  }

  /** First come the operator's notices. */
  private *wayToNews(): Generator<Stop, void> {
    yield untilAlone();
    EventMgr.emit(EventDefs.Global.ctrl_point_pop_show);
    while (this.news.length > 0) {
      yield untilAtRest();
      yield this.news.shift()?.();
    }
  }

  /** Tells the operator what players do with a screen that has opened by itself. */
  reportPopUp(key: string) {
    kl.REPORT_MGR.report(key, [this.from, Number(kl.DATACENTER.USER_DATA.isVipValid())]);
  }
}

function* wayThrough(popUps: readonly PopUp[], from: PopUpMoment): Generator<Stop, void> {
  for (const popUp of popUps) {
    if (popUp.id === EPopUpId.ePopUp_Unknown) break;
    yield untilAlone();
    const content = findContent(popUp);
    // Until that has come the player may have opened something himself.
    yield content.then(untilAlone);
    yield openPopUp(popUp, content, from);
  }
}

/** What the player has opened himself comes first, but for the zones, over which they open as over the hall. */
async function untilAlone(): Promise<undefined> {
  for (let screen = inFront(); screen; screen = inFront()) await untilClosed(screen);
}

/** Nothing follows within a moment either. */
async function untilAtRest(): Promise<undefined> {
  do {
    await untilAlone();
    await clock.wait(MOMENT_MS);
  } while (inFront());
}

function inFront(): Node | undefined {
  const screen = kl.POPLAYER_MGR?.getCurPopNode();
  return screen?.get(PopComponent)?.path === PrefabConf.Hall.gamezone_list.path ? undefined : screen;
}

/** They are shown once. */
function takePopUps(moment: PopUpMoment): PopUp[] {
  const { popUpIdsMap, popUpParamsMap, popUpPicsMap } = kl.DATACENTER.USER_DATA;
  const pictures = popUpPicsMap[moment];
  const params = popUpParamsMap[moment];
  const popUps = popUpIdsMap[moment].map((id, index) => ({
    id,
    picture: pictures[index] ?? "",
    param: params[index] ?? "",
  }));
  popUpIdsMap[moment] = [];
  return popUps;
}
