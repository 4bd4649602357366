/*
 * Ties one table of a room to the code that plays its deals. The settings are taken from the
 * room's rule once, when it is built, while terms and payOut read the shared room at each call.
 * Points and the table's stage are kept in that room and not here. What happens at the table is
 * passed on to the OpenRoom, which decides how the room continues.
 */
import { ERoomPlayerActionType } from "../../src/wire/rooms";
import { EGameWinType } from "../../src/wire/table";
import type { Player } from "../players/Player";
import { remember } from "../store/undo";
import type { House, Payout } from "../table/House";
import { seconds } from "../table/pace";
import type { Table } from "../table/Table";
import type { OpenRoom } from "./OpenRoom";
import { guestAt } from "./Room";
import { enterDeal } from "./standings";

/** Runs a room's tables: friends play for points, and by their own rules. */
export class RoomHouse implements House {
  readonly name;
  readonly rules;
  readonly tax = 0;
  readonly seconds;
  readonly standsIn;
  readonly sorts;
  readonly doubling = false;

  /** The one of the deal that is played, or was last. */
  table: Table | undefined;

  constructor(
    private readonly open: OpenRoom,
    readonly tableNo: number,
  ) {
    const { no, rule, tables } = open.room;
    this.name = { room: no, tableNo };
    this.rules = tables[tableNo]!.series.rules;
    // A play time of 0 in the rule gives way to the default, as || passes over it.
    this.seconds = { ...seconds, play: rule.playStepTimeSec || seconds.play };
    this.standsIn = !!rule.mandateFlag;
    this.sorts = !!rule.settleCardFlag;
  }

  mayDouble() {
    return false;
  }

  /**
   * currPlayNum is one more than the deals already listed: after one deal it is 2.
   */
  terms() {
    const { no, rule, tables } = this.open.room;
    const { playType, trainMode, mulTables } = rule;
    return {
      gameZoneInfo: { playType, zoneWin: EGameWinType.eNormal, name: "好友房", pointBase: 1, multiple: 1 },
      roomId: no,
      roomMultiple: 1,
      currPlayNum: tables[this.tableNo]!.deals.length + 1,
      buddyPlayInfo: { trainMode, mulTables },
    };
  }

  spectatorsOf() {
    return this.open.spectatorsAt(this);
  }

  /** He may only have gone on to the other table. */
  missSpectator(player: Player) {
    if (!this.open.isWatchedBy(player)) this.open.tellSpectators(ERoomPlayerActionType.eLeaveRoom, player);
  }

  stir(table: Table) {
    remember(this);
    this.table = table;
    this.open.stir();
  }

  /**
   * enterDeal has returned before guestAt reads the totals, so they are those it leaves behind.
   * Its rows must come in the order of the sitters, as the index pairs them with the accounts.
   */
  payOut({ playId, deal, series, sitters }: Table): Payout[] {
    const { room } = this.open;
    const accounts = sitters.map(({ account }) => account);
    return enterDeal(room, this.tableNo, playId, deal, series, accounts).map(({ seat, won }, at) => {
      const { points, wins, firsts } = guestAt(room, seat)!;
      return {
        result: { score: won, totalScore: points, totalFortune: accounts[at]!.gold },
        playRecord: { win: wins, ranking1: firsts },
      };
    });
  }

  goOn(table: Table) {
    this.open.keepGame(table);
    this.open.afterDeal(this.tableNo);
  }

  /**
   * No deal is entered here, so terms gives the same currPlayNum again.
   */
  breakOff() {
    this.open.room.tables[this.tableNo]!.stage = "gathers";
    this.open.afterDeal(this.tableNo);
    this.open.showAll();
  }
}
