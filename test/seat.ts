import type { Page } from "playwright-core";
import { amountOf, free } from "../server/goods/catalogue";
import { exchange } from "../server/goods/exchange";
import type { startServer } from "../server/start";
import type { Table } from "../server/table/Table";
import { isShown, rest, see, tap } from "./eyes/hand";

export type GameServer = Awaited<ReturnType<typeof startServer>>;

/** The number of a server's first player. */
export const PLAYER = 20_860_001;

const PATIENCE_MS = 40_000;
const CHAINS_TAB = 5;

/** After that the server moves for a player, whether he has to play or to pay tribute. */
export const TURN_MS = 23_000;
/** A whole deal has far fewer. */
const MOST_TURNS = 1000;

/** A new player agrees to the terms and looks at the hall, which knows its zones by now. */
export async function enterHall(page: Page) {
  await tap(page, "YybPravicy/btn_right");
  await see(page, "btn_quickstart/room_name");
}

/** A new player who is greeted looks at his gift, and stays in the hall. */
export async function takeGift(page: Page) {
  await tap(page, "AboutDialog/btn_close");
  await tap(page, "NewUserRegisterAward/btn_close");
}

/** A new player goes to the first table that there is. */
export async function quickStart(page: Page, server: GameServer): Promise<Table> {
  await enterHall(page);
  await tap(page, "btn_quickstart");
  return findTable(server);
}

/** Goods by their numbers, without a word to the client. */
export function give({ players }: GameServer, goods: Record<number, number>) {
  const player = players.get(PLAYER)!;
  const { channel } = player;
  player.channel = undefined;
  const amounts = Object.entries(goods).map(([item, count]) => amountOf(Number(item), count));
  exchange(player, free, amounts);
  player.channel = channel;
}

/** A new player comes back with so much gold, and opens the zones. */
export async function openZones(page: Page, { accounts }: GameServer, gold: number) {
  await enterHall(page);
  accounts.get(PLAYER)!.gold = gold;
  await page.reload();
  await tap(page, "icon_1/hall_icon");
}

/** A new player opens the room of consecutive bombs, which begins with a lesson. */
export async function enterLesson(page: Page) {
  await enterHall(page);
  await tap(page, "icon_1/hall_icon");
  await tap(page, `playTypeContent/tab#${CHAINS_TAB}`);
  await rest(page);
  await tap(page, "gamezone_icon#1");
  await see(page, "tip_btn_sort");
}

/** The table at which the first player sits, as soon as there is a deal. */
export async function findTable({ players, tables }: GameServer): Promise<Table> {
  const end = performance.now() + PATIENCE_MS;
  while (performance.now() < end) {
    const player = players.get(PLAYER);
    const place = player && tables.find(player);
    if (place) return place.table;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  throw new Error("The player has got no table");
}

/** Plays by the hints until the deal is over, or as long as it is so. */
export async function playOn(
  page: Page,
  server: GameServer,
  table: Table,
  goesOn: (cardsLeft: number) => boolean = () => true,
) {
  const { deal } = table;
  const seat = table.sitters.findIndex(({ account }) => account.id === PLAYER);
  while (!table.isOver && goesOn(deal.hands[seat]!.length)) {
    if (deal.tribute.owing.includes(seat)) server.clock.skip(TURN_MS);
    if (deal.phase === "play" && deal.turn === seat) await move(page);
    await page.waitForTimeout(100);
  }
}

/** Passes until the player has something to choose from. */
export async function waitForChoice(page: Page) {
  const end = performance.now() + PATIENCE_MS;
  while (!(await isShown(page, "btn_tip_card"))) {
    if (performance.now() > end) throw new Error("The player has nothing to choose from");
    if (await isShown(page, "btn_must_pass")) await tap(page, "btn_must_pass");
    await page.waitForTimeout(100);
  }
}

/** What the player does when it is his turn, once his buttons have come. */
async function move(page: Page) {
  if (await isShown(page, "btn_must_pass")) return tap(page, "btn_must_pass");
  if (!(await isShown(page, "btn_tip_card"))) return undefined;
  await tap(page, "btn_tip_card");
  return tap(page, "btn_play_card");
}

/** The server plays for everybody until the deal is over. */
export function playOut({ clock, players, tables }: GameServer) {
  const player = players.get(PLAYER)!;
  for (let turns = 0; tables.find(player); turns++) {
    if (turns > MOST_TURNS) throw new Error("The deal doesn't end");
    clock.skip(TURN_MS);
  }
}

/** The same, and the player loses. */
export async function loseDeal(server: GameServer) {
  await shortenFor(server, OPPONENTS);
  playOut(server);
}

/** Here it is his partner who comes in first. */
export async function winDeal(server: GameServer) {
  await shortenFor(server, [2]);
  playOut(server);
}

/** The player plays to a quick end himself, which his opponents win. */
export async function playShortDeal(page: Page, server: GameServer) {
  await playOn(page, server, await shortenFor(server, OPPONENTS));
}

/** Counted from the player. */
const OPPONENTS = [1, 3];

/** Leaves these next to nothing to get rid of. The last of them leads, so that nobody can be faster. */
async function shortenFor(server: GameServer, winners: readonly number[]): Promise<Table> {
  const table = await findTable(server);
  const { deal, sitters } = table;
  const own = sitters.findIndex(({ account }) => account.id === PLAYER);
  for (const winner of winners) {
    const seat = (own + winner) % sitters.length;
    deal.hands[seat] = deal.hands[seat]!.slice(0, 1);
    deal.turn = seat;
  }
  deal.top = undefined;
  return table;
}
