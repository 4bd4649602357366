/*
 * Fills one row of the standings from a room and its place in the list. The texts are written by
 * node name, so the keys of texts must match the columns in the prefab.
 */
import { playName } from "../common/game/roomRuleTexts";
import { edition } from "../core/kit";
import { ERoomType } from "../core/TypeDefs";
import { formatDate } from "../core/utils/dates";
import { withSign } from "../core/utils/numbers";
import { Component, Label, type PictureName, Sprite } from "../engine";
import type { GDBuddyStanding } from "../wire/messages";

const SUITS: readonly PictureName[] = [
  "cards/suit-spade",
  "cards/suit-heart",
  "cards/suit-club",
  "cards/suit-diamond",
];

/** How the player has done in one of his rooms. */
export class InviteMyStandingsItem extends Component {
  updateItem(index: number, { playType, playTime, progress, roomPoint }: GDBuddyStanding) {
    // Row 5, for example, is odd and gets the stripe, and 5 % 4 gives it the heart. The suit only
    // varies the rows and says nothing of the room.
    this.at("stripe").active = index % 2 === 1;
    this.part("suit", Sprite).picture = SUITS[index % SUITS.length];
    const texts = {
      play: playName({ playType }),
      time: formatDate(playTime, "MM/dd HH:mm"),
      progress: playType === ERoomType.eClassicRoom ? progress : `${progress}局`,
      points: withSign(roomPoint),
    };
    for (const [name, text] of Object.entries(texts)) this.part(name, Label).text = text;
    const { alert, sky } = edition().palette;
    // A result of 0 is coloured like a loss.
    this.part("points", Label).color = roomPoint > 0 ? alert : sky.shade;
  }
}
