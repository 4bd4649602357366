import type { CardUtilsNew } from "../cards/CardUtilsNew";
import type { GameData } from "../cards/GameData";
import type { GoodPlayProxy } from "../cards/GoodPlayProxy";
import type { GuandanProxy } from "../cards/GuandanProxy";
import type { AudioMgr } from "../common/sound/AudioMgr";
import { clock, logError, scenes } from "../engine";
import type { GuandanMatchProxy } from "../match/GuandanMatchProxy";
import type { CaProxy } from "../net/CaProxy";
import type { CommCenterProxy } from "../net/CommCenterProxy";
import type { CtrlPointMgr } from "../net/CtrlPointMgr";
import type { GameLobbyProxy } from "../net/GameLobbyProxy";
import type { KLHotUpdate } from "../net/KLHotUpdate";
import type { MagicProxy } from "../net/MagicProxy";
import type { MsgboxProxy } from "../net/MsgboxProxy";
import type { NetProxy } from "../net/NetProxy";
import type { OtherMsgProxy } from "../net/OtherMsgProxy";
import type { ReportMgr } from "../net/ReportMgr";
import type { CommonData } from "../net/records/CommonData";
import type { HallData } from "../net/records/HallData";
import type { RollMsgData } from "../net/records/RollMsgData";
import type { UserData } from "../net/records/UserData";
import type { SystemMsgProxy } from "../net/SystemMsgProxy";
import type { UserProxy } from "../net/UserProxy";
import type { GuandanInviteProxy } from "../rooms/GuandanInviteProxy";
import type { DepositeProxy } from "../shop/DepositeProxy";
import { type GameEvent, GameEventConf } from "../wire/app";
import type { ConfigDef } from "./ConfigDef";
import type { ExtModuleLoader } from "./ExtModuleLoader";
import type { KLi18n } from "./KLi18n";
import { patiently } from "./patiently";
import { type AttributionSdk, startAttributionSdk } from "./phone/AttributionSdk";
import type { PhoneTool } from "./phone/PhoneTool";
import { SdkBaseFactory } from "./phone/SdkFactory";
import { SystemMgr } from "./phone/SystemMgr";
import { CommonDialogBtnText } from "./popups/CommonDialogTexts";
import type { PopLayerMgr } from "./popups/PopLayerMgr";
import { EPopNodeName, EPopNodeSiblingIndex } from "./TypeDefs";
import { triggerGC } from "./utils/device";
import type { Utils } from "./utils/Utils";
import type { WapTools } from "./WapTools";

/** The session's records: proxies write them, screens read them, none is ever replaced. */
export interface DataCenter {
  readonly USER_DATA: UserData;
  readonly HALL_DATA: HallData;
  readonly COMMON_DATA: CommonData;
  readonly GAME_DATA: GameData;
  readonly ROLLMSG_DATA: RollMsgData;
  readonly SOCIA_DATA: { reportDescription: string };
}

/** One for each family of messages. */
export interface Proxies {
  readonly COMMCENTER_PROXY: CommCenterProxy;
  readonly COMMON_PROXY: object;
  readonly CA_PROXY: CaProxy;
  readonly USER_PROXY: UserProxy;
  readonly LOBBY_PROXY: GameLobbyProxy;
  readonly SOCIAL_PROXY: object;
  readonly FRIEND_PROXY: object;
  readonly DYNAMI_PROXY: object;
  readonly DEPOSITE_PROXY: DepositeProxy;
  readonly FORUM_PROXY: object;
  readonly MSGBOX_PROXY: MsgboxProxy;
  readonly MAGIC_PROXY: MagicProxy;
  readonly SYSTEM_PROXY: SystemMsgProxy;
  readonly GOODPLAY_PROXY: GoodPlayProxy;
  readonly GUANDAN_MATCH_PROXY: GuandanMatchProxy;
  readonly GUANDAN_INVITE_PROXY: GuandanInviteProxy;
  readonly GUANDAN_PROXY: GuandanProxy;
  readonly OTHERMSG_PROXY: OtherMsgProxy;
}

export interface Services {
  readonly CONFIG: ConfigDef;
  readonly UTILS: Utils;
  readonly WAP_TOOLS: WapTools;
  readonly DATACENTER: DataCenter;
  readonly NET: NetProxy & Proxies;
  readonly AUDIO_MGR: AudioMgr;
  readonly REPORT_MGR: ReportMgr;
  readonly PHONE_TOOL: PhoneTool;
  readonly CARD_UTILS: CardUtilsNew;
  readonly HOT_UPDATE: KLHotUpdate;
  readonly I18N: KLi18n;
  readonly CTRLPOINT: CtrlPointMgr;
  readonly EXTMODULE_LOADER: ExtModuleLoader;
}

/** How to make each member; they are made in the order in which they stand here. */
export type Makers<Members> = { readonly [Name in keyof Members]: () => Members[Name] };

/** What only a connected player needs. It comes while he reads the consent, so that he can read it sooner. */
export interface OnlineMakers {
  readonly records: Makers<Pick<DataCenter, "GAME_DATA">>;
  readonly proxies: Makers<Omit<Proxies, "COMMCENTER_PROXY">>;
  readonly services: Makers<Pick<Services, "CARD_UTILS">>;
}

/** All others. Proxies and records are whole only when the player is about to be connected. */
export type StartMakers = Makers<
  Omit<Services, "CARD_UTILS" | "NET" | "DATACENTER"> & {
    readonly DATACENTER: Omit<DataCenter, "GAME_DATA">;
    readonly NET: NetProxy & Pick<Proxies, "COMMCENTER_PROXY">;
  }
>;

/** Every member is in its place as soon as it exists, so that the later ones can use it while they are made. */
export function makeInto<Owner extends object, Members extends object>(
  owner: Owner,
  makers: Makers<Members>,
) {
  for (const [name, make] of Object.entries<() => unknown>(makers)) {
    Object.assign(owner, { [name]: make() });
  }
  return owner as Owner & Members;
}

/** What every part of the client reaches the others through. */
class ServiceObject {
  /** There while the pop-up layer stands. */
  POPLAYER_MGR: PopLayerMgr | undefined;
  /** There on the mini game only. */
  SDK: AttributionSdk | undefined;
  inited = false;
  private makers: StartMakers | undefined;
  private fetchOnline = (): Promise<OnlineMakers> => Promise.reject(new Error("nobody provides them"));
  private online: Promise<void> | undefined;
  private readonly extModules = new Map<string, object>();
  private sceneChanges = 0;

  /** Hands over how to make the services; before that there is nothing to `init`. */
  provide(makers: StartMakers, fetchOnline: () => Promise<OnlineMakers>) {
    this.makers = makers;
    this.fetchOnline = fetchOnline;
  }

  init() {
    console.info(`tabo-h5 : kl init, inited=${this.inited}`);
    if (this.inited || !this.makers) return;
    this.inited = true;
    this.online = undefined;
    const { CONFIG } = makeInto(this, this.makers);
    if (!SystemMgr.isWechatGame) return;
    this.SDK = startAttributionSdk();
    if (CONFIG.USE_PAY) SdkBaseFactory.getInstance(CONFIG.LOGIN_TYPE)?.checkIsSupportPay();
  }

  /** Resolves once everything is there that a connected player needs, however often the network fails. */
  getOnline(): Promise<void> {
    this.online ??= this.makeOnline();
    return this.online;
  }

  private async makeOnline() {
    const { records, proxies, services } = await patiently("online services", () => this.fetchOnline());
    makeInto(kl.DATACENTER, records);
    makeInto(kl.NET, proxies);
    makeInto(kl, services);
  }

  /**
   * Messages wait from here until the new scene resumes them. Whoever still taps the old one after the end of his session
   * is on his way to the login all the same.
   */
  async loadScene(name: string, onLaunched?: () => void) {
    if (IN_SESSION.includes(name) && !kl.NET.isWanted) return;
    const change = ++this.sceneChanges;
    const startedAt = clock.now;
    const former = scenes.current;
    tellServer(GameEventConf.loadScene, name);
    kl.DATACENTER.COMMON_DATA.lastSceneName = former;
    kl.NET.pauseMsgConsume();
    await showSpinner();
    const launched = await scenes.load(name, () => {
      tellServer(GameEventConf.loadSceneSucc, name);
      kl.POPLAYER_MGR?.removePopNodeByName(EPopNodeName.NoSceneDialog);
      triggerGC();
      onLaunched?.();
      console.info(`tabo-h5 : scene ${former} -> ${name}, ${Math.round(clock.now - startedAt)} ms`);
    });
    if (!launched && change === this.sceneChanges) stayInScene(() => this.loadScene(name, onLaunched));
  }

  registerExtModule(module: object, name: string) {
    this.extModules.set(name, module);
  }

  getExtModule(name: string) {
    return this.extModules.get(name);
  }
}

/** Without a session there is nothing to do there, and no way on. */
const IN_SESSION = ["HallScene", "GameScene"];

export const kl = new ServiceObject() as ServiceObject & Services;
export default kl;

function tellServer(event: GameEvent, sceneName: string) {
  kl.NET.COMMCENTER_PROXY.serverTimeReq(event, sceneName);
}

/** A scene comes without it rather than not at all. */
async function showSpinner() {
  try {
    await kl.POPLAYER_MGR?.showFlashLoading();
  } catch (error) {
    logError("flash loading", error);
  }
}

/** The hall goes on when the next scene cannot be had. A table that was left doesn't, nor does a session that has ended. */
async function stayInScene(retry: () => void) {
  const canStay = scenes.current === "HallScene" && kl.NET.isWanted;
  kl.POPLAYER_MGR?.hideFlashLoading();
  kl.NET.resumeMsgConsume();
  await kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: "加载失败，请检查网络后重试",
    rightBtnText: CommonDialogBtnText.retry,
    rightCallback: retry,
    hideBtnClose: canStay ? 0 : 1,
    siblingIndex: EPopNodeSiblingIndex.eNetErrorLayer,
    name: EPopNodeName.NoSceneDialog,
  });
  // A loading layer that still waits for the scene would cover the dialog.
  kl.POPLAYER_MGR?.hideLoadingLayer();
}
