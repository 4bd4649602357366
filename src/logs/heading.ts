import { playName } from "../common/game/roomRuleTexts";
import { formatDate } from "../core/utils/dates";
import { Label, type Node, Sprite } from "../engine";
import type { RoomEntry } from "./LogEntry";

const UP = 90;
const DOWN = -90;

/** What was played, and when. */
export function writeHeading(row: Node, name: string, time: number) {
  row.child("lb_name")!.get(Label)!.text = name;
  row.child("lb_time")!.get(Label)!.text = formatDate(time, "MM月dd日 HH:mm");
}

/** The same of a room, which stands out while it is open. */
export function showRoom(row: Node, { log, isOpen }: RoomEntry) {
  writeHeading(row, playName(log), log.createTime);
  row.child("lb_room")!.get(Label)!.text = `房间号：${log.roomNo}`;
  row.get(Sprite)!.picture = isOpen ? "panels/row-own" : "panels/row";
  row.child("btn_check")!.child("arrow")!.angle = isOpen ? UP : DOWN;
}
