import { kl } from "../../core/kl";
import { PopDialogComponent } from "../../core/PopDialogComponent";
import { validateMobile } from "../../core/utils/checks";
import { adaptDialog } from "../../core/utils/screen";
import { EditBox, Label } from "../../engine";
import { EUseMagicReq } from "../../wire/kinds";
import type { UserMagicInfo } from "../../wire/messages";
import { OfflineTeamTickets } from "../MatchDefs";

/** Asks who will come to a match that is played in person. A team's ticket is for two. */
export class TicketUse extends PopDialogComponent {
  private ticket: UserMagicInfo | undefined;

  override onLoad() {
    adaptDialog(this.at("body"));
  }

  updateUI(ticket: UserMagicInfo) {
    this.ticket = ticket;
    this.part("body/lb_tip1", Label).text = ticket.magicData2;
  }

  clickBtnConfirm() {
    const { ticket } = this;
    if (!ticket) return;
    const players = OfflineTeamTickets.has(ticket.fid) ? ["1", "2"] : ["1"];
    const registration: Record<string, string> = {};
    for (const player of players) {
      const userName = this.textOf(`nd_player${player}/nd_username`);
      const mobile = this.textOf(`nd_player${player}/nd_phonenum`);
      if (!userName) return kl.POPLAYER_MGR?.showToast("请输入正确的姓名");
      if (!validateMobile(mobile)) return kl.POPLAYER_MGR?.showToast("请输入正确的手机号");
      const suffix = player === "1" ? "" : player;
      Object.assign(registration, { [`userName${suffix}`]: userName, [`mobile${suffix}`]: mobile });
    }
    const { userMagicID } = ticket;
    kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eUse, userMagicID, 1, JSON.stringify(registration));
    this.close();
  }

  private textOf(path: string) {
    return this.part(`body/${path}/edit`, EditBox).text;
  }
}
