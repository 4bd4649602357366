/*
 * Buys a ticket across a lost connection and compares the server's own account before and after.
 * Both sides start at 50 diamonds, the line is cut and held down, and the purchase is confirmed in
 * the dialog. LoadingLayer must cover the screen until the line is back and the exchange is
 * through.
 */
import { expect } from "vitest";
import { heldOf } from "../../../server/goods/holdings";
import { dialog } from "../../../test/unit/dialog";
import { logIn, pass, test, until } from "../../../test/unit/online";
import { kl } from "../../core/kl";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { EMagicFid } from "../../wire/items";
import { EStoreType } from "../../wire/shop";

const { eFid_Gd_Ticket } = EMagicFid;

test("who buys a ticket while the line is gone waits for it, and can't pay for another meanwhile", async ({
  server,
  net,
}) => {
  await logIn();
  await renewPopLayer();
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  const { account } = server.players.get(USER_DATA.userID)!;
  account.diamonds = 50;
  USER_DATA.diamond = 50;
  const owned = () => [heldOf(account, eFid_Gd_Ticket), account.diamonds];
  const [before] = owned();
  kl.NET.MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Ticket);
  await until(() => COMMON_DATA.getStoreMagicItem(EStoreType.eST_Ticket).length);

  server.sockets.drop({ stayDown: true });
  await until(() => !net.isConnected);
  COMMON_DATA.goBuyTicket();
  (await dialog()).tap("right");
  const isCovered = () => !!kl.POPLAYER_MGR!.findPopNodeByName("LoadingLayer");
  await pass(4);
  expect(isCovered()).toBe(true);
  server.sockets.bringUp();
  // The server's balance, not the client's, shows that the purchase went through. One ticket takes
  // 50 to 45, so a second charge would fail the check below.
  await until(() => owned()[1] !== 50);
  await pass(2);
  expect([...owned(), isCovered()]).toEqual([before! + 1, 45, false]);
});
