/*
 * Builds the node tree of the strip along the top of the hall and puts HallTopMenu on its root.
 * That component finds its parts by path, such as btnLayout/btn_hall_videoad/award, and each click
 * value names one of its methods, so a changed name must change there too. The player's box
 * carries a component of its own, to which HallTopMenu hands the data it shows.
 */
import { playerHead } from "../common/players/PlayerHead.prefab";
import { ownVipInfo } from "../common/players/VipInfoUser.prefab";
import { rollMsg } from "../common/RollMsg.prefab";
import { bank, scrollLabel } from "../core/kit";
import { Layout, label, node, owned, sprite, use } from "../engine";
import { skyEntry } from "./entry";
import { HallTopMenu } from "./HallTopMenu";
import { UserBasicInfo } from "./UserBasicInfo";

export function hallTopMenu() {
  return owned(
    HallTopMenu,
    node("hall_top_menu", { box: [0, 0, 1624, 118], anchor: [0.5, 1], hold: "top" }, [
      sprite("bar", "hall/top-bar", { box: [0, 0, 1624, 110], hold: "stretch" }),
      userBox(),
      bank(410, 11, "left"),
      rollMsg("nd_roll", { box: [410, 80, 540, 34], hold: "left" }),
      node(
        "btnLayout",
        { box: [1280, 8, 304, 102], anchor: [1, 0.5], hold: "right", with: [rowOfButtons()] },
        [
          skyEntry("btn_dailyTask", {
            at: [16, 4],
            icon: "icons/task",
            text: "任务",
            click: "clickBtnDailyTask",
          }),
          skyEntry(
            "btn_hall_videoad",
            { at: [118, 4], icon: "icons/video", text: "领金币", click: "clickBtnHallVideoAd" },
            [awardBubble()],
          ),
          skyEntry("btn_collect", {
            at: [220, 4],
            icon: "icons/star",
            text: "收藏",
            click: "clickBtnCollect",
          }),
        ],
      ),
    ]),
  );
}

const rowOfButtons = () => use(Layout, { spacingX: 2, resize: true });

/**
 * HallTopMenu reaches this box by the name nd_userinfo and needs UserBasicInfo on it for
 * updateUserHead. The id starts as an empty text.
 */
function userBox() {
  return owned(
    UserBasicInfo,
    node("nd_userinfo", { box: [44, 8, 310, 104], hold: "left" }, [
      sprite("plate", "hall/user-plate", { box: [40, 10, 270, 80] }),
      playerHead("head_icon", { box: [0, 2, 98, 98] }),
      scrollLabel("lb_scroll_horizontal", { at: [108, 35] }),
      label("lb_userId", "", {
        box: [108, 52, 122, 30],
        align: "left",
        fontSize: 20,
        bold: false,
        color: "#F5D9A8",
      }),
      ownVipInfo("vipinfo_user", { box: [226, 38, 84, 66] }),
    ]),
  );
}

/** What the first videos of a day bring. */
function awardBubble() {
  // Starts hidden, and HallTopMenu lights it after three seconds only if hallVideoBonusInfo is
  // still unset then.
  return sprite("award", "panels/badge", { box: [-100, 102, 180, 28], active: false }, [
    label("labAward", "最多领3000金币", { box: [8, 0, 164, 27], fontSize: 19, color: "#FFFFFF" }),
  ]);
}
