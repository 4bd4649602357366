/*
 * Checks that asking for the play types makes the hall ask for its middle entries again.
 */
import { expect, vi } from "vitest";
import { logIn, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { scenes } from "../engine";
import { ELobbyReqType } from "../wire/hall";
import { HallMiddleIcon } from "./HallMiddleIcon";

test("new play types may bring new entries, which are asked for", async ({ net: _ }) => {
  await renewPopLayer();
  await logIn();
  await scenes.load("HallScene");
  await until(() => scenes.root.inChildren(HallMiddleIcon).length === 6);
  // Spied on only now, so that requests made before the icons came don't count.
  const ask = vi.spyOn(kl.NET.LOBBY_PROXY, "moduleEntryInfoReq");
  kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg);
  await until(() => ask.mock.calls.length);
  // One call without a category and one for the matches, as askForEntries sends them.
  expect(ask.mock.calls).toEqual([[], [1]]);
});
