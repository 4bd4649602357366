import { Node } from "./Node";
import { DESIGN, fitScreen, type Size } from "./space";

/** What stands on the stage lives: the scene, and above it the nodes that outlive scenes. */
export const stage = Node.createStage();
fitStage(DESIGN);

/** Gives the stage, and with it the visible area, the ratio of a screen. */
export function fitStage(screen: Size): void {
  const { width, height } = fitScreen(screen.width, screen.height);
  stage.setSize(width, height);
}
