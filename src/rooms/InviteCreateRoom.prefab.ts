/*
 * Lays out the screen on which a friends' room gets its rules: tabs for the kinds of rooms, a
 * sheet with the choices, and the buttons below. Each kind has its own panel on the same spot of
 * the sheet, inactive at first, and InviteCreateRoom.turnTo activates the one whose node name is
 * the chosen mode. The boxes in the common row serve all four kinds. InviteCreateRoom also reaches
 * the tabs, the tip and the buttons by their names.
 */
import { bank, type Edition, infoButton, primaryButton, quietButton, tabs, topBar } from "../core/kit";
import { BlockInput, type Children, label, node, screen, sprite, use } from "../engine";
import { InviteCreateRoom } from "./InviteCreateRoom";
import { CHECKS, type Mode, OPTIONS } from "./roomRule";
import { checks, radios } from "./ruleToggles";

/** What each kind of room leaves open. */
const PANELS: Record<Mode, () => Children> = {
  // The overAReset box shares the first row with the number of deals, and InviteCreateRoom.choose
  // shows it only while the room is played up to the last level.
  classic: () => [
    radios("局数：", [0, 0], OPTIONS.classicLength),
    checks("overAReset", [884, 0], 0, [CHECKS.overAReset]),
    radios("升级：", [0, 96], OPTIONS.levelsWon, 60),
    radios("托管：", [624, 96], OPTIONS.mandateFlag, 60),
    radios("还贡：", [0, 192], OPTIONS.contributeBack, 60),
    ...announcing(),
  ],
  casual: () => [
    radios("局数：", [0, 0], OPTIONS.casualLength),
    radios("级牌：", [0, 96], OPTIONS.playLevel, 60),
    radios("托管：", [624, 96], OPTIONS.mandateFlag, 60),
    radios("还贡：", [0, 192], OPTIONS.contributeBack, 60),
    ...announcing(),
  ],
  turnRound: () => [
    radios("局数：", [0, 0], OPTIONS.turnRoundLength),
    radios("配对：", [0, 96], OPTIONS.ttzPartner, 60),
    radios("托管：", [624, 96], OPTIONS.mandateFlag, 60),
    radios("级牌：", [0, 192], OPTIONS.playLevel, 60),
    ...announcing(),
  ],
  // Nine choices have to fit here, so the rows are 77 apart instead of 96 and run from -8 to 300.
  // It places waningCardNum itself and does without announcing, whose row at 288 would run into
  // the last one.
  duplicate: () => [
    radios("局数：", [0, -8], OPTIONS.duplicateLength),
    radios("发牌：", [0, 69], OPTIONS.dealCardType),
    radios("级牌：", [564, 69], OPTIONS.duplicateLevel, 24),
    radios("双上：", [0, 146], OPTIONS.pointsWon),
    radios("报牌：", [564, 146], OPTIONS.waningCardNum, 24),
    radios("比分：", [0, 223], OPTIONS.scoreShow),
    radios("托管：", [564, 223], OPTIONS.mandateFlag),
    radios("级牌显示：", [0, 300], OPTIONS.playLevelShow),
    radios("出牌时间：", [564, 300], OPTIONS.playStepTimeSec),
  ],
};

/**
 * PANELS names this before it is declared. That works because the panels are functions, which run
 * only when the screen is built, after the whole module has been evaluated.
 */
const announcing = () => [
  radios("报牌：", [0, 288], OPTIONS.waningCardNum, 60),
  checks("dismissTimeOut", [884, 288], 0, [CHECKS.dismissTimeOut]),
];

/** Every room has these. */
const COMMON = [
  CHECKS.allowAI,
  CHECKS.spectator,
  CHECKS.settleCardFlag,
  CHECKS.tributeLimit,
  CHECKS.trainMode,
];

/**
 * The background and the top bar stand outside the body, so the scaling and shifting in
 * InviteCreateRoom.fit leaves them alone. The places given here for the tabs and the buttons are
 * only a start, as fit moves them to suit the screen.
 */
export default ({ backdrop, palette }: Edition) =>
  screen(
    InviteCreateRoom,
    node("invite_create_room", [
      sprite("bg", backdrop, { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", { box: [0, 0, 1624, 750] }, [
        tabs("modes", { box: [44, 126, 230, 496] }),
        sprite("rule", "panels/sheet", { box: [296, 126, 1284, 496] }, [
          ...Object.entries(PANELS).map(([mode, panel]) =>
            node(mode, { box: [40, 16, 1204, 368], active: false }, panel()),
          ),
          sprite("line", "panels/plain", { box: [36, 403, 1212, 2], color: palette.paper.shade }),
          checks("common", [40, 410], 35, COMMON),
        ]),
        sprite("tip_ai", "panels/counter", { box: [336, 606, 320, 52] }, [
          label("txt", "勾选后，可加入AI陪玩哦~", {
            box: [16, 8, 288, 36],
            fontSize: 22,
            color: palette.cream,
          }),
        ]),
        node("buttons", [
          quietButton("btn_standings", "战绩", { box: [44, 640, 230, 88], click: "onClickMyStandings" }),
          infoButton("btn_enter", "加入房间", {
            box: [900, 640, 300, 92],
            fontSize: 36,
            click: "onClickEnterRoom",
          }),
          primaryButton("btn_create", "创建房间", {
            box: [1222, 638, 358, 96],
            fontSize: 38,
            click: "onClickCreateRoom",
          }),
        ]),
      ]),
      topBar({ title: "好友约战", back: "clickBtnBack" }, [bank(1020, 13, "right")]),
    ]),
  );
