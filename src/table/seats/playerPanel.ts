import { EPlayerPos } from "../../cards/GameEnums";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { type Component, type Point, type Size, visibleSize } from "../../engine";
import type { GDBuddyRoomPlayer, GuandanUserInfo } from "../../wire/messages";

const PANEL = "PlayerInfoNode";

/** From the middle of a head to the panel beside it. */
const BESIDE = 80;
const MARGIN = { across: 44, along: 12 };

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
  if (!isPanel(panel)) return 0;
  const userId = panel.getUserId();
  if (userId) panel.toClose();
  return userId;
}

/** A second tap on the same head only closes the panel. */
export async function togglePlayerPanel(guest: Guest, userInfo: GuandanUserInfo) {
  if (closePlayerPanel() === userInfo.userInfo?.userID) return;
  const { playerPos, roomPlayer } = guest;
  const head = guest.getHeadIconPos();
  await kl.POPLAYER_MGR?.open(PrefabConf.Guandan.player_info, { userInfo, playerPos, roomPlayer, head });
}

/** Where the panel's middle is, so that it leaves the head free and stays on the screen. */
export function besideHead(pos: EPlayerPos, head: Point, panel: Size): Point {
  const { width, height } = visibleSize();
  const across = BESIDE + panel.width / 2;
  const along = BESIDE + panel.height / 2;
  const [x, y] = {
    [EPlayerPos.eLeftPlayer]: [head.x + across, head.y],
    [EPlayerPos.eRightPlayer]: [head.x - across, head.y],
    [EPlayerPos.eFacePlayer]: [head.x, head.y - along],
  }[pos as number] ?? [head.x, head.y + along];
  return {
    x: within(x!, (width - panel.width) / 2 - MARGIN.across),
    y: within(y!, (height - panel.height) / 2 - MARGIN.along),
  };
}

const within = (value: number, most: number) => Math.max(-most, Math.min(most, value));

function isPanel(component: Component | undefined): component is OpenPanel {
  return !!component && "toClose" in component && "getUserId" in component;
}
