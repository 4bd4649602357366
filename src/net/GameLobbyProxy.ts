import { Outline } from "../core/Outline";

/** The lobby's messages. */
export class GameLobbyProxy extends Outline {}
