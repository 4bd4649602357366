/*
 * Builds the sheet with a room's number and rule. Its labels start empty, and InviteRoomRule fills
 * them by path, so a node renamed here has to be renamed there too.
 */
import { edition } from "../core/kit";
import { Layout, label, node, owned, type Place, sprite, use } from "../engine";
import { InviteRoomRule } from "./InviteRoomRule";

/**
 * One label per rule line, with tops at 120, 158 and 196. The last ends at 232, inside the height
 * of 256.
 */
const LINES = [0, 1, 2];

/** 660 x 256. */
export function roomRule(name: string, place: Place) {
  const { alert, faint, paper } = edition().palette;
  const row = use(Layout, { resize: true });
  return owned(
    InviteRoomRule,
    sprite(name, "panels/sheet", { box: [0, 0, 660, 256], ...place }, [
      node("number", { box: [330, 14, 0, 56], with: [row] }, [
        label("txt", "房间号：", { fontSize: 32 }),
        label("lb_no", "", { fontSize: 42, color: alert }),
      ]),
      sprite("line", "panels/plain", { box: [48, 75, 564, 2], color: paper.shade }),
      label("lb_play", "", { box: [48, 82, 564, 38], fontSize: 27 }),
      ...LINES.map((index) =>
        label(`lb_line${index}`, "", {
          box: [48, 120 + 38 * index, 564, 36],
          fontSize: 25,
          color: faint,
          align: "left",
        }),
      ),
    ]),
  );
}
