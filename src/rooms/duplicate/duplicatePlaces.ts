interface Spot {
  x: number;
  y: number;
  scale: number;
}

type Part = "table1" | "table2" | "teams/red" | "teams/vs" | "teams/blue";

/** What a table needs with the players around it, and the teams between two tables. */
const TABLE = 640;
const TEAMS = 248;
const MARGIN = 44;

/** Where the tables of a duplicate room stand from the middle of the screen: the teams between them, or above. */
export function duplicatePlaces(width: number): Readonly<Record<Part, Spot>> {
  const room = width - 2 * MARGIN;
  const beside = Math.min(1, room / (2 * TABLE + TEAMS));
  return beside > 0.8 ? teamsBetween(beside) : teamsAbove(Math.min(0.86, room / (2 * TABLE)));
}

function teamsBetween(scale: number) {
  const x = ((TABLE + TEAMS) / 2) * scale;
  return {
    table1: { x: -x, y: 8, scale },
    table2: { x, y: 8, scale },
    "teams/red": { x: 0, y: 102, scale },
    "teams/vs": { x: 0, y: 0, scale },
    "teams/blue": { x: 0, y: -102, scale },
  };
}

function teamsAbove(scale: number) {
  const x = (TABLE / 2) * scale;
  return {
    table1: { x: -x, y: -50, scale },
    table2: { x, y: -50, scale },
    "teams/red": { x: -170, y: 179, scale: 1 },
    "teams/vs": { x: 0, y: 179, scale: 0.6 },
    "teams/blue": { x: 170, y: 179, scale: 1 },
  };
}
