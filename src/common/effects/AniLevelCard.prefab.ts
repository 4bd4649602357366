/*
 * Builds the level card and the two movements that AniLevelCard plays by name. The card starts
 * with its back showing and its face hidden. `pai` only turns it, while `faguang` swaps the back
 * for the face and flashes the rays behind it.
 */
import type { Edition } from "../../core/kit";
import { type Movement, Skeleton } from "../../core/widgets/Skeleton";
import { label, type Node, node, screen, sprite, tween, use } from "../../engine";
import { AniLevelCard } from "./AniLevelCard";

export default ({ palette }: Edition) =>
  screen(
    AniLevelCard,
    node("ani_level_card", [
      node("aniNode", { box: [702, 221, 220, 292], with: [use(Skeleton, { movements: { pai, faguang } })] }, [
        sprite("rays", "table/result-rays", { at: [110, 146], scale: 2, opacity: 0 }),
        sprite("back", "cards/back", { fill: true }),
        sprite("face", "cards/face", { fill: true, active: false }, [
          label("caption", "本局打", { box: [10, 26, 200, 48], fontSize: 40, color: palette.faint }),
          label("lb_level_num", "", {
            box: [10, 74, 200, 170],
            fontSize: 150,
            color: palette.cinnabar.shade,
          }),
          sprite("star", "cards/mark-level", { box: [90, 236, 40, 40] }),
        ]),
      ]),
    ]),
  );

/** The card turns about itself, face down. */
const pai: Movement = (card) =>
  tween(card)
    .to(0.335, { scaleX: -1 }, { ease: "sineInOut" })
    .to(0.335, { scaleX: 1 }, { ease: "sineInOut" });

/** It shows its face, in a flash of light. */
const faguang: Movement = (card) => {
  // All three must be children of the node that carries the skeleton; the assertions would let a
  // missing one pass unnoticed until it is used.
  const [rays, back, face] = ["rays", "back", "face"].map((name) => card.child(name)!) as [Node, Node, Node];
  return tween(card)
    .to(0.08, { scaleX: 0 })
    .call(() => {
      // The swap waits until scaleX is 0, when the card is seen edge on and has no width, so
      // nobody sees one picture jump to the other.
      back.active = false;
      face.active = true;
    })
    .parallel(
      tween(card)
        .to(0.12, { scaleX: 1 })
        .to(0.1, { scale: 1.12 }, { ease: "sineOut" })
        .to(0.12, { scale: 1 }),
      tween(rays).to(0.1, { opacity: 255 }).by(0.5, { angle: 30, opacity: -255 }),
    );
};
