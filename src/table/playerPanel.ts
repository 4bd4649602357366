/*
 * Opens the panel about a player beside his head and closes it again. The popup layer is asked
 * each time which panel is open, so no state is kept here that could go stale.
 */
import { EPlayerPos } from "../cards/GameEnums";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { getMinScale } from "../core/utils/screen";
import type { Component, Point, Size } from "../engine";
import type { GDBuddyRoomPlayer, GuandanUserInfo } from "../wire/messages";

const PANEL = "PlayerInfoNode";
/** The square of a head, beside which the panel opens. */
const HEAD = 90;

interface OpenPanel extends Component {
  getUserId(): number;
  toClose(): void;
}

interface Guest {
  playerPos: EPlayerPos;
  roomPlayer: GDBuddyRoomPlayer | undefined;
  getHeadIconPos(): Point;
}

/** Closes the panel if it is open, and gives the user whom it showed. */
export function closePlayerPanel(): number {
  const panel = kl.POPLAYER_MGR?.findPopComponentByName(PANEL);
  // 0 stands for no open panel.
  if (!isPanel(panel)) return 0;
  const userId = panel.getUserId();
  panel.toClose();
  return userId;
}

/** A second tap on the same head only closes the panel. */
export async function togglePlayerPanel(guest: Guest, userInfo: GuandanUserInfo) {
  // This closes the panel of another user as well, but then goes on to open the new one.
  if (closePlayerPanel() === userInfo.userInfo?.userID) return;
  const { playerPos, roomPlayer } = guest;
  const node = await kl.POPLAYER_MGR?.open(PrefabConf.Guandan.player_info, {
    userInfo,
    playerPos,
    roomPlayer,
  });
  const body = node?.child("body");
  if (!node || !body) return;
  const { x, y } = besideHead(playerPos, guest.getHeadIconPos(), body);
  node.setPosition(x, y);
}

function besideHead(pos: EPlayerPos, head: Point, panel: Size): Point {
  const scale = getMinScale();
  const side = HEAD * scale;
  // Half of both widths, so that panel and head touch without overlapping when both are placed by
  // their middles: at scale 1 a panel 400 wide gives (400 + 90) / 2 = 245.
  const across = (panel.width * scale + side) / 2;
  const along = (panel.height * scale + side) / 2;
  switch (pos) {
    case EPlayerPos.eLeftPlayer:
      return { x: head.x + across, y: head.y - side };
    case EPlayerPos.eRightPlayer:
      return { x: head.x - across, y: head.y - side };
    case EPlayerPos.eFacePlayer:
      return { x: head.x, y: head.y - along };
    // With the same panel this is 245 - 90 = 155 to the right and 27 down.
    default:
      return { x: head.x + across - side, y: head.y - 0.3 * side };
  }
}

/**
 * Tells the panel by the two methods needed here, not by its class.
 */
function isPanel(component: Component | undefined): component is OpenPanel {
  return !!component && "toClose" in component && "getUserId" in component;
}
