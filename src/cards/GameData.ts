import { nothing, Outline } from "../core/Outline";

/** The current game, and what waits for its end. */
export class GameData extends Outline {
  readonly level = 2;
  readonly gamePlayID = 0;
  /** Between a deal's level card and the next deal, nobody but the table resumes the messages. */
  showAniLevelCardAni = false;
  buddyRoomInfo: object | undefined;
  overData: object | undefined;
  gameChatList: object[] = [];

  getGameChatContent: (messageId: number) => string = () => "";
  clearGamePopInfo: () => void = nothing;
  saveGamePopInfo: (info: object) => void = nothing;
  saveVideoAdInfo: (bonusList: object) => void = nothing;
}
