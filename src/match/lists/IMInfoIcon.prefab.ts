import { edition, infoButton, scrollLabel, secondaryButton } from "../../core/kit";
import { button, label, node, owned, richText, sprite, use } from "../../engine";
import { CellStart } from "./CellStart";
import { IMInfoIcon } from "./IMInfoIcon";

/** A row of a list of matches, 1288 x 112. */
export const matchRow = () => {
  const { paper } = edition().palette;
  return owned(
    IMInfoIcon,
    button("im_info_icon", "panels/row", { box: [0, 0, 1288, 112], click: "onClickSignup" }, [
      sprite("icon", undefined, { box: [14, 10, 88, 88] }),
      scrollLabel("lbMatchName", { at: [122, 36] }),
      award(),
      rules(),
      start(),
      sprite("line", "panels/plain", { box: [980, 24, 2, 60], color: paper.shade }),
      secondaryButton("btn_signup", "参赛", {
        box: [1022, 14, 240, 80],
        fontSize: 32,
        icon: "icons/ticket",
        click: "onClickSignup",
      }),
      infoButton("btn_teamtop", "查看 总排名", {
        box: [1022, 14, 240, 80],
        fontSize: 32,
        click: "onClickTeamTop",
      }),
      sprite("lb_free", "panels/badge", { box: [1206, 2, 68, 36] }, [
        label("txt", "免费", { box: [4, 0, 60, 32], fontSize: 21, color: "#FFFFFF" }),
      ]),
      sprite("flag_mymatch", "match/corner-mine", { at: [38, 14] }),
    ]),
  );
};

function award() {
  const { faint } = edition().palette;
  return node("inst_node", { box: [0, 0, 900, 112] }, [
    sprite("people", "icons/glyph-friends", { box: [121, 68, 26, 26], color: faint }),
    label("txtDescSignup", "", { box: [154, 62, 160, 36], align: "left", fontSize: 24, color: faint }),
    sprite("gift", "icons/gift", { box: [470, 24, 60, 60] }),
    label("txt", "冠军奖励", { box: [544, 20, 120, 32], align: "left", fontSize: 21, color: faint }),
    scrollLabel("lbPrize", { at: [544, 70] }),
  ]);
}

function rules() {
  const { faint, sky } = edition().palette;
  const small = { align: "left", fontSize: 24, color: faint } as const;
  return node("self_node", { box: [0, 0, 900, 112] }, [
    sprite("id", "icons/glyph-info", { box: [121, 68, 26, 26], color: faint }),
    label("lb_matchid", "", { box: [154, 62, 140, 36], ...small }),
    label("lb_matchdesc", "", { box: [314, 62, 140, 36], ...small }),
    sprite("people", "icons/glyph-friends", { box: [470, 68, 26, 26], color: faint }),
    label("lb_maxplayer", "", { box: [502, 62, 200, 36], ...small, color: sky.shade }),
  ]);
}

/** Around the middle of the time's column. */
function start() {
  const { ink, faint, alert, cream } = edition().palette;
  const board = (name: string, text: string, left: number) =>
    sprite(name, "match/digit", { box: [left, 40, 62, 50] }, [
      label(text, "", { box: [4, 2, 54, 42], fontSize: 32, color: cream }),
    ]);
  return node("start", { box: [750, 0, 200, 108], with: [use(CellStart)] }, [
    node("nd_startTime", { fill: true }, [
      label("lb_date", "", { box: [0, 18, 200, 36], fontSize: 24, color: faint }),
      label("lb_time", "", { box: [0, 50, 200, 44], fontSize: 32, color: ink }),
    ]),
    node("nd_time_down", { fill: true }, [
      label("txt", "距开赛", { box: [0, 8, 200, 32], fontSize: 21, color: faint }),
      board("bg_time1", "lb_min", 28),
      label("colon", ":", { box: [90, 42, 20, 42], fontSize: 32, color: ink }),
      board("bg_time2", "lb_sec", 110),
    ]),
    node("nd_started", { fill: true }, [
      label("txt", "已开赛", { box: [0, 14, 200, 42], fontSize: 30, color: alert }),
      label("lb_time", "", { box: [0, 56, 200, 34], fontSize: 23, color: faint }),
    ]),
    node("nd_rank", { fill: true }, [
      richText("lb_rank", "", { box: [0, 30, 200, 46], fontSize: 32, color: ink }),
    ]),
  ]);
}
