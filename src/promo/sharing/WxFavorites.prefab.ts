import { WxFavorites } from "./WxFavorites";
import { wxPrompt } from "./wxPrompt.prefab";

export default () =>
  wxPrompt(WxFavorites, "wx_favorites", {
    title: "offers/title-favourite",
    icon: "hall/offer-collect",
    text: "收藏游戏，下次一点就开！",
    action: "去收藏",
  });
