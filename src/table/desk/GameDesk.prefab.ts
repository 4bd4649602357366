import { roundButton } from "../../common/game/tableButtons";
import { GameResultListener } from "../../common/offers/GameResultListener";
import { adCardTip } from "../../common/videos/adCard.prefab";
import { type Edition, infoButton, primaryButton, quietButton, secondaryButton } from "../../core/kit";
import { loadingLayer } from "../../core/popups/LoadingLayer.prefab";
import { Layout, label, node, screen, sprite, use } from "../../engine";
import { bottomBar } from "../hand/GameBottomUI.prefab";
import { myPlayer } from "../hand/MyPlayer.prefab";
import { cardRecorder } from "../recorder/CardRecorder.prefab";
import { backLayer } from "./GameBackUI.prefab";
import { GameDesk } from "./GameDesk";
import { topBar } from "./GameTopUI.prefab";
import { OneAtATime } from "./OneAtATime";

export default (edition: Edition) => {
  const { palette } = edition;
  return screen(
    GameDesk,
    node("gamedesk_ui", { with: [use(GameResultListener)] }, [
      backLayer("backUINode", palette),
      node("seat1"),
      node("seat2"),
      node("seat3"),
      // Where the effects of others' plays are shown.
      node("ground"),
      node("seat0", [myPlayer()]),
      bottomBar("bottomNode", palette),
      loadingLayer(edition),
      turnCard(edition),
      topBar("topNode", palette),
      foreground(),
      cardRecorder("card_record", palette, { box: [44, 364, 526, 112], active: false }),
      // What is said at the table, by the game and by its players.
      node("notice", { with: [use(OneAtATime)] }, [
        sprite("flagKangGong", "table/mark-resist", { scale: 0.8, active: false }),
      ]),
      ...[0, 1, 2, 3].map((pos) => node(`chat${pos}`)),
    ]),
  );
};

/** What the turned-up card does to the seats. */
function turnCard({ palette: { cream } }: Edition) {
  const text = { box: [24, 12, 432, 44], fontSize: 28, color: cream } as const;
  return sprite("ndTurnCard", "panels/toast", { box: [0, 0, 480, 72], active: false }, [
    label("take_turns", "轮流配对，本局换搭档", text),
    label("changeseat", "换座位，拿到翻牌的两家组队", text),
    label("no_changeseat", "拿到翻牌的两家组队，无需换座位", text),
  ]);
}

/** The ways on after a deal, and the talk at the table. */
function foreground() {
  const row = use(Layout, { spacingX: 32, resize: true });
  const size = { box: [0, 0, 250, 92], fontSize: 36 } as const;
  const place = { box: [312, 264, 1000, 92], with: [row] } as const;
  return node("foreNode", [
    node("nd_btns_normal", { ...place, active: false }, [
      quietButton("btn_changedesk", "换桌", { ...size, click: "onClickBtnChangeDesk" }),
      infoButton("btn_update", "前往高级房", {
        ...size,
        box: [0, 0, 330, 92],
        click: "onClickBtnUpdateZone",
      }),
      secondaryButton("btn_video", "", { ...size, icon: "icons/video", click: "onClickBtnVideo" }, [
        adCardTip("tip", { box: [-41, 98, 332, 50] }),
      ]),
      primaryButton("btn_continue", "再来一局", {
        ...size,
        box: [0, 0, 280, 92],
        click: "onClickBtnContinue",
      }),
    ]),
    node("nd_btns_room", place, [
      primaryButton("btn_ready", "准备", {
        ...size,
        box: [0, 0, 280, 92],
        click: "onClickBtnReady",
        active: false,
      }),
      infoButton("btn_roomdetail", "房间详情", {
        ...size,
        click: "clickBtnRoomDetailByMaster",
        active: false,
      }),
    ]),
    roundButton("game_chat", "icons/chat", {
      box: [1408, 18, 76, 76],
      hold: "top right",
      click: "clickGameChat",
      active: false,
    }),
  ]);
}
