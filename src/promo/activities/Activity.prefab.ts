/*
 * Lays out the activities' screen: a scrolling menu of tabs on the left, a sheet for the chosen
 * activity's page, and the top bar. `Activity` finds the nodes by these names. The mascot starts
 * hidden and the tabs without height, until a list has come.
 */
import { failedNote } from "../../common/lists/PagedList.prefab";
import { bank, tabs, topBar } from "../../core/kit";
import { BlockInput, node, screen, scrollView, sprite, use } from "../../engine";
import { Activity } from "./Activity";

/**
 * Serves the sheet and the note inside it.
 */
const CONTENT = [324, 134, 1256, 584] as const;

export default () =>
  screen(
    Activity,
    node("activity", [
      sprite("bg", "panels/page", { fill: true, fit: "cover", with: [use(BlockInput)] }),
      sprite("mascot", "hall/mascot", {
        box: [92, 556, 152, 175],
        hold: "bottom left",
        fit: "contain",
        active: false,
      }),
      // New ones have a flag that sticks out.
      scrollView("menu", { box: [44, 114, 270, 630], hold: "top left", layout: { padding: 20 } }, [
        tabs("tabs", { box: [0, 0, 252, 0] }),
      ]),
      sprite("content", "panels/sheet", { box: CONTENT, hold: "stretch" }, [
        failedNote(CONTENT, { click: "clickBtnRetry" }),
      ]),
      topBar({ title: "精彩活动", back: "clickBtnClose" }, [bank(1020, 13, "right")]),
    ]),
  );
