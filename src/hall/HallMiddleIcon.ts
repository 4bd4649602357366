/*
 * Fills a hall entry with its pictures and player count, and hands its clicks to a callback. The
 * picture loads that setData starts run independently, and a successful one makes its own part
 * visible. The count is taken from the zone list in kl.DATACENTER when the component is enabled
 * and at game_zone_list events, not by setData itself.
 */
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { NetAddress } from "../core/NetAddress";
import { exchangeMoneyNum } from "../core/utils/money";
import { getRoomType } from "../core/utils/rooms";
import { Component, Label, Sprite } from "../engine";
import type { MiddleEntry } from "./middleEntries";
import { playTypeFlag } from "./playTypes";

/** An entry in the middle of the hall. */
export class HallMiddleIcon extends Component {
  private entry?: MiddleEntry;
  private callBack?: () => void;

  /** The server may have pictures of its own; they are file names. */
  setData(entry: MiddleEntry) {
    this.entry = entry;
    const corner = playTypeFlag(entry.playType);
    this.part("icon_corner", Sprite).picture = corner;
    // Sets the corner for this play type, on or off; the load of a server corner below can only
    // switch it on.
    this.at("icon_corner").active = !!corner;
    this.load("", entry.image);
    this.load("icon_corner", entry.entry.corner);
    this.load("icon_name", entry.entry.nameImg);
  }

  setBtnCallBack(callBack: () => void) {
    this.callBack = callBack;
  }

  clickIconBtn() {
    this.callBack?.();
  }

  override onEnable() {
    listen(this, { [EventDefs.Lobby.game_zone_list]: () => this.showPlayers() });
    this.showPlayers();
  }

  private async load(part: string, picture: string) {
    if (!picture) return;
    const sprite = this.part(part, Sprite);
    const isLoaded = await sprite.setRemote(NetAddress.instance.hallModuleEntryImageUrl(picture));
    // A failed load leaves the part as visible or hidden as it was.
    if (isLoaded) sprite.node.active = true;
  }

  /** How many play this now. */
  private showPlayers() {
    const { playType } = this.entry ?? {};
    const plate = this.node.child("players");
    // Small icons are built without the plate.
    if (!plate || !playType) return;
    const zones = kl.DATACENTER.HALL_DATA.getGameZoneInfoList(getRoomType(playType));
    const count = zones.reduce((sum, { zonePlayer }) => sum + zonePlayer, 0);
    // Zones with 120 and 30 players give 150; an empty list gives 0, which hides the plate.
    plate.active = count > 0;
    this.part("players/txt", Label).text = `${exchangeMoneyNum(count)}人在玩`;
  }
}
