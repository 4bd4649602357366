import { expect } from "vitest";
import { free } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { outfitOf } from "../../server/players/outfit";
import { cards } from "../../server/vip/content";
import { line, logIn, pass, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { press } from "../engine";

test("clothes are put on with a tap, before the player's list has them and when he wears them already", async ({
  server,
  net: _,
}) => {
  await logIn();
  await renewPopLayer();
  line.ms = 600;
  const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  const award = () => kl.POPLAYER_MGR!.findPopNodeByName("AwardResult");
  for (const { clothes } of [cards.month, cards.year]) {
    exchange(player, free, clothes);
    const dialog = await until(award);
    await pass(0.6);
    press(dialog.find("body/btnContainer/btn_up_dress")!);
    await until(() => !award());
    expect(outfitOf(player.account)).toMatchObject({ headID: 1030, clickId: 4030 });
  }
});
