import type { Edition } from "../../core/kit";
import { label, node, owned, sprite } from "../../engine";
import { GameChatDialog } from "./GameChatDialog";

/** Fills its place over the speaker's name. */
export default ({ palette }: Edition) =>
  owned(
    GameChatDialog,
    node("game_chat_dialog", { box: [0, 0, 136, 102] }, [
      sprite("icon", "panels/bubble", {
        box: [0, 0, 136, 102],
        hold: "stretch",
        model: "panels/bubble",
      }),
      label("lbTxt", "", { fontSize: 20, color: palette.ink }),
    ]),
  );
