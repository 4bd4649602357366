import { type Layouts, withPictures } from "../../core/BundleMgr";
import { PrefabConf } from "../../core/PrefabConf";
import type { Exchange } from "./Exchange";
import type { ExchangeConfirm } from "./ExchangeConfirm";
import type { ExchangeDressUp } from "./ExchangeDressUp";
import type { ExchangeToGet } from "./ExchangeToGet";

const { Hall } = PrefabConf;

declare module "../../core/Screens" {
  interface Screens {
    "Hall/exchange": Exchange;
    "Hall/exchange_confirm": ExchangeConfirm;
    "Hall/exchange_toget": ExchangeToGet;
    "Hall/exchange_dressup": ExchangeDressUp;
  }
}

export const mallPrefabs: Layouts = {
  [Hall.exchange.path]: withPictures(["common", "mall", "panels/page"], () => import("./Exchange.prefab")),
  [Hall.exchange_confirm.path]: withPictures(
    ["common", "mall", "panels/page"],
    () => import("./ExchangeConfirm.prefab"),
  ),
  [Hall.exchange_toget.path]: withPictures(["common", "mall"], () => import("./ExchangeToGet.prefab")),
  [Hall.exchange_dressup.path]: withPictures(
    ["common", "dress", "offers"],
    () => import("./ExchangeDressUp.prefab"),
  ),
};
