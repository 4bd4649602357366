import { headOf } from "../../src/wire/envelope";
import { ELobbyReqType } from "../../src/wire/hall";
import { EMagicFid } from "../../src/wire/items";
import { GeneralMsgSchema, ReqLobbyMsgSchema } from "../../src/wire/messages";
import { EWinDouble } from "../../src/wire/table";
import type { Account } from "../accounts/Account";
import { type Outcome, refused } from "../answers/outcome";
import type { Clock } from "../Clock";
import type { Played } from "../games/Games";
import { heldOf } from "../goods/holdings";
import { timesCardOf } from "../players/boughtHelp";
import { countDeal } from "../players/dealsToday";
import type { Player } from "../players/Player";
import { gameInfo, gradeOf } from "../players/profile";
import { SEATS, settle } from "../table/deal";
import type { House, Payout, PlayerTerms } from "../table/House";
import { seconds } from "../table/pace";
import { houseRules, playTypeRules } from "../table/rules";
import { pay, record, type Sitter } from "../table/Sitter";
import type { Table } from "../table/Table";
import { leastGold, stakeOf, type Zone, zoneInfo } from "./content";
import { withCards } from "./withCards";

/** What players get beside the gold that they play for. */
export interface Awards {
  /** Helps a player who has too little gold for a zone. */
  offerHelp: (player: Player) => void;
  /** Helps a player whom a deal has ruined, or offers him something that suits what it has brought or taken. */
  offerAfterDeal: (player: Player, zone: Zone, change: number) => void;
  /** Offers something to a player who has got rid of his cards, and waits. */
  offerDuringDeal: (player: Player, zone: Zone) => void;
  /** Tells a player what his deal counts for. */
  tellTask: (player: Player) => void;
  /** Gives a player what comes with his new grade. */
  awardGrade: (player: Player) => void;
  /** Gives those something who have brought a player, once he has really played. */
  thankFriends: (player: Player) => void;
  /** Keeps a game for its players, with what each has won. */
  keepGame: (played: Played, zone: Zone, won: readonly number[]) => void;
}

/** Runs the tables of a zone, where everybody plays for gold. */
export class GoldHouse implements House {
  readonly name;
  readonly rules;
  readonly tax;
  readonly doubling;
  readonly seconds = seconds;
  readonly standsIn = true;
  readonly sorts = true;
  readonly doublesWins = true;

  constructor(
    readonly zone: Zone,
    private readonly awards: Awards,
    private readonly clock: Clock,
  ) {
    this.name = { zone: zone.id };
    this.rules = playTypeRules[zone.playType]!;
    this.tax = zone.tax;
    this.doubling = zone.doubling;
  }

  mayDouble({ gold }: Account) {
    return gold >= houseRules.goldToDouble * this.zone.least;
  }

  terms() {
    return { gameZoneInfo: zoneInfo(this.zone) };
  }

  /** What the player may use, and what he has bought for the day when his gold is gone. */
  about({ account, player, doublesWin }: Sitter): PlayerTerms {
    const card = player && timesCardOf(player);
    const mayDouble = heldOf(account, EMagicFid.eFid_Win_Dbl_Card) > 0;
    return {
      winDbl: doublesWin ? EWinDouble.eUsed : mayDouble ? EWinDouble.eOffered : EWinDouble.eNone,
      ...(card && {
        benefitsExpTime: card.until,
        benefitsTimes: card.times,
        userBenefitsCount: card.used,
        benefitFloorMoney: leastGold,
        benefitMoney: card.gold,
      }),
    };
  }

  payOut({ deal, sitters }: Table): Payout[] {
    const purses = sitters.map(({ account }) => account.gold);
    const changes = settle(deal, stakeOf(this.zone), purses);
    return SEATS.map((seat) => {
      const sitter = sitters[seat]!;
      const { account, player } = sitter;
      const before = gradeOf(account);
      const { gained, ...fortune } = withCards(sitter, changes[seat]!);
      pay(sitter, gained);
      record(sitter, deal, seat);
      countDeal(sitter, deal, seat);
      if (player && gradeOf(account) > before) this.awards.awardGrade(player);
      const { gold, grade, score, nextGradeScore } = gameInfo(account);
      const result = { ...fortune, totalFortune: gold, grade };
      return { result: { ...result, totalScore: score, gradeScore: nextGradeScore } };
    });
  }

  breakOff(players: readonly Player[]) {
    for (const player of players) this.sendAway(player, refused("牌局出现异常，已退还入场费"));
  }

  /** Clients then lead back to the choice of a room. */
  sendAway(player: Player, outcome: Outcome) {
    const name = { requestMsgType: headOf(ReqLobbyMsgSchema), reasonType: ELobbyReqType.eMatchingGame };
    player.send(GeneralMsgSchema, { ...name, ...outcome });
  }

  stir({ deal, sitters, isOver }: Table) {
    const first = sitters[deal.places.indexOf(1)];
    if (first?.player && !first.isAway && !isOver) this.awards.offerDuringDeal(first.player, this.zone);
  }

  /** Whatever goes wrong with it, the deal is over, and everybody has what it has brought. */
  goOn({ playId, transcript, sitters }: Table, payouts: readonly Payout[]) {
    const { awards, clock, zone } = this;
    const won = payouts.map(({ result }) => result?.fortune ?? 0);
    clock.soon(() => awards.keepGame({ playId, transcript, sitters }, zone, won));
    for (const [seat, { player, isAway }] of sitters.entries()) {
      if (!player) continue;
      clock.soon(() => awards.thankFriends(player));
      if (isAway) continue;
      // An offer that comes late belongs to another deal.
      clock.soon((failures) => !failures && awards.offerAfterDeal(player, zone, won[seat]!));
    }
  }
}
