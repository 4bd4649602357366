import { EInstMatchReqType, EMatchNoticeType, EZVTeamInfoAction } from "../../src/wire/matches";
import { RspGDZVTeamInfoSchema } from "../../src/wire/messages";
import { done, refused } from "../answers/outcome";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { about } from "./about";
import { type Contest, countOf, entryOf, type Team } from "./Contest";
import { faceIn } from "./faces";
import { whyNotGuess } from "./guessing";
import { signOff } from "./signingUp";
import { enter, join, leave, lookAway, teamOf } from "./teams";

const Req = EInstMatchReqType;
const { eEnterSignMatch, eJoinTeam, eLeaveSignMatch, eLeaveTeam } = EZVTeamInfoAction;

/** Finding a partner. Both hear of everything that changes in their team. */
export const teamAnswers = [
  about(Req.eEnterTeamUI, (player, contest, _, services) => {
    const team = enter(contest, player.id, services.random);
    services.matches.changed(contest);
    tellTeam(contest, team, eEnterSignMatch, services);
  }),
  about(Req.eLeaveTeamUI, (player, contest, _, services) => {
    const team = lookAway(contest, player.id);
    services.matches.changed(contest);
    if (team) tellTeam(contest, team, eLeaveSignMatch, services);
  }),
  about(Req.eJoinTeam, (player, contest, { teamNo }, services) => {
    const fault = whyNotGuess(player, services);
    if (fault) return fault;
    const team = join(contest, player.id, teamNo);
    if (typeof team === "string") return refused(team);
    services.matches.guesses.giveBack(player);
    services.matches.changed(contest);
    tellTeam(contest, team, eJoinTeam, services);
  }),
  about(Req.eLeaveTeam, (player, contest, _, services) => leaveTeam(player, contest, services)),
];

/** Nobody plays in a team without his partner: their sign-up ends with it. */
function leaveTeam(player: Player, contest: Contest, services: Services) {
  const { clock, matches } = services;
  const entry = entryOf(contest, player.id);
  const refusal = entry && signOff(player, contest, entry, services);
  if (refusal) return refusal;
  const team = leave(contest, player.id);
  matches.changed(contest);
  if (team) tellTeam(contest, team, eLeaveTeam, services);
  if (team && entry) {
    const content = String(countOf(contest, clock));
    matches.tell(team.players, contest, { type: EMatchNoticeType.eIM_QuitSignUp_Team, content });
    matches.tellAbsent(team.players, contest, `队友离开了队伍，已取消“${contest.plan.name}”的报名`);
  }
  return done(entry ? "" : "您已离开队伍");
}

/** A player has gone for good: he has no place in what hasn't begun yet. */
export function leaveComing(player: Player, services: Services) {
  for (const contest of services.matches.concerning([player.id])) leaveTeam(player, contest, services);
}

/** Whose line is cut sees nothing of his matches. Once he is back, his client says so. */
export function onCutOff({ id }: Player, services: Pick<Services, "matches" | "players">) {
  const contests = services.matches.concerning([id]);
  // Once a match has begun its partners may look for others under the same name.
  for (const contest of contests.filter(({ stage }) => stage === "gathers")) {
    const team = teamOf(contest, id);
    if (!team?.here.includes(id)) continue;
    team.here = team.here.filter((other) => other !== id);
    services.matches.changed(contest);
    tellTeam(contest, team, eLeaveSignMatch, services);
  }
}

function tellTeam(contest: Contest, team: Team, action: number, { players }: Pick<Services, "players">) {
  for (const seenBy of team.players) {
    const [player1, player2] = team.players.map((id) => ({
      ...faceIn(contest, id, seenBy, players),
      userId: id,
      location: Number(team.here.includes(id)),
    }));
    const teamInfo = { teamNo: team.no, player1, player2 };
    players.get(seenBy)?.send(RspGDZVTeamInfoSchema, { matchId: contest.plan.matchId, action, teamInfo });
  }
}
