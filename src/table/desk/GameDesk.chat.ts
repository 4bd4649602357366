/*
 * Keeps the preset phrases at hand and shows what a player says as a bubble at his seat. A message
 * brings either its own text or the number of a phrase, so the phrase list must have come before
 * numbered messages can be shown.
 */
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import type { GameZoneChatMsg } from "../../wire/messages";
import { PRESET_CHAT } from "../../wire/table";
import { GameChatDialog } from "../talk/GameChatDialog";
import { addToDesk } from "./addToDesk";
import type { GameDesk } from "./GameDesk";

/** Players say them by their numbers. */
export function askForPhrases() {
  const isKnown = kl.DATACENTER.GAME_DATA.gameChatList.length > 0;
  if (!isKnown) kl.NET.LOBBY_PROXY.gameZoneChatListReq(PRESET_CHAT);
}

/** Somebody says something. The next thing that he says takes its place. */
export async function onGameChatMsgRsp(desk: GameDesk, { msgType, msgId, content, userId }: GameZoneChatMsg) {
  const { GAME_DATA } = kl.DATACENTER;
  const text = content || GAME_DATA.getGameChatContent(msgId);
  const seat = desk.getPlayerByUserId(userId);
  // A number without a phrase in the list gives no text, and such a message is dropped, as is one
  // from somebody who has no seat here.
  if (msgType !== PRESET_CHAT || !text || !seat) return;
  const place = `chat${seat.playerPos}`;
  const bubble = await addToDesk(desk, PrefabConf.Guandan.game_chat_dialog.path, GameChatDialog, place);
  if (!bubble) return;
  // This waits until the new bubble is there: if it cannot be added, the former one stays.
  for (const older of desk.at(place).children) if (older !== bubble.node) older.destroy();
  const own = desk.getMyPlayer();
  if (own === seat) bubble.hide(own.bottom.nameLines);
  bubble.point(seat.playerPos);
  bubble.initData(text, seat.chatFrameId);
  bubble.stay(GAME_DATA.gameChatShowDuration);
}
