import { EMatchCountDown } from "../../../src/wire/matches";
import { RspInstMatchDetailSchema } from "../../../src/wire/messages";
import { inPortions } from "../../inPortions";
import type { Player } from "../../players/Player";
import { remember } from "../../store/undo";
import type { Sitter } from "../../table/Sitter";
import type { HouseMeans } from "../../table/Tables";
import { detailMessage } from "../messages";
import { isIn, type Ranked, ranked, standing, tableOf } from "./Play";
import { countDown, type News, newsOf, type Running, tellStanding } from "./telling";
import { newsIn, UNTIL } from "./times";

/** Tells those who wait how their match stands, and those who rest how long they still may. */
export class Herald {
  private stopTelling: (() => void) | undefined;

  constructor(
    private readonly match: Running,
    private readonly means: HouseMeans,
  ) {}

  /** Nobody waits any more. */
  stop() {
    this.stopTelling?.();
  }

  /** Only to him who asks. Between two deals he may have nobody to wait for. */
  tell(player: Player) {
    const { contest, play } = this.match;
    const { deals, dealsTogether } = contest.plan;
    const goesOnAlone = !dealsTogether && (tableOf(play, player.id)?.deals ?? deals) < deals;
    this.tellThose([player], goesOnAlone ? 0 : undefined);
  }

  /** To everybody who waits. News that others have overtaken concern nobody. */
  tellStanding() {
    const { match, means } = this;
    const { round } = match.play;
    const news = this.news();
    inPortions(means.clock, ranked(match.play), (one) => {
      if (match.play.round === round && isIn(one.contender)) this.tellOne(one, news);
    });
  }

  /** Those at the table wait for it, the others can wait: many tables may end at once. */
  tellStandingAt(sitters: readonly Sitter[]) {
    this.tellThose(sitters.flatMap(({ player }) => player ?? []));
    this.tellStandingSoon();
  }

  tellStandingSoon() {
    remember(this);
    this.stopTelling ??= this.means.clock.after(UNTIL.nextNews, () => {
      remember(this);
      this.stopTelling = undefined;
      this.tellStanding();
    });
  }

  news(deals?: number): News {
    return newsOf(this.match, this.means.clock.elapsed(), deals);
  }

  tellOne({ contender, place }: Ranked, news: News) {
    const { match } = this;
    if (news.busy.has(contender)) return;
    for (const player of match.playersOf(contender)) {
      if (!match.play.away.includes(player.id)) tellStanding(match, player, { contender, place }, news);
    }
  }

  private tellThose(players: readonly Player[], deals?: number) {
    if (!players.length) return;
    const news = this.news(deals);
    const order = standing(this.match.play);
    for (const player of players) {
      const place = 1 + order.findIndex(({ members }) => members.includes(player.id));
      const contender = order[place - 1];
      if (contender && !news.busy.has(contender))
        tellStanding(this.match, player, { contender, place }, news);
    }
  }

  tellRestLater() {
    const { clock } = this.means;
    const { nextRound } = this.match.play;
    if (nextRound === undefined) return;
    for (const wait of newsIn(nextRound - clock.elapsed())) clock.after(wait, () => this.tellRest());
  }

  /** How long it still lasts, and to those who are elsewhere that it ends. */
  private tellRest() {
    const { match, means } = this;
    const { away, contenders } = match.play;
    for (const player of contenders.filter(isIn).flatMap((contender) => match.playersOf(contender))) {
      if (away.includes(player.id) || means.tables.find(player)) this.callBack(player);
    }
    this.tellStanding();
  }

  /** Shows a player the way back who is elsewhere in a break. His client may not know the match yet. */
  private callBack(player: Player) {
    const { contest, play } = this.match;
    const { clock } = this.means;
    const left = (play.nextRound ?? 0) - clock.elapsed();
    if (left <= 0) return;
    player.send(RspInstMatchDetailSchema, detailMessage(contest, player, clock));
    countDown(player, this.match, EMatchCountDown.eStart, left);
  }
}
