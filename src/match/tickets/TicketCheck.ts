/*
 * Reads the registration stored as JSON in a ticket's exParam1 and writes it into the labels of
 * one or two player blocks. The labels start empty, and whatever is missing or unreadable stays
 * so.
 */
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { isObject, jsonStrToJsonObject } from "../../core/utils/json";
import { Label } from "../../engine";
import type { UserMagicInfo } from "../../wire/messages";

type Registration = Partial<Record<"userName" | "mobile" | "userName2" | "mobile2" | "inviteCode", unknown>>;

/** Shows who has been registered with a used ticket, and under which number. */
export class TicketCheck extends PopDialogComponent {
  updateUI({ exParam1 }: UserMagicInfo) {
    const stored = jsonStrToJsonObject(exParam1);
    // Anything but an object, such as text that didn't parse, counts as an empty registration.
    const { userName, mobile, userName2, mobile2, inviteCode }: Registration = isObject(stored) ? stored : {};
    this.show("nd_player1", { lb_name: userName, lb_mobile: mobile, lb_code: inviteCode });
    // The second block needs both name and number; the two players share one inviteCode.
    if (!userName2 || !mobile2) return;
    this.show("nd_player2", { lb_name: userName2, lb_mobile: mobile2, lb_code: inviteCode });
  }

  /** A ticket of one player has no second block. */
  private show(player: string, texts: Record<string, unknown>) {
    for (const [name, text] of Object.entries(texts)) {
      const label = this.node.find(`body/${player}/${name}`)?.get(Label);
      if (label && text) label.text = `${text}`;
    }
  }
}
