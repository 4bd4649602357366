import { join } from "node:path";
import { expect } from "vitest";
import type { NetMsg } from "../src/wire/messages";
import { Accounts } from "./accounts/Accounts";
import { Clock } from "./Clock";
import { DealPlayer } from "./DealPlayer";
import { Games } from "./games/Games";
import { stepsOf } from "./games/stepsOf.fixture";
import { KillableServer } from "./KillableServer";
import { test } from "./store/folder.fixture";
import { openDatabase } from "./store/openDatabase";
import { Store } from "./store/Store";

const DEALS = Number(process.env.DEALS ?? 5);
/** Every so many times it is the server that ends, and not the line. */
const KILLED = 3;
/** Classic, with doubling and tribute. */
const ZONE = 104;
const GOLD = 1_000_000_000;

/** A player's own books: by all that he was told, does the server still know it, and just once? */
class Books {
  /** Deals that began, and those of them whose end was told. */
  readonly begun = new Set<number>();
  readonly ended = new Set<number>();

  constructor(
    private readonly userId: number,
    private gold: number,
  ) {}

  enter({ gameGuandanMsgBody }: NetMsg) {
    const { gameStart, gameOver } = gameGuandanMsgBody ?? {};
    if (gameStart) {
      const { playId, userInfo, gameZoneInfo } = gameStart;
      const own = userInfo.find(({ userInfo }) => userInfo?.userID === this.userId)!;
      if (!this.begun.has(playId)) {
        // Every deal before this one has ended, once. Only of the last the player may not have heard how.
        expect(own.play).toBe(this.begun.size);
        if (this.begun.size === this.ended.size) expect(own.gold).toBe(this.gold - gameZoneInfo!.tax);
        for (const before of this.begun) this.ended.add(before);
        this.begun.add(playId);
        this.gold = own.gold;
      }
      expect([own.gold, own.play]).toEqual([this.gold, this.begun.size - 1]);
    }
    if (gameOver) {
      const { fortune, totalFortune } = gameOver.players.find(({ userId }) => userId === this.userId)!
        .result!;
      expect(this.begun).toContain(gameOver.playId);
      expect(this.ended).not.toContain(gameOver.playId);
      expect(totalFortune).toBe(this.gold + fortune);
      this.ended.add(gameOver.playId);
      this.gold = totalFortune;
    }
  }
}

test("no gold, deal, replay or told result is lost or doubled, though lines are cut and the server is killed", {
  timeout: 60_000 + DEALS * 2000,
}, async ({ store, folder, onTestFinished }) => {
  const { account, password } = new Accounts(store).register({ gold: GOLD });
  store.close();
  const books = new Books(account.id, GOLD);
  const player = new DealPlayer({ userId: account.id, password }, ZONE, (message) => books.enter(message));

  // The next server is ready when the last one dies.
  let [server, next] = [new KillableServer(), new KillableServer()];
  onTestFinished(async () => void (await Promise.all([server.kill(), next.kill()])));
  let address = await server.start(join(folder, "first"));
  for (let ends = 1; books.ended.size < DEALS || ends <= KILLED; ends++) {
    const isKilled = ends % KILLED === 0;
    // Ever later, so that there is time for a deal however slow the machine is.
    const latest = 1000 + 100 * ends;
    const end = setTimeout(() => (isKilled ? server.kill() : player.cutOff()), Math.random() * latest);
    await player.play(address);
    clearTimeout(end);
    if (!isKilled) continue;
    await server.kill();
    [server, next] = [next, new KillableServer()];
    address = await server.start(join(folder, "first"));
  }

  await server.kill();
  const after = new Store(openDatabase(join(folder, "first", "game.db")));
  const games = new Games(after, new Clock(after));
  const kept = games.pageFor(account);
  const lastEnded = [...books.ended].slice(-5);
  expect(kept.map(({ playId }) => playId)).toEqual(expect.arrayContaining(lastEnded));
  for (const { playId = 0 } of kept) {
    const steps = stepsOf(games.replayFor(account, playId));
    expect(steps[0]!.gameStart!.players.map(({ cardsLen }) => cardsLen)).toEqual([27, 27, 27, 27]);
    expect(steps.at(-1)!.gameOver!.playId).toBe(playId);
  }
  after.close();
});
