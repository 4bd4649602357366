import "../../src/services";
import { kl } from "../../src/core/kl";
import { renewPopLayer } from "../../src/core/PopLayerMgr";
import { Component, game, loadPictures, node, scenes, screen, sprite } from "../../src/engine";

declare global {
  interface Window {
    kl: typeof kl;
  }
}

class PlainScene extends Component {}

await game.start();
await loadPictures("table", "hall", "hall/background");
kl.init();
scenes.show(
  screen(
    PlainScene,
    node("PlainScene", [
      sprite("background", "hall/background", { fill: true, fit: "cover" }),
      sprite("mascot", "hall/mascot", { at: [320, 460] }),
      sprite("mail", "icons/mail", { at: [1180, 640] }),
      sprite("bag", "icons/bag", { at: [1320, 640] }),
    ]),
  ),
);
await renewPopLayer();
window.kl = kl;
