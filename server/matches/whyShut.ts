import { ONCE_REGULAR } from "../login/content";
import { isRegular } from "../players/isRegular";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { type Contest, placesIn } from "./Contest";
import { whyClash } from "./clashes";
import type { Plan } from "./Plan";
import { teamOf } from "./teams";

type Needs = Pick<Services, "matches" | "players">;

/** Of a match for regulars no neighbourhood takes more than this part. */
const SHARE = 1 / 2;

/** Why a match doesn't take a player in, whatever he pays: he reads it before he buys tickets or watches a video. */
export function whyShut(contest: Contest, player: Player, needs: Needs): string | undefined {
  if (contest.entries.length >= placesIn(contest.plan)) return "报名人数已满";
  return whyNotRegulars(contest, player, needs) ?? whyClash(contest, player.id, needs.matches);
}

function whyNotRegulars(contest: Contest, player: Player, { players }: Needs): string | undefined {
  const { plan, entries } = contest;
  if (!plan.isForRegulars) return undefined;
  const own = whyNotYet(plan, player);
  if (own) return own;
  const partners = (teamOf(contest, player.id)?.players ?? []).flatMap((id) => players.get(id) ?? []);
  const [fault] = partners.flatMap((partner) => whyNotYet(plan, partner) ?? []);
  if (fault) return `队友${fault}`;
  const neighbours = entries.filter(({ from }) => from === player.neighbourhood);
  return neighbours.length < placesIn(plan) * SHARE
    ? undefined
    : "您附近的牌友已报满，其余名额留给别处的牌友";
}

/** Accounts are free: a match with dear prizes is for those who have really played. */
const whyNotYet = ({ name }: Plan, player: Player) =>
  isRegular(player.account) ? undefined : `${ONCE_REGULAR}即可报名${name}`;
