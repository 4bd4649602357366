/*
 * Lays out the tip for a consecutive bomb: a rim that AniSeqBombTip finds by name and lets pulse,
 * and above it a tag whose box ends 10 short of the cards.
 */
import type { Edition } from "../../core/kit";
import { label, node, owned, sprite } from "../../engine";
import { AniSeqBombTip } from "./AniSeqBombTip";

export default ({ palette }: Edition) =>
  owned(
    AniSeqBombTip,
    node("ani_seqbomb_tip", { box: [0, 0, 200, 200] }, [
      sprite("rim", "table/fire-rim", { box: [-20, -20, 240, 240], hold: "stretch" }),
      sprite("tag", "panels/toast", { box: [20, -66, 160, 56], hold: "top" }, [
        sprite("icon", "icons/bomb", { box: [12, 4, 46, 46] }),
        label("txt", "连炸", { box: [62, 8, 88, 38], fontSize: 28, color: palette.money }),
      ]),
    ]),
  );
