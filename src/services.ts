/*
 * Puts the program together: it merges the screens of all subsystems, says which pictures each
 * scene waits for and lists how each service is made. Importing the module already hands these
 * tables to `kl` and the bundle manager, while the makers are functions that run only when called.
 * What is imported dynamically, such as two of the scenes, the extension and the online services,
 * is loaded on demand.
 */
import { sounds } from "../generated/sounds";
import { prefabs as common } from "./common/prefabs";
import { AudioMgr } from "./common/sound/AudioMgr";
import { AdMgr } from "./common/videos/AdMgr";
import { TestVideo } from "./common/videos/TestVideo";
import { NO_NETWORK } from "./common/videos/Video";
import {
  builtIn,
  type Layouts,
  provideLayouts,
  provideScenes,
  provideSounds,
  withPictures,
} from "./core/BundleMgr";
import { ConfigDef } from "./core/ConfigDef";
import { type Extensions, ExtModuleLoader } from "./core/ExtModuleLoader";
import { KLi18n } from "./core/KLi18n";
import { kl, makeInto, type StartMakers } from "./core/kl";
import { PhoneTool } from "./core/phone/PhoneTool";
import { AdFactory, ChargeFactory } from "./core/phone/SdkFactory";
import { prefabs as core } from "./core/prefabs";
import type { LeadersOf } from "./core/Screens";
import { Utils } from "./core/utils/Utils";
import { WapTools } from "./core/WapTools";
import { prefabs as gameend } from "./gameend/prefabs";
import { prefabs as hall } from "./hall/prefabs";
import { prefabs as logs } from "./logs/prefabs";
import { prefabs as match } from "./match/prefabs";
import { CommCenterProxy } from "./net/CommCenterProxy";
import { CtrlPointMgr } from "./net/CtrlPointMgr";
import { KLHotUpdate } from "./net/KLHotUpdate";
import { NetProxy } from "./net/NetProxy";
import { ReportMgr } from "./net/ReportMgr";
import { CommonData } from "./net/records/CommonData";
import { HallData } from "./net/records/HallData";
import { RollMsgData } from "./net/records/RollMsgData";
import { UserData } from "./net/records/UserData";
import { prefabs as promo } from "./promo/prefabs";
import { prefabs as rooms } from "./rooms/prefabs";
import { prefabs as shop } from "./shop/prefabs";
import { TestPayment } from "./shop/TestPayment";
import firstScene from "./start/FirstScene.prefab";
import logoScene from "./start/LogoScene.prefab";
import { prefabs as start } from "./start/prefabs";
import { prefabs as table } from "./table/prefabs";
import { EChargeType } from "./wire/shop";

/** Every screen that there is; each subsystem lists its own in its `prefabs.ts`. */
export const layouts = {
  ...core,
  ...common,
  ...start,
  ...hall,
  ...table,
  ...gameend,
  ...logs,
  ...match,
  ...rooms,
  ...shop,
  ...promo,
} satisfies Layouts;

/**
 * This adds types only. `layouts` is checked with `satisfies` rather than annotated as `Layouts`,
 * so its exact keys survive and a screen added to a `prefabs.ts` is known here without further
 * work.
 */
declare module "./core/Screens" {
  interface Screens extends LeadersOf<typeof layouts> {}
}

/** A scene waits for the pictures of what stands on it too. */
export const sceneLayouts: Layouts = {
  FirstScene: withPictures(["start", "title", "own"], builtIn(firstScene)),
  LogoScene: withPictures(["start", "title", "own"], builtIn(logoScene)),
  HallScene: withPictures(["common", "hall", "backdrop", "own"], () => import("./hall/HallScene.prefab")),
  GameScene: withPictures(
    ["common", "cards", "table", "felt"],
    () => import("./table/scene/GameScene.prefab"),
  ),
};

/** Each registers itself with `kl` when it arrives. */
const extensions: Extensions = {
  MiniModule: () => import("./core/MiniModule"),
};

/** Later services may use earlier ones while they are made. */
export const services: StartMakers = {
  CONFIG: makeConfig,
  // Hands out the imported `Utils` itself, where most other makers create an instance.
  UTILS: () => Utils,
  WAP_TOOLS: () => new WapTools(),
  // The records are made in this order onto one new object, which becomes `kl.DATACENTER` when the
  // last is done.
  DATACENTER: () =>
    makeInto(
      {},
      {
        USER_DATA: () => new UserData(),
        HALL_DATA: () => new HallData(),
        COMMON_DATA: () => new CommonData(),
        ROLLMSG_DATA: () => new RollMsgData(),
        SOCIA_DATA: () => ({ reportDescription: "" }),
      },
    ),
  // `new NetProxy()` is evaluated first and the proxy is attached to it afterwards, so the
  // constructor of `NetProxy` can't count on `COMMCENTER_PROXY`.
  NET: () => makeInto(new NetProxy(), { COMMCENTER_PROXY: () => new CommCenterProxy() }),
  AUDIO_MGR: () => new AudioMgr(),
  REPORT_MGR: () => new ReportMgr(),
  PHONE_TOOL: () => new PhoneTool(),
  HOT_UPDATE: () => new KLHotUpdate(),
  I18N: () => new KLi18n(),
  CTRLPOINT: () => new CtrlPointMgr(),
  EXTMODULE_LOADER: () => new ExtModuleLoader(extensions),
};

// The second argument is a function, so this call doesn't import the online services by itself;
// the tests pass their own loader in its place.
kl.provide(services, () => import("./onlineServices"));
provideLayouts(layouts);
provideSounds(sounds);
provideScenes(sceneLayouts);

/**
 * It has to stay a function declaration: `services` refers to it further up, and a `const` would
 * not be initialised yet when the module loads.
 */
function makeConfig() {
  const config = new ConfigDef();
  // Works with the local `config`, because `kl.CONFIG` can't hold the result before this function
  // returns.
  if (config.USE_VIDEO_AD) AdMgr.init();
  // The test payment and the test video are registered in test mode only. The same flag makes
  // `canPay` in `DepositeProxy` accept a page in a browser, so a purchase there gets as far as an
  // order.
  if (config.isTestMode) {
    ChargeFactory.register(EChargeType.eOrbelCharge, new TestPayment());
    AdFactory.register(NO_NETWORK, new TestVideo());
  }
  return config;
}
