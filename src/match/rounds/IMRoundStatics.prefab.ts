/*
 * Lays out the result screen that `IMRoundStatics` fills: a backdrop, and over it the title, the
 * players' columns, the teams, the stake and the line on what follows. The component finds these
 * parts by name, so a renamed node needs its path changed there too. `vs` and `stake` start
 * inactive because they belong to a single deal, for which the component swaps them with `players`
 * and `next`.
 */
import { resultColumns } from "../../common/players/ResultColumn.prefab";
import { resultTeams } from "../../common/players/ResultTeams.prefab";
import type { Edition } from "../../core/kit";
import { BlockInput, button, label, node, screen, sprite, use } from "../../engine";
import { IMRoundStatics } from "./IMRoundStatics";

/**
 * The keys of the score rows are those that `IMRoundStatics` hands over as `values`.
 */
export default ({ palette }: Edition) =>
  screen(
    IMRoundStatics,
    node("im_round_statics", [
      sprite("black_bg", "table/result-back-win", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      node("body", [
        sprite("rays", "table/result-rays", { at: [812, 100], scale: 2 }),
        sprite("title", "table/result-win", { box: [512, -10, 600, 213] }),
        resultColumns("players", [
          ["dScore", "场分:"],
          ["levelScore", "级差分:"],
          ["upLevel", "升级数:"],
          ["oppLevelScore", "对手级差分:"],
        ]),
        resultTeams("vs", { box: [120, 226, 1384, 328], active: false }),
        sprite("stake", "panels/counter", { box: [592, 590, 440, 54], active: false }, [
          label("lb_basescore", "", { box: [20, 8, 180, 38], fontSize: 25, color: "#FFE9C4" }),
          label("lb_multiple", "", { box: [240, 8, 180, 38], fontSize: 25, color: "#FFD257" }),
        ]),
        sprite("next", "panels/counter", { box: [592, 640, 440, 60] }, [
          label("lb_playnum", "本轮结束，请等待", {
            box: [24, 6, 392, 46],
            fontSize: 29,
            color: palette.cream,
          }),
        ]),
        button("btn_back", "buttons/back", {
          box: [44, 20, 88, 72],
          hold: "top left",
          click: "onClickBackBtn",
        }),
      ]),
    ]),
  );
