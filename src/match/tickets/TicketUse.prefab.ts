/*
 * Lays out the form for the people who will use a ticket: a line of text from the ticket, then a
 * name and a phone number for each player. TicketUse reads the fields by their node names, so
 * those must match on both sides.
 */
import { phoneInput } from "../../common/phoneInput";
import type { Edition } from "../../core/kit";
import { editBox, label, node } from "../../engine";
import { LONGEST } from "../../wire/forms";
import { TicketUse } from "./TicketUse";
import { ticketDialog } from "./ticketDialog.prefab";

/** For one player or two. */
export default (players: number) =>
  ({ palette }: Edition) => {
    const { alert, ink } = palette;
    const field = (
      name: string,
      top: number,
      title: string,
      options: Partial<Parameters<typeof editBox>[2]>,
    ) =>
      node(name, { box: [120, top, 650, 72] }, [
        label("title", title, { box: [0, 0, 80, 72], fontSize: 27, color: ink }),
        editBox("edit", `请输入你的${title}`, { box: [100, 0, 540, 72], fontSize: 26, ...options }),
      ]);
    // The second field ends at 90 + 72 = 162, within the block's 172. The lengths are limited
    // while typing; whether an entry is valid is checked on confirming.
    const block = () => [
      field("nd_username", 10, "姓名", { maxLength: LONGEST.userName }),
      field("nd_phonenum", 90, "手机", phoneInput),
    ];
    const note = { text: "请填写实际参赛人信息，确认后无法更改！", color: alert };
    return ticketDialog(
      TicketUse,
      players,
      { name: "ticket_use", top: 160, note, block, confirm: "clickBtnConfirm" },
      palette,
      [label("lb_tip1", "", { box: [60, 106, 740, 44], fontSize: 29, color: ink })],
    );
  };
