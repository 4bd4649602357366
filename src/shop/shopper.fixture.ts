/*
 * Prepares a logged-in player with a fresh pop-up layer and a payment that needs no real money,
 * for tests of purchases. Login comes first, because the player is looked up on the server by the
 * user id it provides.
 */
import { logIn, test as online, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { ChargeFactory } from "../core/phone/SdkFactory";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { clock, Label, press } from "../engine";
import { EChargeType } from "../wire/shop";
import { TestPayment } from "./TestPayment";

/**
 * The loading layer stands for a covered screen.
 */
export const isCovered = () => !!kl.POPLAYER_MGR?.findPopNodeByName("LoadingLayer");
/** All that can be read on the pop-up layer. */
export const texts = () => kl.POPLAYER_MGR!.node.inChildren(Label).map(({ text }) => text);

/** A player in front of the shop, where a stand-in takes the money. */
export const test = online.extend("shopper", async ({ server, net: _ }) => {
  await logIn();
  await renewPopLayer();
  Object.assign(kl.CONFIG, { isTestMode: true });
  ChargeFactory.register(EChargeType.eOrbelCharge, new TestPayment());
  const findSheet = () => kl.POPLAYER_MGR?.findPopNodeByName("PaymentSheet");
  return {
    player: server.players.get(kl.DATACENTER.USER_DATA.userID)!,
    findSheet,
    async tapOnSheet(name: "btn_pay" | "btn_cancel" | "btn_fail") {
      const sheet = await until(findSheet);
      // Lets half a second of game time pass between finding the sheet and pressing its button.
      clock.advance(0.5);
      press(sheet.find(`body/${name}`)!);
    },
  };
});
