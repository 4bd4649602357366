/*
 * Turns a pop-up that the server wants into a screen, in two halves. The first looks up the screen
 * by the pop-up's id and gathers its content; the second awaits that content and opens the screen.
 * The caller holds the promise in between, so the search can run before it is the pop-up's turn.
 * Undefined stands for nothing to show, while an empty object still opens the screen.
 */
import { bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import type { ScreenEntry } from "../../core/Screens";
import type { EPopUpScene } from "../../core/TypeDefs";
import { isNoChargeFunction } from "../../core/utils/charging";
import { isLocalVersion } from "../../core/utils/subjects";
import type { Node } from "../../engine";
import { EPopUpId } from "../../wire/hall";
import { findDiscount, findFirstCharge, findVideos, findVip } from "./findOffers";

const { Hall } = PrefabConf;
const Id = EPopUpId;

/** What the server wants shown. */
export interface PopUp {
  id: number;
  picture: string;
  param: string;
}

/** What a screen is told beside the occasion, or nothing when there is nothing to show. */
type Content = object | undefined;

interface Screen {
  entry: ScreenEntry;
  /**
   * Left out where a screen needs no more than the occasion. A result of undefined keeps the
   * screen closed.
   */
  prepare?: (popUp: PopUp) => Content | Promise<Content>;
  isForMoney?: boolean;
}

const SCREENS: Partial<Record<number, Screen>> = {
  [Id.ePopUp_LZ_Propaganda]: {
    entry: Hall.popup_pic,
    // Without a picture the screen would be empty, so it is not shown at all.
    prepare: ({ picture, param }) => (picture ? { picture, jump: param } : undefined),
  },
  [Id.ePopUp_Solar_Term_Charge]: { entry: Hall.dress_up4, isForMoney: true },
  [Id.ePopUp_MYCard_Sale]: { entry: Hall.month_card, isForMoney: true },
  [Id.ePopUp_Vip_Propaganda]: { entry: Hall.VipInfoList, isForMoney: true, prepare: findVip },
  [Id.ePopUp_First_Charge]: {
    entry: Hall.firstRechargeBigGiftPackage,
    isForMoney: true,
    prepare: findFirstCharge,
  },
  [Id.ePopUp_Limit_Charge]: { entry: Hall.limited_time_discount, isForMoney: true, prepare: findDiscount },
  [Id.ePopUp_Daily_Sup_Charge]: { entry: Hall.four_charge, isForMoney: true },
  [Id.ePopUp_God_Sup_Charge]: { entry: Hall.four_charge, isForMoney: true },
  [Id.ePopUp_Daily_Sup2_Charge]: { entry: Hall.upgrade_charge_a, isForMoney: true },
  [Id.ePopUp_God_Sup2_Charge]: { entry: Hall.upgrade_charge_a, isForMoney: true },
  [Id.ePopUp_Daily_Start_Money]: {
    entry: Hall.ad_reward_daily,
    prepare: () => (kl.CONFIG.USE_VIDEO_AD ? findVideos() : undefined),
  },
  [Id.ePopUp_New_Version]: {
    entry: Hall.version_update,
    // An empty param still gives an object, so the screen opens even without news.
    prepare: ({ param }) => (isLocalVersion() ? undefined : { news: param }),
  },
};

/** What a pop-up has to show, if this version has a screen for it. */
export async function findContent(popUp: PopUp): Promise<Content> {
  const screen = SCREENS[popUp.id];
  // This comes before any preparing, so no offer is looked up that could not be sold here.
  if (!screen || (screen.isForMoney && isNoChargeFunction())) return undefined;
  // The default gives an empty object and not undefined, which would count as nothing to show.
  const { entry, prepare = () => ({}) } = screen;
  return (await bundleMgr.hasPrefab(entry.path)) ? prepare(popUp) : undefined;
}

/** Opens the screen of a pop-up, unless there is nothing to show. */
export async function openPopUp(
  { id }: PopUp,
  found: Promise<Content>,
  from: EPopUpScene,
): Promise<Node | undefined> {
  const content = await found;
  if (!content) return undefined;
  // The id must be that of the pop-up for which the content was found: content exists only for an
  // id in the table, which is why the entry is taken as present. The occasion comes last and wins
  // over a `from` in the content.
  return kl.POPLAYER_MGR?.showPopup({ path: SCREENS[id]!.entry.path, uiData: { ...content, from } });
}
