import { dialog, tabs } from "../core/kit";
import { node, screen, sprite } from "../engine";
import { DailyBenefit } from "./DailyBenefit";
import { share } from "./sharing/Share.prefab";
import { signin } from "./signIn/Signin.prefab";
import { luckyDraw } from "./wheel/LuckyDraw.prefab";

export default () =>
  screen(
    DailyBenefit,
    dialog("daily_benefit", { size: [1432, 676], title: "每日福利" }, [
      tabs("tabs", { box: [28, 122, 236, 300] }),
      sprite("cat", "offers/cat", { box: [50, 440, 160, 216], fit: "contain" }),
      sprite("prop", "icons/gift", { box: [90, 574, 60, 60], fit: "contain" }),
      sprite("paws", "offers/cat-paws", { box: [50, 440, 160, 216], fit: "contain" }),
      sprite("inset", "panels/inset", { box: [284, 116, 1118, 530] }),
      node("content", { box: [284, 116, 1118, 530] }, [
        signin("signin"),
        luckyDraw("luckydraw"),
        share("share"),
      ]),
    ]),
  );
