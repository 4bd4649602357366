import { kl } from "../../core/kl";
import { getMinScale } from "../../core/utils/screen";
import type { GuandanPlayCard } from "../../wire/messages";
import { AniPlay } from "./AniPlay";
import { thrownBomb } from "./shows/bombs";

/** Where the bomb goes off, and how far above both ends of its way the curve is bent. */
const TARGET = { x: 0, y: 69 };
const BEND = 171;
/** By how much each card more makes it larger. */
const GROWTH = 0.15;
const FEWEST = 4;

/** A bomb flies from its player into the middle of the table. */
export class AniBomb extends AniPlay {
  protected override showOf({ playCard }: GuandanPlayCard) {
    const scale = getMinScale();
    const start = { x: this.attackVec.x / scale, y: this.attackVec.y / scale };
    const bend = { x: (start.x + TARGET.x) / 2, y: Math.max(start.y, TARGET.y) + BEND };
    return thrownBomb({
      path: [start, bend, TARGET],
      size: 1 + GROWTH * (playCard.length - FEWEST),
      isGentle: kl.DATACENTER.GAME_DATA.isBomb,
    });
  }
}
