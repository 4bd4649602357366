/*
 * Collects the names and phone numbers of those who will come and uses the ticket for them. The
 * ticket handed to updateUI is kept until the button is pressed; then the entries are checked, and
 * a fault is told while the dialog stays open.
 */
import { useItem } from "../../common/items/useItem";
import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EditBox, Label } from "../../engine";
import { faultOfPerson, type Registration } from "../../wire/forms";
import { EUseMagicReq, OfflineTeamTickets } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";

/** Asks who will come to a match that is played in person. A team's ticket is for two. */
export class TicketUse extends PopDialogComponent {
  private ticket: UserMagicInfo | undefined;

  updateUI(ticket: UserMagicInfo) {
    this.ticket = ticket;
    this.part("body/lb_tip1", Label).text = ticket.magicData2;
  }

  clickBtnConfirm() {
    const { ticket } = this;
    if (!ticket) return;
    const player = this.personIn("nd_player1");
    // The ticket's fid decides about the partner, so a team's ticket must be opened in the dialog
    // with two blocks, or nd_player2 is missing.
    const partner = OfflineTeamTickets.has(ticket.fid) ? this.personIn("nd_player2") : undefined;
    // The first player's fault goes first; the partner is looked at once the player's entry is in
    // order.
    const fault = faultOfPerson(player) ?? (partner && faultOfPerson(partner));
    if (fault) return kl.POPLAYER_MGR?.showToast(fault);
    const registration: Registration = player;
    // Both people go into one flat object, the partner under keys ending in 2, which TicketCheck
    // reads back.
    if (partner) Object.assign(registration, { userName2: partner.userName, mobile2: partner.mobile });
    useItem(EUseMagicReq.eUse, ticket, registration);
    this.close();
  }

  private personIn(block: string) {
    return {
      userName: this.textOf(`${block}/nd_username`),
      mobile: this.textOf(`${block}/nd_phonenum`),
    };
  }

  private textOf(path: string) {
    return this.part(`body/${path}/edit`, EditBox).text;
  }
}
