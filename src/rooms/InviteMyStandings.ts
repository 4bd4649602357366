/*
 * Shows how the player did in friends' rooms on one day, chosen from a menu of the last days.
 * Choosing a day opens the paged list anew with a function that fetches that day, and the rows get
 * their rooms through fill, which is set on loading, before start opens the first day. The
 * requests share one chain, asked, so that they go out one after another.
 */
import { PagedList } from "../common/lists/PagedList";
import { replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { DAY_MS, formatDate } from "../core/utils/dates";
import { Button, Label } from "../engine";
import type { GDBuddyStanding } from "../wire/messages";
import { EInviteRoomAction, STANDINGS_DAYS } from "../wire/rooms";
import { InviteMyStandingsItem } from "./InviteMyStandingsItem";

/**
 * The position goes along with the room because a row picks its stripe and suit by it.
 */
type Row = readonly [index: number, room: GDBuddyStanding];

/** How the player has done in his friends' rooms, day by day. */
export class InviteMyStandings extends PopDialogComponent {
  /** An answer doesn't tell its day, so that one question waits for the other. */
  private asked: Promise<unknown> = Promise.resolve();

  override onLoad() {
    this.rooms.rows.fill = (row, room) => row.get(InviteMyStandingsItem)?.updateItem(...room);
  }

  override start() {
    this.listDays();
  }

  onClickMenu() {
    // Whether the menu is open is read from the node itself. The date button, the area around the
    // menu and the choice of a day all come through here, so one toggle is enough.
    const isOpen = !this.at("body/menu").active;
    for (const name of ["menu", "shut"]) this.at(`body/${name}`).active = isOpen;
    this.at("body/btn_date/arrow").angle = isOpen ? 90 : -90;
  }

  private get rooms() {
    return this.part("body/rooms", PagedList<Row>);
  }

  /** The last days, of which one is shown. */
  private listDays() {
    const { nowTime } = kl.DATACENTER.COMMON_DATA;
    const days = Array.from({ length: STANDINGS_DAYS }, (_, back) => {
      // A back of 0 is today, which reads 今日 on the date button but has its plain date in the
      // menu. The date is also what the server is asked with.
      const date = formatDate(nowTime - back * DAY_MS, "yyyy/MM/dd");
      const text = back === 0 ? "今日" : date;
      const button = this.at("body/menu").addChild(this.template("day")).get(Button)!;
      button.node.child("txt")!.get(Label)!.text = date;
      return { button, date, text };
    });
    const show = (day: (typeof days)[number]) => {
      // The day on show can't be chosen again, while the one left becomes available.
      for (const { button } of days) button.interactable = button !== day.button;
      this.part("body/btn_date/txt", Label).text = day.text;
      this.rooms.open(() => this.fetch(day.date));
    };
    for (const day of days) {
      day.button.onClick(() => {
        this.onClickMenu();
        show(day);
      }, this);
    }
    show(days[0]!);
  }

  private async fetch(date: string) {
    const reply = this.asked.then(() =>
      replyTo({
        send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eMyStandings, 0, date),
        answer: EventDefs.Invite.standings,
      }),
    );
    // Set before the first wait, so a day chosen now queues behind this request. If a second day
    // is picked while the first is pending, it is sent only when the first has been settled, and
    // the two answers can't be mixed up.
    this.asked = reply;
    // Without an answer the list gets that empty value instead of items. A day comes whole in one
    // answer, hence isLast.
    const { answer } = await reply;
    return (
      answer && { items: answer[0].buddyStandings.map((room, index): Row => [index, room]), isLast: true }
    );
  }
}
