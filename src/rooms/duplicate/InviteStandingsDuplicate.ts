/*
 * Shows the results of one of the two tables, with a tab for each. Choosing a tab leads to
 * `choose`, which asks for that table's standings by room number, so `updateUI` has to set
 * `roomNo` before it touches the tabs.
 */
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { Tabs } from "../../core/widgets/Tabs";
import { EInviteRoomAction } from "../../wire/rooms";
import { askRooms } from "../askRooms";
import { RoomStandings } from "../RoomStandings";
import { playersAt } from "./teams";

const TABLES = [1, 2].map((tableNo) => ({ tableNo, text: `${tableNo}号桌` }));
type Table = (typeof TABLES)[number];

/** What one table of a duplicate room has played so far. */
export class InviteStandingsDuplicate extends RoomStandings {
  private roomNo = 0;
  private chosen: Table | undefined;

  updateUI({ roomNo, tableNo }: { roomNo: number; tableNo: number }) {
    this.roomNo = roomNo;
    const tables = this.part("body/tables", Tabs<Table>);
    tables.show(TABLES, (table) => this.choose(table));
    // A table number other than 1 or 2 falls back to the first tab.
    tables.choose(TABLES[tableNo - 1] ?? TABLES[0]!);
  }

  private async choose(table: Table) {
    this.chosen = table;
    const standings = await askRooms(EInviteRoomAction.eRoomStandings, {
      roomNo: this.roomNo,
      data: String(table.tableNo),
      answer: EventDefs.Invite.room_standings,
    });
    // After a quick change of tabs a late answer belongs to the tab left behind. Comparing objects
    // is enough, as both tabs come from `TABLES`.
    if (!standings || !this.isValid || this.chosen !== table) return;
    const [{ playResult }] = standings;
    // Without standings `playersAt` gives only those who sit there now.
    const seated = playersAt(table.tableNo, kl.DATACENTER.GAME_DATA.buddyRoomInfoDuplicate, undefined);
    this.show(playResult, [...seated.values()]);
  }

  protected override colorOf() {
    return "#FBFDFD";
  }
}
