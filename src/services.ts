import { sounds } from "../generated/sounds";
import { CardUtilsNew } from "./cards/CardUtilsNew";
import { GameData } from "./cards/GameData";
import { GuandanProxy } from "./cards/GuandanProxy";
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
import { type DataCenter, kl, type Makers, makeInto, type Proxies, type Services } from "./core/kl";
import { PhoneTool } from "./core/PhoneTool";
import { prefabs as core } from "./core/prefabs";
import { RollMsgData } from "./core/RollMsgData";
import { AdFactory, ChargeFactory } from "./core/SdkFactory";
import { SystemMgr } from "./core/SystemMgr";
import { Utils } from "./core/Utils";
import { WapTools } from "./core/WapTools";
import { prefabs as gameend } from "./gameend/prefabs";
import { prefabs as hall } from "./hall/prefabs";
import { GuandanMatchProxy } from "./match/GuandanMatchProxy";
import { CaProxy } from "./net/CaProxy";
import { CommCenterProxy } from "./net/CommCenterProxy";
import { CtrlPointMgr } from "./net/CtrlPointMgr";
import { GameLobbyProxy } from "./net/GameLobbyProxy";
import { GoodPlayProxy } from "./net/GoodPlayProxy";
import { KLHotUpdate } from "./net/KLHotUpdate";
import { MagicProxy } from "./net/MagicProxy";
import { MsgboxProxy } from "./net/MsgboxProxy";
import { NetProxy } from "./net/NetProxy";
import { OtherMsgProxy } from "./net/OtherMsgProxy";
import { ReportMgr } from "./net/ReportMgr";
import { CommonData } from "./net/records/CommonData";
import { HallData } from "./net/records/HallData";
import { UserData } from "./net/records/UserData";
import { SystemMsgProxy } from "./net/SystemMsgProxy";
import { UserProxy } from "./net/UserProxy";
import { prefabs as promo } from "./promo/prefabs";
import { GuandanInviteProxy } from "./rooms/GuandanInviteProxy";
import { DepositeProxy } from "./shop/DepositeProxy";
import { prefabs as shop } from "./shop/prefabs";
import { TestPayment } from "./shop/TestPayment";
import { WechatPaySDK } from "./shop/WechatPaySDK";
import firstScene from "./start/FirstScene.prefab";
import logoScene from "./start/LogoScene.prefab";
import { prefabs as start } from "./start/prefabs";
import { prefabs as table } from "./table/prefabs";
import { EChargeType } from "./wire/enums";

/** In this order two proxies hear the same message. Families that the game does not use have nothing to do. */
const proxies: Makers<Proxies> = {
  COMMCENTER_PROXY: () => new CommCenterProxy(),
  COMMON_PROXY: () => ({}),
  CA_PROXY: () => new CaProxy(),
  USER_PROXY: () => new UserProxy(),
  LOBBY_PROXY: () => new GameLobbyProxy(),
  SOCIAL_PROXY: () => ({}),
  FRIEND_PROXY: () => ({}),
  DYNAMI_PROXY: () => ({}),
  DEPOSITE_PROXY: () => new DepositeProxy(),
  FORUM_PROXY: () => ({}),
  MSGBOX_PROXY: () => new MsgboxProxy(),
  MAGIC_PROXY: () => new MagicProxy(),
  SYSTEM_PROXY: () => new SystemMsgProxy(),
  GOODPLAY_PROXY: () => new GoodPlayProxy(),
  GUANDAN_MATCH_PROXY: () => new GuandanMatchProxy(),
  GUANDAN_INVITE_PROXY: () => new GuandanInviteProxy(),
  GUANDAN_PROXY: () => new GuandanProxy(),
  OTHERMSG_PROXY: () => new OtherMsgProxy(),
};

const records: Makers<DataCenter> = {
  USER_DATA: () => new UserData(),
  HALL_DATA: () => new HallData(),
  COMMON_DATA: () => new CommonData(),
  GAME_DATA: () => new GameData(),
  ROLLMSG_DATA: () => new RollMsgData(),
  SOCIA_DATA: () => ({ reportDescription: "" }),
};

/** Every screen that there is; each subsystem lists its own in its `prefabs.ts`. */
export const layouts: Layouts = {
  ...core,
  ...common,
  ...start,
  ...hall,
  ...table,
  ...gameend,
  ...shop,
  ...promo,
};

/** A scene waits for the pictures of what stands on it too. */
export const sceneLayouts: Layouts = {
  FirstScene: withPictures(["start", "backdrop", "own"], builtIn(firstScene)),
  LogoScene: withPictures(["start", "backdrop", "own"], builtIn(logoScene)),
  HallScene: withPictures(["common", "hall", "backdrop", "own"], () => import("./hall/HallScene.prefab")),
  GameScene: withPictures(["common", "cards", "table", "felt"], () => import("./table/GameScene.prefab")),
};

/** Each registers itself with `kl` when it arrives. */
const extensions: Extensions = {
  MiniModule: () => import("./core/MiniModule"),
};

/** Later services may use earlier ones while they are made. */
export const services: Makers<Services> = {
  CONFIG: makeConfig,
  UTILS: () => Utils,
  WAP_TOOLS: () => new WapTools(),
  DATACENTER: () => makeInto({}, records),
  NET: () => makeInto(new NetProxy(), proxies),
  AUDIO_MGR: () => new AudioMgr(),
  REPORT_MGR: () => new ReportMgr(),
  PHONE_TOOL: () => new PhoneTool(),
  CARD_UTILS: () => new CardUtilsNew(),
  HOT_UPDATE: () => new KLHotUpdate(),
  I18N: () => new KLi18n(),
  CTRLPOINT: () => new CtrlPointMgr(),
  EXTMODULE_LOADER: () => new ExtModuleLoader(extensions),
};

kl.provide(services);
provideLayouts(layouts);
provideSounds(sounds);
provideScenes(sceneLayouts);

function makeConfig() {
  const config = new ConfigDef();
  if (config.USE_VIDEO_AD) AdMgr.init();
  if (SystemMgr.isWechatGame) {
    WechatPaySDK.instance.init(config.wechatConfig);
    ChargeFactory.register(EChargeType.eWeChatCharge, WechatPaySDK.instance);
  }
  if (config.isTestMode) {
    ChargeFactory.register(EChargeType.eOrbelCharge, new TestPayment());
    AdFactory.register(NO_NETWORK, new TestVideo());
  }
  return config;
}
