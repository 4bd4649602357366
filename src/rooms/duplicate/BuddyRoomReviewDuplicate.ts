/*
 * Shows the deals of one table with the names, players and totals of the teams, and pairs each
 * deal with the same one at the other table. Standings come in either through updateUI, which ends
 * the playing state, or as the event that start asks for while the room still plays. Both ways
 * lead through take to draw, and so does a change of tab. The pair of replay ids in COMMON_DATA is
 * shared with DuplicateDeal and lets whoever watches a deal turn to the other table.
 */
import { EReplayFromWay, SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { watchOtherTable } from "../../cards/watchReplay";
import { PagedList } from "../../common/lists/PagedList";
import { SeatDirection } from "../../common/players/SeatDirection";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { tableNoOf } from "../../core/utils/seats";
import { Tabs } from "../../core/widgets/Tabs";
import { Label } from "../../engine";
import type { RspGDBuddyRoomStandingStatics } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";
import { askRooms } from "../askRooms";
import { DuplicateDeal, keepPair, type ReviewedDeal } from "./DuplicateDeal";
import { writeName } from "./plateName";
import { dealsAt, playersAt, scoreOf, TEAMS, teamNames, teamOf } from "./teams";

const { Invite, RePlay } = EventDefs;
const { eDuplicateRoomOverReplay, eDuplicateRoomOverReview } = EReplayFromWay;

const TABLES = [
  { text: "1号桌", tableNo: 1 },
  { text: "2号桌", tableNo: 2 },
];

/** One table's deals of a duplicate room: during play how it stands, afterwards each of them to be seen again. */
export class BuddyRoomReviewDuplicate extends PopDialogComponent {
  private tableNo = 1;
  private standings: RspGDBuddyRoomStandingStatics | undefined;
  /**
   * Only updateUI clears this. Standings that come as an event leave it true, so the rows keep
   * their buttons hidden and the totals stay out of sight.
   */
  private isPlaying = true;

  override onLoad() {
    // Has to be set before the first draw, since the list writes its rows through it.
    this.deals.rows.fill = (row, deal) => row.get(DuplicateDeal)?.show(deal);
    this.tables.show(TABLES, ({ tableNo }) => {
      this.tableNo = tableNo;
      this.draw();
    });
  }

  override onEnable() {
    listen(this, {
      [Invite.game_over_room_standingstatics]: (standings) => {
        this.take(standings);
        // Fresh standings lead back to the player's own table, whichever tab he had chosen
        // meanwhile.
        this.turnToOwnTable();
      },
      [RePlay.change_desk_play]: ({ playId, fromWay }) => changeTable(playId, fromWay),
    });
  }

  /** Whoever opens it during play has no results at hand. */
  override start() {
    // Relies on updateUI having run already if standings were handed over; otherwise they would be
    // asked for once more.
    if (!this.isPlaying) return this.tables.choose(TABLES[0]!);
    this.turnToOwnTable();
    const answer = Invite.game_over_room_standingstatics;
    // The reply is not used here: the listener set up in onEnable takes the standings when the
    // event comes.
    askRooms(EInviteRoomAction.eBuddyRoomStaticsDuplicate, { answer });
  }

  updateUI(standings?: RspGDBuddyRoomStandingStatics) {
    if (!standings) return;
    this.isPlaying = false;
    this.part("body/title", Label).text = "复盘";
    this.take(standings);
  }

  clickBtnClose() {
    this.close();
  }

  private turnToOwnTable() {
    const ownTable = tableNoOf(kl.DATACENTER.GAME_DATA.getMySeatNoDuplicate());
    this.tables.choose(TABLES[ownTable - 1]!);
  }

  private get tables() {
    return this.part("body/tables", Tabs<(typeof TABLES)[number]>);
  }

  private get deals() {
    return this.part("body/deals", PagedList<ReviewedDeal>);
  }

  private take(standings: RspGDBuddyRoomStandingStatics) {
    this.standings = standings;
    this.draw();
  }

  private draw() {
    const { standings, tableNo } = this;
    // 3 - 1 is 2 and 3 - 2 is 1, the other table. Deals are paired by their place in the list: if
    // this table has played three and the other two, the third gets otherPlayId 0.
    const others = dealsAt(standings, 3 - tableNo);
    const deals = dealsAt(standings, tableNo).map((deal, index) => ({
      number: index + 1,
      red: scoreOf(deal, "red"),
      blue: scoreOf(deal, "blue"),
      playId: deal.playId,
      otherPlayId: others[index]?.playId ?? 0,
      isOpen: !this.isPlaying,
    }));
    this.deals.show(deals);
    // Meanwhile the other table may have played what is looked at.
    const [watched] = kl.DATACENTER.COMMON_DATA.getReplayId();
    // keepPair empties the stored ids and writes them anew, so the watched one is read before the
    // loop. It is the first of the pair, as keepPair pushes playId before otherPlayId.
    for (const deal of deals) if (deal.playId === watched) keepPair(deal);
    // During play the last deal counts.
    if (this.isPlaying) this.deals.rows.scroll.scrollToBottom();
    this.showTeams(deals);
  }

  private showTeams(deals: readonly ReviewedDeal[]) {
    const room = kl.DATACENTER.GAME_DATA.buddyRoomInfoDuplicate;
    const names = teamNames(room);
    const players = playersAt(this.tableNo, room, this.standings);
    for (const team of TEAMS) {
      this.part(`body/${team}/name`, Label).text = names[team];
      this.at(`body/${team}/total`).active = !this.isPlaying;
      this.part(`body/${team}/total`, Label).text = `${deals.reduce((sum, deal) => sum + deal[team], 0)}`;
      // The index within the team, not the seat number, picks player0 or player1, and the plate
      // has no further places.
      const seats = seatsOf(this.tableNo).filter((seatNo) => teamOf(seatNo) === team);
      for (const [index, seatNo] of seats.entries()) {
        const place = `body/${team}/player${index}`;
        this.part(`${place}/direction`, SeatDirection).init(seatNo);
        writeName(this, `${place}/name`, players.get(seatNo), { fontSize: 23, letters: 6 });
      }
    }
  }
}

const seatsOf = (tableNo: number) => [1, 2, 3, 4].map((seat) => seat + (tableNo - 1) * SEATS_AT_A_TABLE);

/** Whoever looks at a deal may see how the others played the same cards. */
function changeTable(playId: number, way: EReplayFromWay) {
  if (way !== eDuplicateRoomOverReplay && way !== eDuplicateRoomOverReview) return;
  const ids = kl.DATACENTER.COMMON_DATA.getReplayId();
  // With ids 71 and 84, playId 84 gives 71. As long as the other table has not played the deal the
  // pair is 71 and 0, and 0 is passed on.
  const other = ids.find((id) => id !== playId);
  if (ids.includes(playId)) watchOtherTable(way, other);
}
