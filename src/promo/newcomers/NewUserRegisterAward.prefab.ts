/*
 * Lays out the welcome gift: heaps of gold, the amount in digits and a button to the first deal.
 * NewUserRegisterAward fills labCash and the countdown, both empty here, and finds them by their
 * paths under "body".
 */
import { offer } from "../../common/offers/offer.prefab";
import { edition, primaryButton } from "../../core/kit";
import { digits, label, screen, sprite } from "../../engine";
import { cheer } from "../cheer";
import { NewUserRegisterAward } from "./NewUserRegisterAward";

/**
 * timeout is a child of btn_toplay and sits at its right end: 284 + 64 = 348 of 380. The button's
 * own text is moved left for it when a countdown runs.
 */
export default () =>
  screen(
    NewUserRegisterAward,
    offer(
      "newuser_register_award",
      {
        theme: "festive",
        title: "offers/title-welcome",
        prop: "icons/gift",
        propWidth: 120,
        close: "clickBtnClose",
      },
      [
        ...cheer(),
        sprite("left", "icons/goods-gold-3", { box: [556, 210, 140, 130], fit: "contain" }),
        sprite("right", "icons/goods-gold-5", { box: [904, 210, 140, 130], fit: "contain" }),
        sprite("heap", "icons/goods-gold-8", { box: [675, 100, 250, 230], fit: "contain" }),
        digits("labCash", "", { box: [500, 332, 600, 86], align: "center" }),
        primaryButton(
          "btn_toplay",
          "开始第一局",
          { box: [610, 442, 380, 94], fontSize: 38, click: "clickToGame" },
          [
            label("timeout", "", {
              box: [284, 20, 64, 50],
              fontSize: 32,
              color: edition().palette.alert,
            }),
          ],
        ),
      ],
    ),
  );
