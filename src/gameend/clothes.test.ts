/*
 * Plays the clothes award through client and server together, over a line whose delay and breaks
 * the tests control. The server hands out the clothes, the dialog appears, its button is pressed,
 * and the outfit is checked on the server or in the client's user data.
 */
import { expect } from "vitest";
import { free } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { outfitOf } from "../../server/players/outfit";
import { cards } from "../../server/vip/content";
import { line, logIn, pass, test, until } from "../../test/unit/online";
import { NO_ANSWER } from "../core/ask";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { Label, press } from "../engine";

test("who wears new clothes sees them, though he didn't hear that they are on", async ({
  server,
  net: _,
}) => {
  await logIn();
  await renewPopLayer();
  const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  kl.NET.USER_PROXY.guandanUserInfoReq();
  exchange(player, free, cards.month.clothes);
  const dialog = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("AwardResult"));
  await pass(1);
  line.ms = 300;
  press(dialog.find("body/btnContainer/btn_up_dress")!);
  // Waits for the server's side of the change before the line is cut, so that the clothes are on
  // while the client, behind a delay of 300, hasn't heard of it.
  await until(() => outfitOf(player.account).headID);
  server.sockets.drop({ stayDown: true });
  await until(() => kl.POPLAYER_MGR!.node.inChildren(Label).some(({ text }) => text === NO_ANSWER));
  server.sockets.bringUp();
  await until(() => kl.DATACENTER.USER_DATA.headFrameId);
});

test("clothes are put on with a tap, before the player's list has them and when he wears them already", async ({
  server,
  net: _,
}) => {
  await logIn();
  await renewPopLayer();
  line.ms = 600;
  const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  const award = () => kl.POPLAYER_MGR!.findPopNodeByName("AwardResult");
  // The second round finds the outfit of the first already on.
  for (const { clothes } of [cards.month, cards.year]) {
    exchange(player, free, clothes);
    const dialog = await until(award);
    await pass(0.6);
    press(dialog.find("body/btnContainer/btn_up_dress")!);
    await until(() => !award());
    expect(outfitOf(player.account)).toMatchObject({ headID: 1030, clickId: 4030 });
  }
});
