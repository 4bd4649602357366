/*
 * Lays out the nodes that `AniLevelCard` finds by their paths, so names and nesting must match it.
 * Rays and face start inactive and the rank without a picture, until the component fills and shows
 * them.
 */
import { label, node, owned, sprite } from "../engine";
import { AniLevelCard } from "./AniLevelCard";

export default () =>
  owned(
    AniLevelCard,
    node("ani_level_card", { box: [0, 0, 400, 400] }, [
      sprite("rays", "table/result-rays", { box: [-40, -40, 480, 480], active: false }),
      sprite("card", "cards/back", { box: [111, 82, 178, 237] }, [
        sprite("face", "cards/face", { box: [0, 0, 178, 237], active: false }, [
          sprite("rank", undefined, { box: [39, 40, 100, 120], fit: "contain", color: "#9B0000" }),
          label("txt", "本局级牌", { box: [19, 176, 140, 36], fontSize: 26, color: "#8A5F3C" }),
        ]),
      ]),
    ]),
  );
