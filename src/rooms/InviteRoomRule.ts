import { playName } from "../common/game/roomRuleTexts";
import { Component, Label } from "../engine";
import type { RspGDBuddyRoomInfo } from "../wire/messages";
import { ruleLines } from "./roomTexts";

/** Tells the number by which friends find the room, and by what rules it plays. */
export class InviteRoomRule extends Component {
  updateRuleInfo({ roomNo, roomRule }: RspGDBuddyRoomInfo) {
    this.write("number/lb_no", `${roomNo}`);
    if (!roomRule) return;
    this.write("lb_play", playName(roomRule));
    for (const [index, line] of ruleLines(roomRule).entries()) this.write(`lb_line${index}`, line);
  }

  private write(path: string, text: string) {
    this.part(path, Label).text = text;
  }
}
