/*
 * Checks which address a player's head picture is loaded from and what is remembered for the next
 * call. The sprite loads nothing: its setRemote only records addresses, and fetch is a stub.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { Node, Sprite } from "../../engine";
import { LocalStorageMgr } from "../storage/LocalStorageMgr";
import { updateUserHeadImg, userHeaderUrl } from "./heads";

const OTHER = 12345;
const ME = 7;

let sprite: Sprite;
let shown: string[];
const web = vi.fn<typeof fetch>();

beforeEach(() => {
  newSession().USER_DATA.userID = ME;
  sprite = new Node("head").add(Sprite);
  shown = [];
  // push returns the new length, so each call records the address and answers true.
  vi.spyOn(sprite, "setRemote").mockImplementation(async (url) => shown.push(`${url}`) > 0);
  vi.stubGlobal("fetch", web);
});
afterEach(() => {
  // The found addresses outlive a test and would otherwise answer for the same player in the next
  // one.
  userHeaderUrl.clear();
});

// The second call brings head 11 without an address and must still show what the first call found.
// updateTime is joined with "&" where the address already has a query.
test.each([
  [3, "", "http://localhost/tessel/sys/image/user/29/i3.png?updateTime=9"],
  [101, "", "http://localhost/tessel/user/rzgd_weix_icon/45/12345.jpg?updateTime=9"],
  [102, "http://a/b?c=d", "http://a/b?c=d&updateTime=9"],
  [11, "http://a/b", "http://a/b?updateTime=9"],
])("head %d with the address %j", async (headId, url, address) => {
  await updateUserHeadImg(sprite, OTHER, { headId, sex: 1, updateTime: 9, url });
  await updateUserHeadImg(sprite, OTHER, { headId: 11, sex: 1, updateTime: 9 });
  expect(shown).toEqual([address, address]);
});

test("a plain head shows nothing new", async () => {
  await updateUserHeadImg(sprite, OTHER);
  expect([shown.length, web.mock.calls.length]).toEqual([0, 0]);
});

test("an address that is found too late for a sprite is only kept", async () => {
  web.mockImplementation(
    async (url) => new Response(String(url).includes("userid=1&") ? "http://one" : "http://two"),
  );
  // Both calls run at once for one sprite: the later one, for player 2, wins, while the address of
  // player 1 is kept but not shown.
  await Promise.all([1, 2].map((userId) => updateUserHeadImg(sprite, userId, { headId: 102 })));
  expect([shown, userHeaderUrl.get(1)]).toEqual([["http://two"], "http://one"]);
});

test("a head of one's own is fetched anew once it has passed its review", async () => {
  LocalStorageMgr.setItem("User.icon_checking", "2");
  // The second round must give the same address, so v=2 has to outlast the first.
  for (let i = 0; i < 2; i++)
    await updateUserHeadImg(sprite, ME, { headId: 102, sex: 1, updateTime: 9, url: "http://me" });
  expect(shown).toEqual(["http://me?v=2&updateTime=9", "http://me?v=2&updateTime=9"]);
});
