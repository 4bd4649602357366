import { Container, Sprite, Texture, WebGLRenderer } from "pixi.js";
import { Component, clock, Node, stage } from "../../src/engine";
import { Painter } from "../../src/engine/Painter";

const CARDS = 108;
const SIZE = { width: 812, height: 375 };
const FRAME = 1 / 60;

type Frame = () => void;

declare global {
  interface Window {
    /** Milliseconds of script a frame, over as many frames as given. */
    measure(subject: "engine" | "bare" | "rest", frames: number): number;
  }
}

function cardTexture(): Texture {
  const canvas = document.createElement("canvas");
  canvas.width = 110;
  canvas.height = 150;
  const pen = canvas.getContext("2d")!;
  pen.fillStyle = "ivory";
  pen.fillRect(5, 5, 100, 140);
  return Texture.from(canvas);
}

/** Where a card is at a time, the same for both. */
function flight(card: number, time: number): { x: number; y: number; degrees: number } {
  const phase = card * 0.3 + time;
  return { x: 812 + 600 * Math.cos(phase), y: 375 + 250 * Math.sin(phase * 1.3), degrees: phase * 20 };
}

async function enginesTable(texture: Texture): Promise<Frame> {
  const painter = new Painter();
  await painter.init(document.body.appendChild(document.createElement("canvas")));
  painter.resize(SIZE);
  clock.join("draw", painter);

  class Flying extends Component {
    card = 0;
    override update(): void {
      const { x, y, degrees } = flight(this.card, clock.now / 1000);
      this.node.setPosition(x, y);
      this.node.angle = degrees;
    }
  }
  for (let card = 0; card < CARDS; card++) {
    const node = stage.addChild(new Node("card"));
    const view = new Sprite({ texture, anchor: 0.5 });
    node.picture = { view, fit: () => ({ x: node.width / texture.width, y: node.height / texture.height }) };
    node.setSize(88, 120);
    node.add(Flying, { card });
  }
  return () => clock.frame(FRAME);
}

async function bareTable(texture: Texture): Promise<Frame> {
  const renderer = new WebGLRenderer();
  const canvas = document.body.appendChild(document.createElement("canvas"));
  await renderer.init({ canvas, ...SIZE, antialias: true, skipExtensionImports: true });
  const root = new Container({ scale: 0.5 });
  const sprites = Array.from(
    { length: CARDS },
    () => new Sprite({ texture, anchor: 0.5, width: 88, height: 120 }),
  );
  root.addChild(...sprites);
  let time = 0;
  return () => {
    time += FRAME;
    sprites.forEach((sprite, card) => {
      const { x, y, degrees } = flight(card, time);
      sprite.position.set(x, 750 - y);
      sprite.angle = -degrees;
    });
    renderer.render(root);
  };
}

const texture = cardTexture();
const tables = { engine: await enginesTable(texture), bare: await bareTable(texture) };

window.measure = (subject, frames) => {
  for (const card of stage.inChildren(Component)) card.enabled = subject !== "rest";
  const frame = tables[subject === "bare" ? "bare" : "engine"];
  frame();
  const begun = performance.now();
  for (let i = 0; i < frames; i++) frame();
  return (performance.now() - begun) / frames;
};
