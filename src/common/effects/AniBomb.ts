import { kl } from "../../core/kl";
import { getMinScale } from "../../core/utils/screen";
import { AniPlay } from "./AniPlay";
import { thrownBomb } from "./shows/bombs";

/** Where the bomb goes off, and how far above both ends of its way the curve is bent. */
const TARGET = { x: 0, y: 69 };
const BEND = 171;

/** A bomb flies from its player into the middle of the table. */
export class AniBomb extends AniPlay {
  protected override showOf() {
    const scale = getMinScale();
    const start = { x: this.attackVec.x / scale, y: this.attackVec.y / scale };
    const bend = { x: (start.x + TARGET.x) / 2, y: Math.max(start.y, TARGET.y) + BEND };
    return thrownBomb([start, bend, TARGET], kl.DATACENTER.GAME_DATA.isBomb);
  }
}
