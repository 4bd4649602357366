/*
 * Shows a play type as a tab and sends its room type as an event when tapped. Each enabled tab
 * hears that event and checks itself only if the type is its own, so one goes on and the others
 * off without knowing of each other.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { listen } from "../core/listen";
import { ERoomType } from "../core/TypeDefs";
import { getRoomType } from "../core/utils/rooms";
import { Component, Label, type PictureName, Sprite, Toggle } from "../engine";
import type { GamePlayTypeInfo } from "../wire/messages";
import { playTypeName } from "./playTypeName";

const { click_game_play_type } = EventDefs.Lobby;

const FLAGS: Partial<Record<number, PictureName>> = { 1: "panels/corner-new", 2: "panels/corner-hot" };

/** The tab of a play type. */
export class GameZonePlayTypeIcon extends Component {
  roomType: ERoomType = ERoomType.eInvalid;

  override onEnable() {
    listen(this, {
      [click_game_play_type]: (type) => {
        this.part("tab", Toggle).checked = type === this.roomType;
      },
    });
  }

  init(playType: GamePlayTypeInfo) {
    this.roomType = getRoomType(playType);
    // The toggle has a label on each of its two faces, so both need the name.
    for (const face of ["on", "off"]) this.part(`tab/${face}/txt`, Label).text = playTypeName(this.roomType);
    // A recommend of 1 gives the new corner and 2 the hot one; other values have no picture.
    this.part("icon_flag", Sprite).picture = FLAGS[playType.recommend];
  }

  clickIcon() {
    EventMgr.emit(click_game_play_type, this.roomType);
  }
}
