import { climbGrades, type VipStanding } from "../../src/wire/vip";
import type { Account } from "../accounts/Account";
import { accountPart } from "../accounts/accountPart";
import { DAY_MS } from "../days";
import { untilOf } from "../goods/holdings";
import { cards, type Grade, grades, VIP_DAYS } from "../vip/content";
import type { Player } from "./Player";
import { paidThisMonth } from "./payments";

/** What a player has paid, in points, until when that counts, and of which grades he has had the gift and the offer. */
export const vip = accountPart("vip", () => ({
  points: 0,
  until: 0,
  gifts: [] as number[],
  offers: [] as number[],
}));

const STEPS = grades.map(({ points }) => points);

/** Grade 0 for who has never paid. */
export function vipStanding(account: Account): VipStanding {
  const { points } = vip.of(account);
  const start = { grade: 0, score: 0 };
  return points ? climbGrades(start, points, STEPS) : start;
}

/** A card keeps the grade's privileges for as long as it lasts. */
export const vipUntil = (account: Account) =>
  Math.max(vip.of(account).until, ...Object.values(cards).map(({ item }) => untilOf(account, item)));

/** Each fen is a point. */
export function enterPayment(player: Player, fen: number) {
  const { account, clock } = player;
  const kept = vip.of(account);
  paidThisMonth.of(player).fen += fen;
  kept.points += fen;
  kept.until = clock.now() + VIP_DAYS * DAY_MS;
}

/** What a player's grade brings him now, if it does. */
function privilegesOf({ account, clock }: Player): Grade | undefined {
  return vipUntil(account) >= clock.now() ? grades[vipStanding(account).grade - 1] : undefined;
}

export const exchangeFactorOf = (player: Player) => privilegesOf(player)?.exchange ?? 1;
export const moreReliefFor = (player: Player) => privilegesOf(player)?.relief ?? 0;
