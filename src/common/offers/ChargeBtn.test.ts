/*
 * Writes offers into a real button on a shown screen and compares the texts of the labels that are
 * left active, the price first.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test } from "vitest";
import { newSession } from "../../../test/unit/session";
import { Component, clock, Label, node, owned, scenes } from "../../engine";
import { ChargeMenuItemInfoSchema } from "../../wire/messages";
import { EChargeInstMenu } from "../../wire/shop";
import { ChargeBtn } from "./ChargeBtn";
import { chargeButton } from "./ChargeBtn.prefab";

class Screen extends Component {
  buy() {}
}

beforeEach(() => void newSession());

// Prices are in fen, so 990 reads 9.9元. A regularMoney of 600 against a price of 1200 saves
// nothing, and the second label stays hidden. For eLoseFree the gold counts: 100 * 100,000 /
// 10,000 = 1000 fen, and regularMoney is ignored.
test.each([
  [{ money: 990, regularMoney: 1800 }, ["9.9元", "原价：18元"]],
  [{ money: 600 }, ["6元"]],
  [{ money: 1200, regularMoney: 600 }, ["12元"]],
  [
    { money: 100, regularMoney: 5, instMenu: EChargeInstMenu.eLoseFree, cash: 90_000, donateCash: 10_000 },
    ["1元", "原价：10元"],
  ],
])("an offer of %o", (offer, texts) => {
  const button = chargeButton("btn", { box: [0, 0, 340, 94], click: "buy" });
  scenes.show(owned(Screen, node("screen", [button])));
  button.get(ChargeBtn)!.updateBtn(create(ChargeMenuItemInfoSchema, offer));
  clock.advance(0.1);
  const shown = button.inChildren(Label).filter((label) => label.node.active);
  expect(shown.map(({ text }) => text)).toEqual(texts);
});
