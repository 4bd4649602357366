/*
 * Goes from the mall's agreement to a finished exchange, and then looks at the other parts and
 * departments. The player first picks goods that he lacks the points for, gets the points from the
 * server, and then exchanges after all. Both the sales record and the points are changed on the
 * server while the mall stays open.
 */
import type { Page } from "playwright-core";
import { amountOf, free } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { EMagicFid } from "../../src/wire/items";
import { see, seeOff, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

const CUP = 1003;

/**
 * Giving is an exchange with `free` as its price, so it takes the same way on the server as a
 * purchase does.
 */
const give = ({ players }: GameServer, item: number, count: number) =>
  exchange(players.get(PLAYER)!, free, [amountOf(item, count)]);

/**
 * Returns the step instead of taking it, so that it can stand as a stop's `go` or be called inside
 * another stop.
 */
const showPart = (number: number) => (page: Page) => tap(page, `btn_part#${number}`);

/** The mall: without points, with many of them, and what a player reads there. */
export const stops: Stop[] = [
  {
    name: "agreement",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_exchange");
      await see(page, "CommonDialogBigtext");
    },
  },
  {
    name: "welcome",
    async go(page) {
      await tap(page, "CommonDialogBigtext/btn_right");
      await see(page, "GameTask");
    },
  },
  {
    name: "soldOut",
    async go(page, server) {
      await seeOff(page, "GameTask");
      server.store.records("mall").set(CUP, { sold: 30 });
      // Turning to the second part and back shows the first one again, now that the record has
      // changed.
      await showPart(2)(page);
      await showPart(1)(page);
    },
  },
  {
    name: "goods",
    async go(page) {
      await tap(page, "exchange_item#2");
      await see(page, "ExchangeConfirm");
    },
  },
  {
    name: "short",
    async go(page) {
      await tap(page, "ExchangeConfirm/btn_exchange");
      await see(page, "ExchangeToGet");
    },
  },
  {
    name: "question",
    async go(page, server) {
      server.accounts.get(PLAYER)!.played = 1;
      await tap(page, "ExchangeToGet/btn_close");
      await seeOff(page, "ExchangeToGet");
      // The confirmation is still open when the points come. Their award has to be closed first,
      // and then the same button is tapped a second time.
      give(server, EMagicFid.eFid_POINT, 1_234_000);
      await tap(page, "AwardResult/btn_ok");
      await tap(page, "ExchangeConfirm/btn_exchange");
      await see(page, "CommonDialog1");
    },
  },
  {
    name: "done",
    async go(page) {
      await tap(page, "CommonDialog1/btn_right");
      await see(page, "AwardResult");
    },
  },
  {
    name: "items",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      await seeOff(page, "AwardResult");
      await showPart(2)(page);
    },
  },
  { name: "clothes", go: showPart(3) },
  { name: "pieces", go: (page) => tap(page, "btn_dept#2") },
  { name: "forGold", go: (page) => tap(page, "btn_dept#3") },
];
