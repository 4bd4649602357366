import { idle } from "../../core/idle";
import { type Node, type PictureName, Sprite, tween } from "../../engine";

/** Dresses a result as a victory or a defeat: its "black_bg", and in its "body" the "rays" and the "title", which lands. */
export function showOutcome(
  result: Node,
  hasWon: boolean,
  picture: PictureName = hasWon ? "table/result-win" : "table/result-lose",
) {
  result.child("black_bg")!.get(Sprite)!.picture = hasWon
    ? "table/result-back-win"
    : "table/result-back-lose";
  const title = result.find("body/title")!;
  title.get(Sprite)!.picture = picture;
  title.scale = 1.4;
  tween(title).to(0.3, { scale: 1 }, { ease: "backOut" }).start();
  const rays = result.find("body/rays")!;
  rays.active = hasWon;
  if (hasWon) idle(rays, tween(rays).by(40, { angle: -360 }).forever());
}

/** A side comes in from the left (-1) or the right (1). */
export function comeIn(team: Node, from: -1 | 1) {
  const { x } = team;
  team.x += 120 * from;
  team.opacity = 0;
  tween(team).to(0.24, { x, opacity: 255 }, { ease: "quadOut" }).start();
}

/** While a finger is down on a result, the table shows instead. */
export function peekThrough(result: Node) {
  const body = result.child("body")!;
  const show = (on: boolean) => {
    result.child("black_bg")!.active = on;
    body.opacity = on ? 255 : 0;
  };
  body.on("touchStart", () => show(false));
  body.on("touchEnd", () => show(true));
  body.on("touchCancel", () => show(true));
}
