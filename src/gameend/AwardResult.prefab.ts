/*
 * Lays out the award dialog: a dimmed ground, two close buttons that fill the screen, the title,
 * the list of items and one row with the possible buttons. The click names are methods of
 * AwardResult and the node names are paths that it looks up, so both must change together with
 * that class. AwardResult hides the controls on load and later activates the ones that buttonsFor
 * names, so this row is the full stock and not what a player gets to see.
 */
import { adCardTip } from "../common/videos/adCard.prefab";
import { awardItem, dim, type Edition, infoButton, primaryButton, secondaryButton } from "../core/kit";
import { FittedPanel } from "../core/widgets/FittedPanel";
import { button, Layout, label, node, richText, screen, sprite, template, use } from "../engine";
import { AwardResult } from "./AwardResult";

/**
 * The boxes share one place because the Layout of btnContainer sets the buttons side by side, 36
 * apart.
 */
const BUTTON = { box: [0, 0, 280, 96], fontSize: 36 } as const;

/**
 * The list and btnContainer start with a width of 0 around x 812 and grow with their children
 * through the Layout's resize. The awardItem template is not an item yet: addItem makes one from
 * it for each thing in the award.
 */
export default ({ palette }: Edition) =>
  screen(
    AwardResult,
    node("award_result", [
      dim(194),
      node("body", [
        button("btn_close", undefined, { fill: true, click: "close" }, [
          // The award may lie over other buttons.
          sprite("plate", "panels/counter", { box: [688, 677, 248, 46] }),
          label("txt", "点击空白区域关闭", { at: [812, 700], fontSize: 24, color: palette.cream }),
        ]),
        button("btn_close_take", undefined, { fill: true, click: "clickBtnTakeBankrupt" }),
        sprite("rays", "table/result-rays", { at: [812, 320], scale: 2 }),
        sprite("title", "panels/plaque", { box: [592, 92, 440, 92] }, [
          label("txt", "恭喜获得", { fontSize: 44, color: palette.cream, tracking: 8 }),
        ]),
        label("lb_tips", "", { at: [812, 212], fontSize: 28, color: palette.cream }),
        node(
          "list",
          { box: [812, 250, 0, 236], with: [use(Layout, { spacingX: 20, resize: true }), use(FittedPanel)] },
          [template("awardItem", () => awardItem("awardItem"))],
        ),
        button("btn_box", undefined, { box: [512, 496, 600, 48], click: "gotoGoodsBox" }, [
          richText("txt", `奖励已放入背包，可前往<color=${palette.gold.light}><u>背包</u></color>查看哦~`, {
            fontSize: 26,
            color: palette.cream,
          }),
        ]),
        node(
          "btnContainer",
          { box: [812, 560, 0, 96], with: [use(Layout, { spacingX: 36, resize: true })] },
          [
            videoButton("btn_broken_double2", "双倍领取"),
            videoButton("btn_broken_double4", "领3倍"),
            videoButton("btn_video_double", "双倍领取"),
            secondaryButton("btn_take_real", "前往领取", { ...BUTTON, click: "onClickBtnTakeReal" }),
            primaryButton("btn_ok", "领取", { ...BUTTON, click: "close" }),
            primaryButton("btn_take_broken", "领取", { ...BUTTON, click: "clickBtnTakeBankrupt" }),
            primaryButton("btn_take_and_play_game", "马上玩", {
              ...BUTTON,
              click: "clickBtnTakeGoldAndPlayGame",
            }),
            primaryButton("btn_up_dress", "一键装扮", { ...BUTTON, click: "onClickBtnUpDress" }),
            primaryButton("btn_take_timescard", "领取", { ...BUTTON, click: "clickBtnTimesCard" }),
            primaryButton("btn_play_game", "马上玩", { ...BUTTON, click: "clickBtnPlayGame" }),
          ],
        ),
      ]),
    ]),
  );

/** Below stands how long the player is spared the video. */
function videoButton(name: string, text: string) {
  // The three video buttons share one handler, which tells offers and doubled awards apart by the
  // dialog's param and not by the button.
  const options = { ...BUTTON, icon: "icons/video", click: "clickBtnVideoAdDouble" } as const;
  return infoButton(name, text, options, [adCardTip("tip", { box: [-26, 104, 332, 50] })]);
}
