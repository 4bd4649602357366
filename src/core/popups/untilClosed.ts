import { Component, type Node } from "../../engine";

/** Tells when its node goes. */
class End extends Component {
  tell!: () => void;

  override onDestroy() {
    this.tell();
  }
}

/** Waits until a screen is gone, whoever has closed it. */
export const untilClosed = (screen: Node) =>
  new Promise<void>((tell) => {
    // What is added to a hidden screen isn't loaded by itself, and would end without a word.
    if (screen.isValid) screen.add(End, { tell }).life.load();
    else tell();
  });
