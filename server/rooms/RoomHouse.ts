import { EGameWinType } from "../../src/wire/enums";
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

  constructor(private readonly open: OpenRoom) {
    const { no, rule, match } = open.room;
    this.name = { room: no };
    this.rules = match.rules;
    this.seconds = { ...seconds, play: rule.playStepTimeSec || seconds.play };
    this.standsIn = !!rule.mandateFlag;
    this.sorts = !!rule.settleCardFlag;
  }

  mayDouble() {
    return false;
  }

  terms() {
    const { no, rule, deals } = this.open.room;
    const { playType, trainMode, mulTables } = rule;
    return {
      gameZoneInfo: { playType, zoneWin: EGameWinType.eNormal, name: "好友房", pointBase: 1, multiple: 1 },
      roomId: no,
      roomMultiple: 1,
      currPlayNum: deals.length + 1,
      buddyPlayInfo: { trainMode, mulTables },
    };
  }

  stir(table: Table) {
    this.open.table = table;
    this.open.stir();
  }

  payOut({ playId, deal, match, sitters }: Table): Payout[] {
    const { room } = this.open;
    const accounts = sitters.map(({ account }) => account);
    return enterDeal(room, playId, deal, match, accounts).map(({ seat, won }) => {
      const { points, wins, firsts } = guestAt(room, seat)!;
      return {
        result: { score: won, totalScore: points, totalFortune: accounts[seat]!.gold },
        playRecord: { win: wins, ranking1: firsts },
      };
    });
  }

  goOn() {
    this.open.afterDeal();
  }

  breakOff() {
    this.open.room.stage = "gathers";
    this.open.afterDeal();
  }
}
