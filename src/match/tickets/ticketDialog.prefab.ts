import { dialog, type Palette, primaryButton, quietButton } from "../../core/kit";
import type { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { type Children, type LedBy, label, screen, sprite } from "../../engine";

interface TicketDialog {
  name: string;
  /** Above the blocks of the players. */
  top: number;
  /** Under them. */
  note: { text: string; color: string };
  /** What stands in the block of each player. */
  block: () => Children;
  /** What the button on the right calls. */
  confirm: string;
}

const BLOCK = { height: 172, step: 182 };
const FOOT = { note: 38, buttons: 146 };

/** What the dialogs of a ticket for one player or two have in common. */
export function ticketDialog<T extends PopDialogComponent>(
  leader: new () => T,
  players: number,
  { name, top, note, block, confirm }: TicketDialog,
  { alert }: Palette,
  children: Children = [],
): LedBy<T> {
  const end = top + BLOCK.step * players;
  const player = (number: number) =>
    sprite(
      `nd_player${number}`,
      "panels/inset",
      { box: [38, top + BLOCK.step * (number - 1), 784, BLOCK.height] },
      [
        players > 1 && label("title", `组员${number}`, { box: [8, 66, 104, 40], fontSize: 27, color: alert }),
        ...block(),
      ],
    );
  return screen(
    leader,
    dialog(name, { size: [860, end + FOOT.buttons], title: "参赛信息" }, [
      ...children,
      ...Array.from({ length: players }, (_, i) => player(i + 1)),
      label("note", note.text, { box: [60, end - 4, 740, 36], fontSize: 24, color: note.color }),
      quietButton("btn_left", "取消", { box: [138, end + FOOT.note, 260, 88], fontSize: 36, click: "close" }),
      primaryButton("btn_right", "确认", {
        box: [462, end + FOOT.note, 260, 88],
        fontSize: 36,
        click: confirm,
      }),
    ]),
  );
}
