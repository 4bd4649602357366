// The game as players get it, and what tests ask it.
import "../../src/minigame";
import { eyes } from "../eyes/eyes";

Object.assign(globalThis, { eyes });
