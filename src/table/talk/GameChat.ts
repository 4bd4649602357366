/*
 * Fills a list with the phrases from GAME_DATA and sends the chosen one to the server. A tap runs
 * from the row's callback to clickSendChat, which closes the window, checks the pause and then
 * sends.
 */
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { clock, ScrollView } from "../../engine";
import type { GameZoneChat } from "../../wire/messages";
import { PRESET_CHAT } from "../../wire/table";
import { GameChatItem } from "./GameChatItem";

const TO_ALL = 0;
const PLAYER = 1;
const PAUSE_MS = 1000;

/** The phrases that a player can say at the table. */
export class GameChat extends PopDialogComponent {
  override onLoad() {
    listen(this, { [EventDefs.Guandan.game_chat_list_response]: () => this.onGameChatListRsp() });
    // The phrases may have come before the window opened, so they are drawn at once, and again
    // with each answer.
    this.onGameChatListRsp();
  }

  onGameChatListRsp() {
    const { content } = this.part("body/ScrollView", ScrollView);
    content.removeAllChildren();
    for (const phrase of kl.DATACENTER.GAME_DATA.gameChatList) {
      const item = content.addChild(this.template("item"));
      item.get(GameChatItem)!.initData(phrase, () => this.clickSendChat(phrase));
    }
  }

  /** Everybody sees the bubble when the server has passed the phrase on, the speaker too. */
  clickSendChat({ msgId }: GameZoneChat) {
    this.close();
    const { GAME_DATA } = kl.DATACENTER;
    // saidAt lies in GAME_DATA and so outlasts the window, which closes after each choice. A
    // phrase sent at 5000 blocks one at 5600, but not one at 6000; a refused try leaves saidAt as
    // it was.
    if (clock.now - GAME_DATA.saidAt < PAUSE_MS) {
      kl.POPLAYER_MGR?.showToast("消息发送频繁，间隔需大于1秒");
      return;
    }
    GAME_DATA.saidAt = clock.now;
    const { buddyRoomInfo, gamePlayID } = GAME_DATA;
    kl.NET.LOBBY_PROXY.gameZoneChatMsgReq({
      msgType: PRESET_CHAT,
      msgId,
      playId: gamePlayID,
      roomId: buddyRoomInfo?.roomNo ?? 0,
      toUserId: TO_ALL,
      userType: PLAYER,
    });
  }
}
