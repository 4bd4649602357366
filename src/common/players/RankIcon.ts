/*
 * Turns a ranking into a picture or a text, and for a winning place also into rays that turn and
 * then fade once. Each update sets all three parts anew, so one icon can be used again or emptied.
 */
import { Component, Label, type PictureName, Sprite, stopTweens, tween } from "../../engine";

const PLACES: readonly { name: string; picture: PictureName }[] = [
  { name: "头游", picture: "table/place-1" },
  { name: "二游", picture: "table/place-2" },
  { name: "三游", picture: "table/place-3" },
  { name: "末游", picture: "table/place-4" },
];

/** The first two win. */
const WINNERS = 2;

/** Shows at which place a player has finished. */
export class RankIcon extends Component {
  updateRank(ranking: number, playEffect = true, asLabel = false) {
    // Rankings count from 1; 0 or 5 finds no place, which hides picture and text alike.
    const place = PLACES[ranking - 1];
    this.at("lb_rank").active = !!place && asLabel;
    this.at("icon_rank").active = !!place && !asLabel;
    if (place) {
      this.part("lb_rank", Label).text = place.name;
      this.part("icon_rank", Sprite).picture = place.picture;
    }
    this.shine(playEffect && !asLabel && ranking >= 1 && ranking <= WINNERS);
  }

  private shine(on: boolean) {
    const rays = this.at("rays");
    // A tween left from an earlier call would otherwise hide the rays in the middle of the new
    // run.
    stopTweens(rays);
    rays.active = on;
    // A finished run leaves the opacity at 0.
    rays.opacity = 255;
    if (!on) return;
    tween(rays)
      .by(1.2, { angle: 60 })
      .to(0.4, { opacity: 0 })
      .call(() => {
        rays.active = false;
      })
      .start();
  }
}
