import { expect, test, vi } from "vitest";
import { Node, Sprite } from "../../engine";
import { loadRemoteOr } from "./pictures";

test("one of the game's own pictures shows only when the better one can't be had", async () => {
  const sprite = new Node("icon").add(Sprite);
  const answers = [true, false].map(
    (isFound) => new Promise<boolean>((done) => setTimeout(done, 1, isFound)),
  );
  const load = vi.spyOn(sprite, "setRemote");
  // Filled before and after each load; the mock sets no picture, so success leaves it undefined
  // too.
  const shown = [];
  for (const answer of answers) {
    load.mockReturnValueOnce(answer);
    const loading = loadRemoteOr("icons/gift", sprite, "a.png");
    shown.push(sprite.picture);
    await loading;
    shown.push(sprite.picture);
  }
  expect(shown).toEqual([undefined, undefined, undefined, "icons/gift"]);
});
