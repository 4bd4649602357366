/*
 * Gives `surprise` the name, theme and pictures of the loss dialog.
 */
import { surprise } from "./surprise.prefab";

export default surprise("video_lose_incentivefund", {
  theme: "comfort",
  title: "offers/title-fund",
  prop: "icons/red-packet",
  propWidth: 108,
});
