/*
 * Shows a chat message as a bubble beside the speaker's head and takes it away after a set time.
 * Messages of another type, without text or from somebody without a seat here are dropped before
 * anything is loaded.
 */
import { EPlayerPos } from "../cards/GameEnums";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { getMinScale } from "../core/utils/screen";
import type { Point } from "../engine";
import type { GameZoneChatMsg } from "../wire/messages";
import { addToDesk } from "./addToDesk";
import { GameChatDialog } from "./GameChatDialog";
import type { GameDesk } from "./GameDesk";

const SAID = 1;

/** From the middle of the speaker's head to his bubble. */
const BESIDE: Partial<Record<EPlayerPos, Point>> = {
  [EPlayerPos.eSelfPlayer]: { x: 60, y: 70 },
  [EPlayerPos.eRightPlayer]: { x: -20, y: 118 },
  [EPlayerPos.eFacePlayer]: { x: 107, y: 10 },
  [EPlayerPos.eLeftPlayer]: { x: 20, y: 118 },
};

/** Somebody says something. The next thing that he says takes its place. */
export async function onGameChatMsgRsp(desk: GameDesk, { msgType, msgId, content, userId }: GameZoneChatMsg) {
  const { GAME_DATA } = kl.DATACENTER;
  const text = content || GAME_DATA.getGameChatContent(msgId);
  const seat = desk.getPlayerByUserId(userId);
  const beside = seat && BESIDE[seat.playerPos];
  if (msgType !== SAID || !text || !beside) return;
  const bubble = await addToDesk(desk, PrefabConf.Guandan.game_chat_dialog.path, GameChatDialog);
  if (!bubble) return;
  const name = `chat${seat.playerPos}`;
  // The old bubble goes only when the new one is loaded. The name holds the seat, so other
  // players' bubbles stay.
  desk.node.child(name)?.destroy();
  bubble.node.name = name;
  if (seat.isRightPlayer) bubble.mirror();
  // Not awaited: the size is set before the frame starts to load, and the lines below need the
  // width.
  bubble.initData(text, seat.chatFrameId);
  const head = seat.getHeadIconPos();
  const scale = getMinScale();
  // At the right the bubble ends beside the head: 256 wide, it starts at -20 - 256 = -276, before
  // scaling.
  const left = seat.isRightPlayer ? beside.x - bubble.node.width : beside.x;
  bubble.node.setPosition(head.x + left * scale, head.y + beside.y * scale);
  bubble.scheduleOnce(() => bubble.node.destroy(), GAME_DATA.gameChatShowDuration);
}
