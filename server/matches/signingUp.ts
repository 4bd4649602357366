/*
 * Adds entries to a contest and takes them out again, with payment, storing and notices kept in
 * step. signUp runs its checks, then takes payment, then stores the entry; signOff removes the
 * entry before paying back. Both end in tellCount, which must run after the list has changed so
 * that members read the new number.
 */
import { EMatchNoticeType, Sign_VideoAD_ID, WRONG_PASSWORD } from "../../src/wire/matches";
import { type Outcome, refused } from "../answers/outcome";
import { amountOf } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { type Contest, countOf, type Entry, entryOf, takesEntries } from "./Contest";
import { teamOf } from "./teams";
import { whyShut } from "./whyShut";

const { eIM_NewSignUp, eIM_QuitSignUp } = EMatchNoticeType;

type Needs = Pick<Services, "clock" | "matches" | "players">;

/** Takes a player in once he has paid, and his partner with him. */
export function signUp(
  player: Player,
  contest: Contest,
  password: string,
  needs: Needs,
): Outcome | undefined {
  const { clock, matches } = needs;
  // In a team match a player without a team gets an empty list, which whyNot then refuses as too
  // short.
  const players = contest.plan.signType > 1 ? (teamOf(contest, player.id)?.players ?? []) : [player.id];
  const fault = whyNot(contest, player.id, players, password) ?? whyShut(contest, player, needs);
  // Payment comes last, and only without a fault, so a refused player isn't charged.
  const lacking = fault ? refused(fault) : pay(player, contest);
  if (lacking) return lacking;
  const entry = {
    players: [...players],
    payer: player.id,
    signed: clock.elapsed(),
    from: player.neighbourhood,
  };
  contest.entries.push(entry);
  matches.changed(contest);
  tellCount(contest, entry, eIM_NewSignUp, player, needs);
  return undefined;
}

/** Takes an entry back before the match begins. Whoever has paid for it gets that back. */
export function signOff(player: Player, contest: Contest, entry: Entry, needs: Needs): Outcome | undefined {
  const { matches } = needs;
  if (contest.stage !== "gathers") return refused("比赛已经开始");
  contest.entries = contest.entries.filter((other) => other !== entry);
  matches.payBack(contest, entry);
  matches.changed(contest);
  tellCount(contest, entry, eIM_QuitSignUp, player, needs);
  return undefined;
}

/**
 * The first fault found wins. With a signType of 2, a player alone in his team has a list of 1 and
 * is refused before the password is compared. The builder needs no password for his own match.
 */
function whyNot(
  contest: Contest,
  player: number,
  players: readonly number[],
  password: string,
): string | undefined {
  const { builder, signType } = contest.plan;
  if (entryOf(contest, player)) return "您已经报名了";
  if (!takesEntries(contest)) return "报名已经截止";
  if (players.length < signType) return "请先和队友组成队伍";
  return builder && builder.id !== player && builder.password !== password ? WRONG_PASSWORD : undefined;
}

/** Returns what is lacking. */
function pay(player: Player, { plan, watched }: Contest): Outcome | undefined {
  const { ticket, tickets } = plan;
  // Watching is the whole price here, so nothing is exchanged. Without a ticket, the line below
  // lets the player in free.
  if (ticket === Sign_VideoAD_ID) return watched.includes(player.id) ? undefined : refused("请先观看视频");
  return ticket ? exchange(player, amountOf(ticket, tickets), []) : undefined;
}

function tellCount(
  contest: Contest,
  { players: members }: Entry,
  type: EMatchNoticeType,
  player: Player,
  { clock, matches, players }: Needs,
) {
  const content = String(countOf(contest, clock));
  matches.tell(members, contest, { type, content, actUserId: player.id });
  // His partner's client may not know whose doing concerns it.
  const both = members.flatMap((id) => players.get(id) ?? []);
  matches.show(
    contest,
    both.filter((member) => member !== player),
  );
}
