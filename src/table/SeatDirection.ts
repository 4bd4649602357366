import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { Component, Label, Sprite } from "../engine";

/** Partners sit east and west at the first table of a duplicate room, north and south at the second. */
const RED_SEATS = [1, 3, 6, 8];

/** Names a seat of a duplicate room by its direction, in the colour of its team. */
export class SeatDirection extends Component {
  seatNo = 0;

  override onLoad() {
    this.init(this.seatNo);
  }

  init(seatNo: number) {
    this.seatNo = seatNo;
    const { cinnabar, sky } = edition().palette;
    this.at("badge").active = seatNo > 0;
    this.part("badge", Sprite).color = (this.isRedTeam(seatNo) ? cinnabar : sky).base;
    this.part("badge/txt", Label).text = kl.DATACENTER.GAME_DATA.getDirectionStr(seatNo);
  }

  isRedTeam(seatNo: number) {
    return RED_SEATS.includes(seatNo);
  }
}
