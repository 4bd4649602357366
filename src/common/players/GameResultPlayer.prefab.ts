/*
 * Lays out the line of a result and the two movements that play on it. The component that owns the
 * line finds the parts by their names, so a name changed here must change there too. Badges and
 * notices start inactive and most texts empty, until a result fills them in.
 */
import { edition, scrollLabel } from "../../core/kit";
import { type Movement, Skeleton } from "../../core/widgets/Skeleton";
import { digits, label, owned, type Place, sprite, tween, use } from "../../engine";
import { GameResultPlayer } from "./GameResultPlayer";
import { playerHead } from "./PlayerHead.prefab";
import { rankIcon } from "./RankIcon.prefab";

/** One player's line of a result, 616 x 112. */
export function resultRow(name: string, place: Place = {}) {
  const { alert, plum } = edition().palette;
  return owned(
    GameResultPlayer,
    sprite(name, "panels/row", { box: [0, 0, 616, 112], ...place }, [
      rankIcon("rank_icon", { box: [2, 24, 124, 60], scale: 0.9 }),
      playerHead("head_icon", { box: [126, 12, 86, 86] }),
      sprite("flag_double", "table/badge-double", { box: [186, 68, 34, 34], active: false }),
      scrollLabel("nd_nickname", { at: [226, 38] }),
      label("lb_uplevel", "", { at: [226, 76], anchor: [0, 0.5], fontSize: 24 }),
      sprite("nd_fortuneFlag", "panels/badge", { box: [304, 60, 68, 34], active: false }, [
        label("txt", "", { fontSize: 22, color: "#FFFFFF" }),
      ]),
      digits("lb_gold", "", { at: [600, 54], anchor: [1, 0.5] }),
      label("lb_gold_double", "", { at: [600, 95], anchor: [1, 0.5], fontSize: 20, color: plum.shade }),
      label("nd_loss_protection", "免输卡生效", { box: [400, 34, 200, 40], color: alert, active: false }),
      sprite("ani_daoguang", "table/slash", { at: [308, 54], ...shows({ strike }) }),
      sprite("ani_gaizhang", "table/seal", { at: [160, 54], ...shows({ stamp }) }, [
        label("txt", "破产", { fontSize: 36, color: alert, tracking: 4 }),
      ]),
    ]),
  );
}

/**
 * Opacity 0 hides the picture until its movement plays, while the node stays active and can be
 * told to play.
 */
const shows = (movements: Record<string, Movement>) => ({
  opacity: 0,
  with: [use(Skeleton, { movements })],
});

/**
 * Both values of x are read before the tween starts, so the blade jumps 240 aside and comes back
 * to where it was laid out. It ends invisible, after 0.41 seconds.
 */
const strike: Movement = (blade) =>
  tween(blade)
    .to(0, { opacity: 255, x: blade.x - 240, scaleX: 0.2, angle: 6 })
    .to(0.16, { x: blade.x, scaleX: 1 }, { ease: "quadIn" })
    .to(0.25, { opacity: 0, scaleY: 0.2 });

/**
 * The seal falls from 2.4 times its size to slightly below it, then settles at 1. Unlike the blade
 * it stays visible.
 */
const stamp: Movement = (seal) =>
  tween(seal)
    .to(0, { scale: 2.4, angle: -14 })
    .to(0.14, { scale: 0.94, opacity: 255 }, { ease: "quadIn" })
    .to(0.1, { scale: 1 });
