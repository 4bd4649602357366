/*
 * Lays out the dialog that shows a registration, through the frame shared with TicketUse. The
 * number of players is fixed first, and the edition's palette comes in when the dialog is built.
 */
import type { Edition } from "../../core/kit";
import { label } from "../../engine";
import { TicketCheck } from "./TicketCheck";
import { ticketDialog } from "./ticketDialog.prefab";

/** For one player or two. */
export default (players: number) =>
  ({ palette }: Edition) => {
    const { faint, ink } = palette;
    const fact = (name: string, line: number, title: string) => {
      // The lines start at 14, 62 and 110, so the last ends at 158, within the block's 172.
      const top = 14 + 48 * line;
      return [
        label("title", title, { box: [136, top, 150, 48], fontSize: 26, color: faint, align: "left" }),
        label(name, "", { box: [290, top, 460, 48], fontSize: 28, color: ink, align: "right" }),
      ];
    };
    const block = () => [
      ...fact("lb_name", 0, "姓名："),
      ...fact("lb_mobile", 1, "手机："),
      ...fact("lb_code", 2, "比赛号码："),
    ];
    const note = { text: "请核对姓名和电话", color: faint };
    return ticketDialog(
      TicketCheck,
      players,
      { name: "ticket_check", top: 114, note, block, confirm: "close" },
      palette,
    );
  };
