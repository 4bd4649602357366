import { create } from "@bufbuild/protobuf";
import "../../src/services";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { LocalStorageMgr } from "../../src/core/LocalStorageMgr";
import { MultiCategoryResourceManager } from "../../src/core/MultiCategoryResourceManager";
import { renewPopLayer } from "../../src/core/PopLayerMgr";
import { StorageKeys } from "../../src/core/StorageKeys";
import { game, holdPictures, scenes } from "../../src/engine";
import { ECardType } from "../../src/rules";
import { cards } from "../../src/rules/cards.fixture";
import { GameDesk } from "../../src/table/GameDesk";
import { TopMenu } from "../../src/table/TopMenu";
import { EMagicFid } from "../../src/wire/enums";
import {
  GameZoneChatMsgSchema,
  GuandanPlayCardSchema,
  RspGamePlayTaskInfoSchema,
  UserMagicInfoSchema,
} from "../../src/wire/messages";
import { PLAYERS, startDeal } from "../deal";

const HAND = "rj bj 8H 8S AS AD KH KC QS QH QD JC TS TH TC TD 9S 9D 7H 7C 6S 6C 6D 5H 4S 4D 2C";
const NAMES = ["江淮小王子", "好运连连", "淮安老李", "清风徐来"];
const GOLD = [1_286_500, 2_100_000, 862_000, 528_000];
const HEADS = [3, 7, 5, 2];

await game.start();
await holdPictures(["kit", "common", "cards", "table", "table/felt-jade"]);
kl.init();
LocalStorageMgr.setItem(StorageKeys.Setting.hide_gamebg_guide, true);
await Promise.all([renewPopLayer(), MultiCategoryResourceManager.instance.loadCategoryConfig("gamebg")]);
const [own, right, face, left] = PLAYERS;

startDeal({
  level: 8,
  type: 1,
  nextPlayerUserId: right,
  gameZoneInfo: {
    zoneAdaptID: 1,
    playType: 1,
    zoneWin: 2,
    multiple: 4,
    pointBase: 2000,
    tax: 50,
    name: "中级房",
  },
  players: PLAYERS.map((userId, i) => ({
    userId,
    seatId: i + 1,
    playLevel: i % 2 ? 5 : 8,
    cardsLen: i === 1 ? 11 : 27,
    cards: Uint8Array.from(i === 0 ? cards(HAND) : []),
  })),
  userInfo: PLAYERS.map((userID, i) => ({
    userInfo: { userID, nickname: NAMES[i], iconID: HEADS[i] },
    gold: GOLD[i],
    grade: 3 + i,
  })),
});
await scenes.load("GameScene");

const plays = [
  {
    playUserId: right,
    nextPlayUseId: face,
    cards: "5S 5H 5C 3S 3D",
    playCardType: ECardType.eTHREE_PAIR,
    playCardValue: 5,
  },
  { playUserId: face, nextPlayUseId: left, cards: "", playCardType: 0 },
  {
    playUserId: left,
    nextPlayUseId: own,
    cards: "JS JH JD 4H 4C",
    playCardType: ECardType.eTHREE_PAIR,
    playCardValue: 11,
  },
];

const desk = () => scenes.root.inChildren(GameDesk)[0]!;
while (!desk()?.getMyPlayer()?.cardSpriteArray.length) await new Promise(requestAnimationFrame);
const { Guandan } = EventDefs;

const steps = {
  /** The three others have played: it is the own player's turn. */
  playing() {
    for (const { cards: text, ...play } of plays) {
      const bytes = Uint8Array.from(cards(text));
      const msg = create(GuandanPlayCardSchema, {
        playId: 7,
        playCard: bytes,
        playSrcCard: bytes,
        nextTimeout: 15,
        ...play,
      });
      EventMgr.emit(Guandan.play_card, msg);
    }
  },
  menu() {
    desk().gameTopUICom.part("topMenu", TopMenu).onClickMenu();
    desk().gameTopUICom.onClickMultipleDetail();
  },
  /** What comes and goes beside the cards. */
  offers() {
    EventMgr.emit(EventDefs.Global.touch_blank_screen);
    for (const userId of PLAYERS) {
      EventMgr.emit(
        Guandan.game_chat_msg_response,
        create(GameZoneChatMsgSchema, { msgType: 1, userId, content: "快点吧，我等得花儿都谢了" }),
      );
    }
    desk().onGamePlayTaskInfo(
      create(RspGamePlayTaskInfoSchema, {
        taskName: "打出炸弹",
        taskTips: "打出<color=#C4301F>3</color>个炸弹，领取金币",
        progress: 1,
        targetValue: 3,
        subInfo: [{ count: 3000 }],
      }),
    );
  },
  double() {
    const start = kl.DATACENTER.GAME_DATA.startData!;
    const fid = EMagicFid.eFid_Win_Dbl_Card;
    kl.DATACENTER.USER_DATA.userMagicInfoList = [create(UserMagicInfoSchema, { fid, magicCount: 3 })];
    Object.assign(start, { isResume: false });
    start.myUserData.winDblFlag = 1;
    desk().readyGame(start);
    desk().showTrumpCardStatus(true);
  },
  /** The result has been looked at. */
  next() {
    kl.POPLAYER_MGR?.removeAllPopNode();
    desk().clearGameDesk();
    EventMgr.emit(Guandan.close_game_result);
  },
  matching() {
    EventMgr.emit(Guandan.clear_game_scene, true);
    desk().showMatchingLayer(kl.DATACENTER.GAME_DATA.zoneInfo!);
  },
  settings() {
    kl.POPLAYER_MGR?.showPopup({ path: "Hall/setting_node", componentName: "Setting", uiData: { from: 2 } });
  },
  hallSettings() {
    kl.POPLAYER_MGR?.showPopup({ path: "Hall/setting_node", componentName: "Setting", uiData: { from: 1 } });
  },
};

declare global {
  interface Window {
    step(name: keyof typeof steps): void;
  }
}
window.step = (name) => steps[name]();
