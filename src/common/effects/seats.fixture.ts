import { PLAYERS } from "../../../test/unit/deal";
import { Component, type Node, node, scenes } from "../../engine";

const seated: readonly number[] = PLAYERS;
const seat = (playerPos: number) => ({
  playerPos,
  isMe: playerPos === 0,
  getPlayCardNodePos: () => ({ x: 100 * playerPos, y: 10 }),
  getPlayedBox: () => ({ x: 100 * playerPos, y: 10, width: 400, height: 100 }),
  getHeadIconPos: () => ({ x: 100 * playerPos, y: 50 }),
});

/** Stands in for the table's scene, which is found by the name of its class. */
class GameScene extends Component {
  readonly gameDesk = { getMyPlayer: () => undefined };
  getPlayerByUserID(userId: number) {
    const index = seated.indexOf(userId);
    return index < 0 ? undefined : seat(index);
  }
}

/** A table with the players of `startDeal` at it, and this node above it. */
export function seatPlayers(above: Node) {
  const root = node("scene", [node("gamedesk_ui"), above]);
  root.add(GameScene);
  scenes.show(root);
}
