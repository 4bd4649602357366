/*
 * Opens a table and puts it into one state after another on request. The moments of a game and the
 * dealings between players are merged with the steps here, which show offers, the card recorder,
 * items and settings. Steps act on the live table and the shared data, and much of what they
 * change stays, so one can build on another; those that use `startData` need a deal to have begun.
 */
import { create } from "@bufbuild/protobuf";
import { TopMenu } from "../../src/common/game/TopMenu";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EOpenedFrom } from "../../src/core/TypeDefs";
import { EMagicFid } from "../../src/wire/items";
import {
  GameZoneChatMsgSchema,
  RespChargeMenuItemListSchema,
  RspGamePlayTaskInfoSchema,
  RspOtherBonusListSchema,
  UserMagicInfoSchema,
  UserPrivilegeCardsSchema,
} from "../../src/wire/messages";
import { PLAYERS } from "../unit/deal";
import { adCard } from "./adCard";
import { begin, desk, moments, openTable } from "./moments";
import { social } from "./social";

await openTable();

const { Guandan } = EventDefs;

/**
 * Steps named here win over those of the same name in `moments` and `social`, which are spread
 * first.
 */
const steps = {
  ...moments,
  ...social,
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
  /** Without a month card, with it, and with what its holders can look up besides. */
  recorder() {
    moments.recorded();
  },
  recorderLocked() {
    desk().cardRecorder.clickBtnShowPanel2();
  },
  recorderPlayed() {
    // Runs out in 1e9 ms, about eleven and a half days, so the card is still valid when the panel
    // opens.
    const monthCard = { hasCard: true, expTime: Date.now() + 1e9 };
    kl.DATACENTER.USER_DATA.setUserPrivilegeCards(create(UserPrivilegeCardsSchema, { monthCard }));
    desk().cardRecorder.clickBtnShowPanel2();
  },
  recorderFlushes() {
    desk().cardRecorder.clickBtnShowPanel1();
  },
  recorderRemark() {
    desk().cardRecorder.clickTextTonghuas();
  },
  /** A player who has bought help for later. */
  timesCard() {
    // 104,400,000 ms are 29 hours, so more than a day is left. The fields are written into the
    // start message itself and stay there for later steps that use it.
    const card = { benefitsTimes: 3, userBenefitsCount: 1, benefitsExpTime: Date.now() + 104_400_000 };
    const start = kl.DATACENTER.GAME_DATA.startData!;
    Object.assign(start.myUserData.gdPlayer, card);
    desk().readyGame(start);
  },
  gold() {
    const list = { menuItemList: [{ menuItemID: 1, money: 600, cash: 60_000 }] };
    EventMgr.emit(EventDefs.Charge.win_first_fast_charge, create(RespChargeMenuItemListSchema, list));
  },
  double() {
    const start = kl.DATACENTER.GAME_DATA.startData!;
    const fid = EMagicFid.eFid_Win_Dbl_Card;
    // Replaces the whole item list. This and the changes to the start message come before
    // `readyGame`, which is handed that message.
    kl.DATACENTER.USER_DATA.userMagicInfoList = [create(UserMagicInfoSchema, { fid, magicCount: 3 })];
    Object.assign(start, { isResume: false });
    start.myUserData.winDblFlag = 1;
    desk().readyGame(start);
  },
  /** The result has been looked at. */
  next() {
    kl.POPLAYER_MGR?.removeAllPopNode();
    EventMgr.emit(Guandan.close_game_result);
  },
  /** A gift for a video, which the player's card spares him. */
  nextSpared() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    USER_DATA.userMagicInfoList = [adCard()];
    // Set before the event goes out, so that its listeners find both the card and the gift.
    GAME_DATA.overBonusInfo = create(RspOtherBonusListSchema, { item: [{ magicData: 30_000 }] });
    EventMgr.emit(Guandan.close_game_result);
  },
  higherRoom() {
    kl.DATACENTER.GAME_DATA.gameTaxPrevixRoom = 10;
    begin();
  },
  matching() {
    // The zone is read only after the scene is cleared, so clearing must leave `zoneInfo` in
    // place.
    EventMgr.emit(Guandan.clear_game_scene, true);
    desk().showMatchingLayer(kl.DATACENTER.GAME_DATA.zoneInfo!);
  },
  settings() {
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.setting_node, { from: EOpenedFrom.eTable });
  },
  hallSettings() {
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.setting_node, { from: EOpenedFrom.eHall });
  },
};

declare global {
  interface Window {
    /**
     * Taking the names from the object itself makes a misspelt step fail the type check.
     */
    step(name: keyof typeof steps): void;
  }
}
window.step = (name) => steps[name]();
