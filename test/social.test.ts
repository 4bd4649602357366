/*
 * Sends a flower and a chat message from a real table, and checks that both appear on the screen.
 * The flower is also checked on the server, where the account must hold exactly one fewer.
 */
import { expect } from "vitest";
import { heldOf } from "../server/goods/holdings";
import { EMagicFid } from "../src/wire/items";
import { test as app } from "./app";
import { see, tap } from "./eyes/hand";
import { enterHall, PLAYER } from "./seat";

const test = app.extend("options", { hurries: true, seed: 9 });

test("a player throws a flower at an opponent, and tells the table what he thinks", async ({
  page,
  server,
}) => {
  await enterHall(page);
  const account = server.accounts.get(PLAYER)!;
  const flowers = heldOf(account, EMagicFid.eFid_Gd_Flower);
  await tap(page, "btn_quickstart");
  await see(page, "btn_tip_card");
  await tap(page, "seat1/headIcon");
  await tap(page, "PlayerInfoNode/singles/prop#1");
  await see(page, "InteractAnimNode/prop");
  // Counted only after the animation is seen, since the server needs time to take the flower away.
  expect(heldOf(account, EMagicFid.eFid_Gd_Flower)).toBe(flowers - 1);

  await tap(page, "game_chat");
  await tap(page, "GameChat/item#1");
  await see(page, "chat0/GameChatDialog");
});
