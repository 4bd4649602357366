import { Component, logError, type Node, type Tween } from "../../engine";

/** One round of an animation, ready to be started. */
export type Movement = (figure: Node) => Tween<Node>;

/** A figure that knows its movements by their names. After the last round it keeps its pose. */
export class Skeleton extends Component {
  movements: Readonly<Record<string, Movement>> = {};
  private running: Tween<Node> | undefined;

  /** Goes on for ever without `times`. `onEnd` is called even when there is no such movement. */
  play(name: string, times = Number.POSITIVE_INFINITY, onEnd = () => {}) {
    this.hold();
    const movement = this.movements[name];
    if (movement) this.running = movement(this.node).repeat(times).call(onEnd).start();
    else {
      logError(this.node.name, `There is no movement "${name}"`);
      onEnd();
    }
  }

  /** Stops the figure as it stands. */
  hold() {
    this.running?.stop();
  }
}
