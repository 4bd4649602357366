/*
 * Builds the personal file: the head, id and buttons on a sheet at the left, and beside it the
 * nickname, the grade and four figures. Personal and its helpers find the nodes by path, such as
 * record/nickname/val, and switch them on and off, so names and nesting have to match theirs. The
 * empty texts and zeros here are a starting state for the player's data to replace.
 */
import { playerHead } from "../common/players/PlayerHead.prefab";
import { ownVipInfo } from "../common/players/VipInfoUser.prefab";
import {
  bank,
  type Edition,
  edition,
  gradeIcon,
  infoButton,
  scrollLabel,
  secondaryButton,
  topBar,
} from "../core/kit";
import {
  BlockInput,
  button,
  editBox,
  Layout,
  label,
  type Node,
  node,
  type PictureName,
  progressBar,
  screen,
  sprite,
  use,
} from "../engine";
import { LONGEST_NAME } from "../wire/names";
import { Personal } from "./Personal";

/**
 * The position is 0, 0 because the column's Layout places the buttons. Two of them with the gap of
 * 20 take 188 of its 200; that is enough, as showHeadButtons never shows the buttons for changing
 * and for taking over the head together.
 */
const BUTTON = { box: [0, 0, 280, 84], fontSize: 32 } as const;

/**
 * btn_update_header has no click of its own: on the mini game the platform's button is laid over
 * its box. Under record the rows start at 0, 124 and 272, which leaves 12 between them.
 */
export default ({ palette }: Edition) =>
  screen(
    Personal,
    node("personal_file", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      sprite("who", "panels/sheet", { box: [44, 124, 420, 600], hold: "left" }, [
        playerHead("head_icon", { box: [102, 36, 216, 216] }),
        label("id", "", { box: [20, 270, 380, 40], fontSize: 26, color: palette.faint }),
        ownVipInfo("vip", { box: [130, 304, 160, 62] }),
        node("buttons", { box: [70, 370, 280, 200], with: [use(Layout, { type: "column", spacingY: 20 })] }, [
          infoButton("btn_change_head", "更换头像", { ...BUTTON, click: "clickBtnLocalPhoto" }),
          infoButton("btn_update_header", "同步微信头像", { ...BUTTON, fontSize: 28 }),
          secondaryButton("btn_replay", "对局记录", { ...BUTTON, click: "clickBtnReplay" }),
        ]),
      ]),
      node("record", { box: [492, 124, 1088, 600], hold: "stretch" }, [
        nickname(),
        level(),
        node(
          "figures",
          { box: [0, 272, 1088, 328], hold: "stretch", with: [use(Layout, { spacingX: 12 })] },
          [
            figure("touyou", "头 游", "match/medal-1"),
            figure("zongjvshu", "总局数", "goods/deck"),
            figure("shenlv", "胜 率", "icons/trophy"),
            figure("taopaolv", "逃跑率", "profile/escape"),
          ],
        ),
      ]),
      topBar({ title: "个人档案", back: "clickBtnClose" }, [bank(1020, 13, "right")]),
    ]),
  );

/**
 * The name, the pencil, the flag_checking label and the edit box share this row. The edit box lies
 * across the others and starts hidden; editNickname swaps it in.
 */
function nickname(): Node {
  const { alert, faint } = edition().palette;
  return sprite("nickname", "panels/row", { box: [0, 0, 1088, 112], hold: "stretch" }, [
    label("title", "昵称", { box: [36, 32, 72, 44], hold: "left", fontSize: 28, color: faint }),
    scrollLabel("val", { at: [136, 54], hold: "left" }),
    label("flag_checking", "审核中", {
      box: [944, 32, 108, 44],
      hold: "right",
      fontSize: 28,
      color: alert,
    }),
    editBox("edit", "请输入你的昵称", {
      box: [122, 16, 930, 76],
      hold: "stretch",
      fontSize: 30,
      maxLength: LONGEST_NAME,
      active: false,
    }),
    button(
      "btn_editname",
      "buttons/round-light",
      { box: [992, 15, 76, 76], hold: "right", click: "clickBtnEditNickname" },
      [sprite("icon", "icons/glyph-edit", { box: [17, 15, 42, 42], color: "#8A4A12" })],
    ),
  ]);
}

/**
 * Score and bar both end at 1048, 40 before the edge of the row.
 */
function level(): Node {
  const { faint, ink } = edition().palette;
  return sprite("nd_level", "panels/row", { box: [0, 124, 1088, 136], hold: "stretch" }, [
    gradeIcon("grade_icon", { box: [32, 14, 108, 108], hold: "left" }, "grade/star"),
    label("title", "等级", {
      box: [172, 20, 80, 44],
      hold: "left",
      align: "left",
      fontSize: 28,
      color: faint,
    }),
    label("score", "", { box: [748, 20, 300, 44], hold: "right", align: "right", fontSize: 26, color: ink }),
    progressBar("progressBar", { box: [172, 70, 876, 34], hold: "stretch", margin: 4 }),
  ]);
}

/**
 * Four tiles of 263 and three gaps of 12 fill the 1088 of the row exactly.
 */
function figure(name: string, title: string, picture: PictureName): Node {
  const { faint, ink } = edition().palette;
  return sprite(name, "panels/tile", { box: [0, 0, 263, 328] }, [
    sprite("icon", picture, { box: [16, 20, 231, 122], hold: "stretch", fit: "contain" }),
    label("txt", "0", { box: [8, 172, 247, 52], hold: "stretch", fontSize: 46, color: ink }),
    label("title", title, { box: [8, 238, 247, 44], hold: "stretch", fontSize: 28, color: faint }),
  ]);
}
