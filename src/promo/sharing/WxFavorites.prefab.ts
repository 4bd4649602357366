/*
 * Gives the shared prompt the title, icon and text for adding the game to the favourites.
 */
import { WxFavorites } from "./WxFavorites";
import { wxPrompt } from "./wxPrompt.prefab";

export default () =>
  wxPrompt(WxFavorites, "wx_favorites", {
    title: "offers/title-favourite",
    icon: "hall/offer-collect",
    text: "点右上角“···”收藏，下次一点就开！",
  });
