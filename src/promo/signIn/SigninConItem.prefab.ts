/*
 * Builds one streak reward as a single large button, with SigninConItem on the same node; that is
 * why the component reaches its Button by an empty path. Lock, signed mark and red dot share the
 * upper right corner, and the component switches them by state.
 */
import { edition } from "../../core/kit";
import { Button, button, label, owned, type PlaceBox, sprite } from "../../engine";
import { SigninConItem } from "./SigninConItem";

/** 140 x 180, with its tile in the middle. */
export function signinConItem(name: string, box: PlaceBox) {
  // Both backgrounds have the same box. bg_finish comes later and so covers bg_unfinish whenever
  // it is active, which is why the component switches only that one.
  const item = button(name, undefined, { box, click: "clickBtnItem" }, [
    sprite("bg_unfinish", "panels/row", { box: [12, 44, 116, 92] }),
    sprite("bg_finish", "panels/row-own", { box: [12, 44, 116, 92] }),
    sprite("plate", "panels/badge", { box: [8, 2, 124, 36] }, [
      label("lb_day", "", { box: [8, 1, 108, 34], fontSize: 22, color: "#FFFFFF" }),
    ]),
    sprite("icon_award", undefined, { box: [38, 54, 64, 64], fit: "contain" }),
    sprite("flag_lock", "icons/lock", { box: [96, 34, 42, 42], fit: "contain" }),
    sprite("flag_signed", "activities/signed", { box: [96, 34, 44, 44] }),
    sprite("flag_ready", "icons/red-dot", { at: [120, 46] }),
    label("lb_ward", "", { box: [0, 140, 140, 36], fontSize: 22, color: edition().palette.ink }),
  ]);
  // Its own flags say whether there is anything to take.
  item.get(Button)!.dress = () => {};
  return owned(SigninConItem, item);
}
