import { Node } from "./Node";
import { visibleSize } from "./space";

/** What stands on the stage lives: the scene, and above it the nodes that outlive scenes. */
export const stage = Node.createStage();

const { width, height } = visibleSize();
stage.setSize(width, height);
