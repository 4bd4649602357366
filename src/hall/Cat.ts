import { idle } from "../core/idle";
import { randomInt } from "../core/utils/numbers";
import { Component, type Node, type Tween, tween } from "../engine";

const GENTLY = { ease: "sineInOut" } as const;

/** There and back again. */
const swing = (part: Node, degrees: number, seconds: number) =>
  tween(part).to(seconds, { angle: degrees }, GENTLY).to(seconds, { angle: 0 }, GENTLY);

/** What the cat does to pass the time, once. */
const MOVES: readonly ((cat: Cat) => Tween<Node> | undefined)[] = [
  (cat) => swing(cat.at("ear_left"), 7, 0.1).delay(0.5),
  (cat) => swing(cat.at("ear_right"), -7, 0.1).delay(0.5),
  (cat) => swing(cat.at("tail"), -9, 0.5),
  (cat) => tween(cat.at("lids")).to(0, { opacity: 255 }).delay(0.12).to(0, { opacity: 0 }).delay(1.2),
  () => undefined,
];

/** Breathes, and now and then twitches an ear, wags its tail, blinks or does nothing at all. */
export class Cat extends Component {
  override onLoad() {
    const { scaleY } = this.node;
    const breath = tween(this.node)
      .to(1.7, { scaleY: 1.015 * scaleY }, GENTLY)
      .to(1.7, { scaleY }, GENTLY);
    idle(this.node, breath.forever());
  }

  override start() {
    this.passTime();
  }

  private passTime() {
    const move = MOVES[randomInt(0, MOVES.length)]?.(this)?.repeat(3 + randomInt(0, 5));
    const next = () => this.scheduleOnce(() => this.passTime(), 2 + randomInt(0, 2));
    if (!move) return next();
    idle(this.node, move);
    move.done.then(next);
  }
}
