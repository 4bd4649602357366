import { Node } from "./Node";
import { DESIGN, fitScreen, type Size, takenCorner } from "./space";

/** What stands on the stage lives: the scene, and above it the nodes that outlive scenes. */
export const stage = Node.createStage();
fitStage(DESIGN);

/** Gives the stage, and with it the visible area, the ratio of a screen, whose upper right corner may be taken. */
export function fitStage(screen: Size, corner?: Size): void {
  const before = takenCorner();
  const { width, height } = fitScreen(screen, corner);
  // A corner that is taken only now is news for all who arrange things when the size changes.
  if (takenCorner().width !== before.width) stage.setSize(width + 1, height);
  stage.setSize(width, height);
}
