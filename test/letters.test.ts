/*
 * Takes what a letter holds while the connection drops just before the server's answer, then
 * reloads to see that the letter counts as received.
 */
import { expect, vi } from "vitest";
import { test } from "./app";
import { isShown, see, seeOff, tap } from "./eyes/hand";
import { enterHall, PLAYER } from "./seat";

test("a player gets what is in a letter, once, though the line breaks before he hears of it", {
  timeout: 240_000,
}, async ({ page, server }) => {
  await enterHall(page);
  const player = server.players.get(PLAYER)!;
  const openMail = async () => {
    await tap(page, "btn_mail");
    await see(page, "email_menu_item#2");
  };

  await openMail();
  // The inner `player.send` meets the spy again, but its one-time replacement is used up by then,
  // so the real one runs and nothing recurses.
  const send = vi.spyOn(player, "send").mockImplementationOnce((schema, fields) => {
    server.sockets.drop();
    player.send(schema, fields);
  });
  await tap(page, "btn_receive");
  await tap(page, "AwardResult/btn_ok");
  await seeOff(page, "btn_receive");
  // Without this the test could pass although the line never broke.
  expect(send).toHaveBeenCalled();

  await page.reload();
  await openMail();
  await tap(page, "email_menu_item#2");
  await see(page, "flag_receive");
  expect(await isShown(page, "btn_receive")).toBe(false);
  expect(player.account.gold).toBe(30_000);
});
