import { PlayerHead } from "../common/players/PlayerHead";
import { SeatDirection } from "../common/players/SeatDirection";
import { edition } from "../core/kit";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { Component, Label } from "../engine";
import { ROBOT } from "../wire/rooms";

interface Logged {
  userId: number;
  iconId: number;
  nickname: string;
  seatNo?: number;
  userType?: number;
}

/** Who has played, and what it has brought him where the row has room for that. */
export class LogPlayer extends Component {
  fontSize = 23;
  /** For the name, in characters. */
  room = 5;
  hexColor = "#48599A";
  /** Whether the name stands in the middle, and not at the left. */
  isCentred = false;

  show(player: Logged | undefined, score = 0) {
    this.node.active = !!player;
    if (!player) return;
    const { userId, iconId, nickname: content, seatNo = 0, userType } = player;
    const head = this.node.child("head");
    head?.get(PlayerHead)?.updateHeadIcon({ userId, iconId, isRoomRobot: userType === ROBOT });
    head?.child("badge")?.get(SeatDirection)?.init(seatNo);

    const { fontSize, hexColor, room: maskLength, isCentred } = this;
    const name = this.part("name", HorizontalScrollLabel);
    const width = name.updateContent({ content, fontSize, hexColor, maskLength, isBold: true });
    if (isCentred) name.node.x = -width / 2;
    const label = this.node.child("lb_score")?.get(Label);
    if (label) showScore(label, score);
  }
}

function showScore(label: Label, score: number) {
  const { alert, sky } = edition().palette;
  label.text = scoreText(score);
  label.color = score >= 0 ? alert : sky.shade;
}

/** Nothing lost counts as won. */
export const scoreText = (score: number) => (score >= 0 ? `+${score}` : `${score}`);
