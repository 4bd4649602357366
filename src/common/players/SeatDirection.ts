import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { isRedTeam } from "../../core/utils/seats";
import { Component, Label, Sprite } from "../../engine";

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
    this.part("badge", Sprite).color = (isRedTeam(seatNo) ? cinnabar : sky).shade;
    this.part("badge/txt", Label).text = kl.DATACENTER.GAME_DATA.getDirectionStr(seatNo);
  }
}
