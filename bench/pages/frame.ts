/*
 * Draws the same 108 flying cards twice, with the engine and with bare PixiJS, each on a canvas of
 * its own. Both tables take their positions from one formula and advance by a sixtieth of a second
 * a draw, so the difference in time is what the engine adds. `window.measure` picks the table and
 * is set last, which tells the caller that pictures and tables are ready.
 */
import { Container, Sprite as PixiSprite, WebGLRenderer } from "pixi.js";
import { Component, clock, holdPictures, type Point, sprite, stage } from "../../src/engine";
import { Painter } from "../../src/engine/Painter";
import { textureOf } from "../../src/engine/textures/pictures";

const CARDS = 108;
const CARD = { width: 88, height: 120 };
const SCREEN = { width: 812, height: 375 };
const FRAME = 1 / 60;

export type Subject = "engine" | "bare" | "rest";

declare global {
  interface Window {
    /** Milliseconds of script a frame, over as many frames as given. */
    measure(subject: Subject, frames: number): number;
  }
}

/** Where a card is at a time, the same for both tables. */
function flight(card: number, time: number): Point & { degrees: number } {
  // Cards follow each other 0.3 apart on the same path. Card 0 at time 0 is at x 1412, y 375,
  // unturned.
  const phase = card * 0.3 + time;
  return { x: 812 + 600 * Math.cos(phase), y: 375 + 250 * Math.sin(phase * 1.3), degrees: phase * 20 };
}

function addCanvas(): HTMLCanvasElement {
  return document.body.appendChild(document.createElement("canvas"));
}

class Flying extends Component {
  card = 0;

  override update(): void {
    const { x, y, degrees } = flight(this.card, clock.now / 1000);
    this.node.setPosition(x, y);
    this.node.angle = degrees;
  }
}

async function engineTable(): Promise<() => void> {
  const painter = new Painter();
  await painter.init(addCanvas(), SCREEN);
  painter.resize(SCREEN);
  clock.join("draw", painter);
  for (let card = 0; card < CARDS; card++) {
    const node = sprite("card", "cards/back", { box: [0, 0, CARD.width, CARD.height] });
    node.add(Flying, { card });
    stage.addChild(node);
  }
  return () => clock.frame(FRAME);
}

async function bareTable(): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas: addCanvas(), ...SCREEN, antialias: true, skipExtensionImports: true });
  // The design is 750 high and the canvas 375, so everything is drawn at half its size.
  const root = new Container({ scale: SCREEN.height / 750 });
  const texture = textureOf("cards/back");
  const cards = Array.from({ length: CARDS }, () => new PixiSprite({ texture, anchor: 0.5, ...CARD }));
  root.addChild(...cards);
  let time = 0;
  return () => {
    time += FRAME;
    for (const [card, view] of cards.entries()) {
      const { x, y, degrees } = flight(card, time);
      // PixiJS counts y downwards and turns clockwise, `flight` the other way round: y 625 becomes
      // 125, and the angle changes its sign.
      view.position.set(x, 750 - y);
      view.angle = -degrees;
    }
    renderer.render(root);
  };
}

// Must come before the tables are built, since both use the card's picture at once.
await holdPictures(["cards"]);
const [drawEngine, drawBare] = [await engineTable(), await bareTable()];

window.measure = (subject, frames) => {
  // At rest the cards stay on the stage, but their updates are switched off.
  for (const card of stage.inChildren(Flying)) card.enabled = subject === "engine";
  const draw = subject === "bare" ? drawBare : drawEngine;
  // One draw is left out of the timing, so that the change of subject is not counted.
  draw();
  const begun = performance.now();
  for (let i = 0; i < frames; i++) draw();
  return (performance.now() - begun) / frames;
};
