import { game } from "./engine";

await game.start();
