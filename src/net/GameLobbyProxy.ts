/*
 * Sends the hall's requests and files the server's answers in the data centre. Answers listed in
 * `answers` are tied to the event they stand under. Those that need more work have a handler of
 * their own, which stores first and emits afterwards, so that a listener finds the new state at
 * once. Requests take what they need of the game and the player from shared state at the moment of
 * the call.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { type DataCenter, kl } from "../core/kl";
import { EPopUpScene, ERoomType } from "../core/TypeDefs";
import { EEntryCategory, EHallModuleId, ELobbyReqType, EPlayTypeMoment } from "../wire/hall";
import {
  type GameZoneChatList,
  GameZoneChatListSchema,
  type GameZoneChatMsg,
  GameZoneChatMsgSchema,
  GameZoneMandateMsgSchema,
  type InteracMagicMsg,
  InteracMagicMsgSchema,
  type ModuleEntryInfo,
  ReqGameZoneSchema,
  ReqLobbyMsgSchema,
  type RespGameZoneList,
  RespGameZoneListSchema,
  type RspGamePlayTypeMsg,
  RspGamePlayTypeMsgSchema,
  type RspModuleEntryInfo,
  RspModuleEntryInfoSchema,
} from "../wire/messages";
import { EGuandanPlayType, type EMandateType } from "../wire/table";
import { answer, type NewsOf } from "./answers";
import { type Fields, MessageProxy } from "./MessageProxy";

const { Guandan, Lobby } = EventDefs;

/**
 * The keys are events, and each entry names the message that brings it. Through `NewsOf` the
 * table's type also gives the listeners' arguments, so an entry added here needs no line in the
 * declaration below.
 */
const answers = {
  [Lobby.game_playtype_list]: answer(RspGamePlayTypeMsgSchema, keepPlayTypes),
  [Guandan.mandant_notify]: answer(GameZoneMandateMsgSchema),
  [Guandan.game_chat_msg_response]: answer(GameZoneChatMsgSchema),
  [Guandan.interact_magic_use]: answer(InteracMagicMsgSchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {
    "Lobby.game_zone_list_fail": [reason: string];
    "Lobby.module_entry_list": [entries: RspModuleEntryInfo];
    "Lobby.hall_left_small_icon_list": [entries: RspModuleEntryInfo];
  }
}

/** The hall's messages: zones, play types and the way to a table; and what players say and throw there. */
export class GameLobbyProxy extends MessageProxy {
  constructor() {
    super();
    this.tell(answers);
    this.hear(RespGameZoneListSchema, this.onGameZoneList, () => {
      EventMgr.emit(Lobby.game_zone_list_fail, "房间列表获取失败，请退出游戏再试试");
    });
    this.hear(RspModuleEntryInfoSchema, this.onModuleEntryInfo);
    this.hear(GameZoneChatListSchema, this.onGameZoneChatList);
  }

  /**
   * What `param` holds depends on `reqType`: a request for module entries puts the category there
   * and leaves the zone at 0.
   */
  lobbyReq(reqType: ELobbyReqType, zoneAdaptID = 0, param = 0) {
    return this.send(ReqLobbyMsgSchema, { reqType, gameID: kl.CONFIG.GAME_ID, zoneAdaptID, param });
  }

  moduleEntryInfoReq(category: EEntryCategory = EEntryCategory.eMiddle) {
    return this.lobbyReq(ELobbyReqType.eModuleEntryInfo, 0, category);
  }

  gameZoneReq(gameID: number, playType: EGuandanPlayType) {
    return this.send(ReqGameZoneSchema, { gameID, playType });
  }

  allGameZoneListReq() {
    return this.gameZoneReq(kl.CONFIG.GAME_ID, EGuandanPlayType.eGdUnkown);
  }

  /** Lets the server play for the player, or ends that. */
  gameZoneMandateReq(type: EMandateType, roomId = 0) {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const ids = { gameId: kl.CONFIG.GAME_ID, userId: USER_DATA.userID, playId: GAME_DATA.gamePlayID, roomId };
    return this.send(GameZoneMandateMsgSchema, { type, ...ids });
  }

  gameZoneChatMsgReq(line: Fields<GameZoneChatMsg>) {
    const { userID: userId } = kl.DATACENTER.USER_DATA;
    const gameId = kl.CONFIG.GAME_ID;
    // The spread comes first, so the player, the game and the time set here win over whatever
    // `line` brings. The time is in seconds and isn't rounded: 1500 ms would give 1.5.
    return this.send(GameZoneChatMsgSchema, { ...line, userId, gameId, timestamp: Date.now() / 1000 });
  }

  gameZoneChatListReq(msgType: number) {
    return this.send(GameZoneChatListSchema, { msgType, gameId: kl.CONFIG.GAME_ID });
  }

  /** Throws an item that the player holds. */
  useInteracMagicReq(item: Fields<InteracMagicMsg>) {
    const { userID: fromUserId } = kl.DATACENTER.USER_DATA;
    const gameId = kl.CONFIG.GAME_ID;
    // `count` stands before the spread and is a mere default that the item can replace. Sender,
    // game and time stand after it and win over the item's.
    return this.send(InteracMagicMsgSchema, {
      count: 1,
      ...item,
      fromUserId,
      gameId,
      timestamp: Date.now() / 1000,
    });
  }

  /** Without any zone those from before stay. */
  private onGameZoneList({ defaultPlayType, zoneInfos }: RespGameZoneList) {
    const { HALL_DATA } = kl.DATACENTER;
    // Zero becomes the classic room. This comes before the check for zones, so an empty list still
    // changes the default.
    HALL_DATA.defaultPlayType = defaultPlayType || ERoomType.eClassicRoom;
    if (zoneInfos.length === 0) return EventMgr.emit(Lobby.game_zone_list_fail, "房间列表为空");
    // Clearing any earlier would lose the former zones to an empty answer. Listeners are told once
    // all the new ones are in.
    HALL_DATA.clearGameZoneInfo();
    for (const zone of zoneInfos) HALL_DATA.saveGameZoneInfo(zone);
    EventMgr.emit(Lobby.game_zone_list);
  }

  private onModuleEntryInfo(answer: RspModuleEntryInfo) {
    // Sorts the message's own array, so the map, the match entries and the listeners share one
    // order. An answer replaces the former one of its category and leaves the others.
    answer.moduleEntry.sort((a, b) => a.showOrder - b.showOrder);
    kl.DATACENTER.HALL_DATA.moduleEntryMap.set(answer.category, answer);
    if (answer.category === EEntryCategory.eMatches) keepMatchEntries(answer.moduleEntry);
    // Entries of the left side are told twice: by this event first, then by the general one.
    if (answer.category === EEntryCategory.eLeft) {
      EventMgr.emit(Lobby.hall_left_small_icon_list, answer);
    }
    EventMgr.emit(Lobby.module_entry_list, answer);
  }

  private onGameZoneChatList({ chat }: GameZoneChatList) {
    // Breaks and tabs are dropped, not turned into blanks, so "a\nb" becomes "ab". The event below
    // carries no lines: listeners read them from GAME_DATA.
    for (const line of chat) line.content = line.content.replace(/[\n\r\t]/g, "").trim();
    kl.DATACENTER.GAME_DATA.gameChatList = chat;
    EventMgr.emit(Guandan.game_chat_list_response);
  }
}

/** The server names each day's pop-ups once: they wait until they are shown, whatever is asked meanwhile. */
function keepPlayTypes({ HALL_DATA, USER_DATA }: DataCenter, answer: RspGamePlayTypeMsg) {
  const { param, popUpIds, popUpPics, popUpParams } = answer;
  // Comes before the check for pop-ups, because the play types count even when the answer brings
  // none.
  HALL_DATA.savePlayTypeMsg(answer);
  if (popUpIds.length === 0) return;
  // Whatever else `param` holds, zero included, counts as entering.
  const moment =
    param === EPlayTypeMoment.eBackFromGame ? EPopUpScene.eReturnGameZone : EPopUpScene.eEnterGameZone;
  USER_DATA.putPopUps(moment, popUpIds, popUpPics, popUpParams);
}

function keepMatchEntries(entries: readonly ModuleEntryInfo[]) {
  const { HALL_DATA } = kl.DATACENTER;
  // Clearing first lets entries vanish that the new answer lacks. The flag is then read from the
  // refilled store: a normal and a prize entry give true, and a later answer with the normal one
  // alone gives false.
  HALL_DATA.clearMatchEntryInfo();
  for (const entry of entries) HALL_DATA.saveMatchEntryInfo(entry);
  HALL_DATA.hasPrizeMatchEntry = HALL_DATA.hasMatchEntryInfo(EHallModuleId.eMatchPrize);
}
