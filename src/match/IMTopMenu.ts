import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { loadRemoteSpriteWithMagicID } from "../core/utils/pictures";
import { Button, Component, Label, Sprite } from "../engine";
import { countAfter } from "../net/items/notice";
import { EMagicFid, EMagicReqType } from "../wire/items";
import { EMatchScoreType } from "../wire/matches";
import type { GDZVMatchInfo } from "../wire/messages";
import { feeOf } from "./entryFee";

const { Magic } = EventDefs;

/** Heads the screens of a match with its name, the player's tickets for it, and the ways out. */
export class IMTopMenu extends Component {
  private matchInfo: GDZVMatchInfo | undefined;
  private held = 0;

  override onLoad() {
    this.part("ways/btn_ticket", Button).onClick(() => kl.POPLAYER_MGR?.showTicketCharge(), this);
  }

  override onEnable() {
    listen(this, {
      [Magic.user_magic_info_list]: () => this.updateTicket(),
      [Magic.magic_info]: () => this.updateTicket(),
      [Magic.magic_count_change]: ({ notify, magicCountInfo }) => {
        if (magicCountInfo.magicInfo?.magicID !== this.ticketId) return;
        this.showHeld(countAfter(notify, this.held, magicCountInfo));
      },
    });
  }

  onMatchInfo(matchInfo: GDZVMatchInfo) {
    this.matchInfo = matchInfo;
    this.part("plaque/title", Label).text = matchInfo.matchName;
    this.updateTicket();
  }

  /** While a match runs, where it stands is told in place of its name. */
  showProgress(matchInfo: GDZVMatchInfo | undefined, text: string) {
    this.matchInfo = matchInfo;
    this.part("plaque/title", Label).text = text;
    this.showBtnTopInfo();
    this.updateTicket();
  }

  showBtnLeaveTeam(show = true) {
    this.at("ways/btn_leave_team").active = show;
  }

  showBtnQuitSignUp(show = true) {
    this.at("ways/btn_quit_signup").active = show;
  }

  /** Only matches that count round by round have a ranking of their own. */
  showBtnTopInfo(show = true) {
    this.at("ways/btn_topInfo").active = show && this.matchInfo?.scoreType === EMatchScoreType.eRoundScore;
  }

  /** 0 when the match takes none. */
  private get ticketId() {
    return this.matchInfo && feeOf(this.matchInfo) === "tickets" ? this.matchInfo.ticketId : 0;
  }

  /** Only the ticket that diamonds buy leads to a purchase. */
  private updateTicket() {
    const { ticketId } = this;
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    const item = ticketId ? COMMON_DATA.getMagicInfoWithMagicId(ticketId)?.magicInfo : undefined;
    const ticket = this.at("ways/btn_ticket");
    ticket.active = !!item;
    if (ticketId && !item) kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eMagicInfo, ticketId);
    if (!item) return;
    const isSold = item.fid === EMagicFid.eFid_Gd_Ticket;
    ticket.get(Button)!.enabled = isSold;
    ticket.child("plus")!.active = isSold;
    if (!isSold) loadRemoteSpriteWithMagicID(ticket.child("icon")!.get(Sprite), ticketId, "contain");
    this.showHeld(USER_DATA.getUserMagicCountByMagicId(ticketId));
  }

  private showHeld(count: number) {
    this.held = count;
    this.part("ways/btn_ticket/txt", Label).text = `${count}`;
  }
}
