/*
 * Draws the bubble that GameChatDialog fills and resizes; the frame stretches along, and the left
 * anchor makes it grow to the right.
 */
import type { Edition } from "../core/kit";
import { label, node, owned, sprite } from "../engine";
import { GameChatDialog } from "./GameChatDialog";

export default ({ palette }: Edition) =>
  owned(
    GameChatDialog,
    node("game_chat_dialog", { box: [0, 0, 200, 84], anchor: [0, 0.5] }, [
      sprite("icon", "panels/bubble", { box: [0, 0, 200, 84], hold: "stretch" }),
      label("lbTxt", "", { at: [100, 34], fontSize: 25, color: palette.ink }),
    ]),
  );
