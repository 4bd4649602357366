/*
 * Builds the sharing variant of the wxPrompt screen, giving it only a title, an icon and a text.
 */
import { WxShare } from "./WxShare";
import { wxPrompt } from "./wxPrompt.prefab";

export default () =>
  wxPrompt(WxShare, "wx_share", {
    title: "offers/title-share",
    icon: "icons/share",
    text: "大胜一局，快告诉朋友们！",
  });
