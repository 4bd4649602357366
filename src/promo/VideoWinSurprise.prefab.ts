/*
 * Gives `surprise` the name, theme and pictures of the win dialog.
 */
import { surprise } from "./surprise.prefab";

export default surprise("video_win_surprise", {
  theme: "windfall",
  title: "offers/title-win",
  prop: "icons/gift",
  propWidth: 118,
});
