import { newNumber, type Random } from "../random";
import type { Contest, Team } from "./Contest";

export const teamOf = ({ teams }: Contest, player: number) =>
  teams.find(({ players }) => players.includes(player));

/** A player looks at the match. Whoever has no team gets one of his own. */
export function enter(contest: Contest, player: number, random: Random): Team {
  const team = teamOf(contest, player) ?? newTeam(contest, player, random);
  team.here = [...new Set([...team.here, player])];
  return team;
}

/** He doesn't any more. His team stays: somebody may have its number from him. */
export function lookAway(contest: Contest, player: number): Team | undefined {
  const team = teamOf(contest, player);
  if (team) team.here = team.here.filter((id) => id !== player);
  return team;
}

/** Gives the team with this number, once the player has left his own for it, or says why he can't. */
export function join(contest: Contest, player: number, no: number): Team | string {
  const own = teamOf(contest, player);
  const team = contest.teams.find((team) => team.no === no);
  if (own && own.players.length > 1) return team === own ? own : "请先离开当前队伍";
  if (!team) return "队伍不存在，请核对号码";
  if (team === own) return "这是您自己的队伍号码";
  if (team.players.length > 1) return "队伍已满";
  if (own) drop(contest, own);
  team.players.push(player);
  team.here.push(player);
  return team;
}

/** Gives the team that stays without him. */
export function leave(contest: Contest, player: number): Team | undefined {
  const team = teamOf(contest, player);
  if (!team) return undefined;
  team.players = team.players.filter((id) => id !== player);
  team.here = team.here.filter((id) => id !== player);
  if (team.players.length) return team;
  drop(contest, team);
  return undefined;
}

function newTeam(contest: Contest, player: number, random: Random): Team {
  const { teams } = contest;
  const no = newNumber((no) => teams.some((team) => team.no === no), random);
  const team = { no, players: [player], here: [] };
  teams.push(team);
  return team;
}

function drop(contest: Contest, team: Team) {
  contest.teams = contest.teams.filter((other) => other !== team);
}
