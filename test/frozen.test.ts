/*
 * Checks that a page which stood still for three minutes gets a new connection by itself and shows
 * the hall again, with no dialog in between. The page is watched through its window.eyes, the
 * connection through the server's record of the player.
 */
import { expect } from "vitest";
import { test } from "./app";
import { PLAYER } from "./seat";
import { openTab } from "./tab";

/** The page's clocks, as if so much time had passed. */
const movingClocks = (ms: number) => `for (const clock of [Date, performance]) {
  const now = clock.now.bind(clock);
  clock.now = () => now() + ${ms};
}`;

test("a player whose phone has frozen the page for minutes comes back without a word", async ({
  browser,
  server,
  onTestFinished,
}) => {
  const tab = await openTab(browser, server.address);
  onTestFinished(tab.close);
  const shows = (name: string) => tab.ask(`window.eyes?.isShown("${name}") ?? false`);
  const button = () => tab.ask(`window.eyes?.pointOf("YybPravicy/btn_right")`);
  await expect.poll(button).toHaveProperty("x");
  await tab.click(await button());
  await expect.poll(() => shows("btn_quickstart/room_name")).toBe(true);
  // Kept for comparison: the hall may still be on the screen from before the freeze, so only a
  // different channel proves that he has come back.
  const former = server.players.get(PLAYER)!.channel;

  await tab.freeze();
  await tab.ask(movingClocks(180_000));
  await tab.comeBack();
  const isBack = async () => {
    expect(await shows("CommonDialog1")).toBe(false);
    const { channel } = server.players.get(PLAYER)!;
    return !!channel && channel !== former && shows("btn_quickstart/room_name");
  };
  await expect.poll(isBack).toBe(true);
});
