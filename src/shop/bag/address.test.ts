/*
 * Plays one delivery against the server's own code: goods are exchanged, the bag opens at them,
 * and an address is written and confirmed. The line then drops after the server has stored the
 * form but before the player hears of it. The entry must survive the silence and close once the
 * line is back.
 */
import { expect } from "vitest";
import { amountOf, free } from "../../../server/goods/catalogue";
import { exchange } from "../../../server/goods/exchange";
import { line, pass, until } from "../../../test/unit/online";
import { NO_ANSWER } from "../../core/ask";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EditBox, press } from "../../engine";
import { test, texts } from "../shopper.fixture";

const CUP = 5003;

test("who didn't hear that his address has arrived writes no other one", async ({ server, shopper }) => {
  const layer = kl.POPLAYER_MGR!;
  const screen = (name: string) => until(() => layer.findPopNodeByName(name));
  exchange(shopper.player, free, [amountOf(CUP, 1)]);
  await screen("AwardResult");
  layer.removeAllPopNode();
  const bag = (await layer.open(PrefabConf.Hall.goods_box, { magicID: CUP }))!;
  await until(() => texts().includes("填写地址"));
  await pass(0.5);
  press(bag.find("body/nd_gameBox/detail/btn_use")!);

  const entry = await screen("AddressEnter");
  const written = ["王", "13812345678", "淮安健康路"];
  for (const [index, box] of entry.inChildren(EditBox).entries()) box.type(written[index]!);
  await pass(0.5);
  press(entry.find("body/btn_right")!);
  const check = await screen("AddressCheck");
  await pass(0.5);
  // A slow line leaves time to cut it between the storing and the answer.
  line.ms = 300;
  press(check.find("body/btn_right")!);
  // Waits on the server's account, not on the screen, which knows nothing yet.
  await until(() => shopper.player.account.items.some(({ form }) => form));
  server.sockets.drop({ stayDown: true });
  await until(() => texts().includes(NO_ANSWER));
  expect(entry.active).toBe(true);
  server.sockets.bringUp();
  await until(() => !entry.isValid);
  // The bag now offers to view the address, so it can't be written twice.
  expect(texts()).toContain("查看");
});
