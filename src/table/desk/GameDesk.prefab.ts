/*
 * Builds the node tree of the table screen. The names given here form the paths by which the
 * desk's other code finds, shows and places its parts, such as
 * "foreNode/nd_btns_normal/btn_update", so a renamed or moved node has to be changed there too.
 * Siblings are listed from back to front. What shows only at times starts inactive and is switched
 * on as the deal goes along.
 */
import { roundButton } from "../../common/game/tableButtons";
import { OWN_ROW } from "../../common/game/tablePlaces";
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

/**
 * The seats and the chat places are numbered by position, 0 being the own player. The chat code
 * joins "chat" and the seat's position to find its place, so the numbers of both rows have to
 * agree.
 */
export default (edition: Edition) => {
  const { palette } = edition;
  return screen(
    GameDesk,
    node("gamedesk_ui", { with: [use(GameResultListener)] }, [
      backLayer("backUINode", palette),
      node("seat1"),
      node("seat2"),
      node("seat3"),
      node("seat0", [myPlayer()]),
      bottomBar("bottomNode", palette),
      // What the players say, below the menu and the recorder, which somebody may be reading.
      ...[0, 1, 2, 3].map((pos) => node(`chat${pos}`)),
      loadingLayer(edition),
      turnCard(edition),
      foreground(),
      // What opens from it hangs over the ways on.
      topBar("topNode", palette),
      cardRecorder("card_record", palette, { active: false }),
      // What the game says.
      node("notice", { with: [use(OneAtATime)] }),
    ]),
  );
};

/** What the turned-up card does to the seats. */
function turnCard({ palette: { cream } }: Edition) {
  const { width, height } = OWN_ROW.turnedCard.banner;
  // All three lines share this box, 24 in from either side, so only one of them can be read at a
  // time.
  const text = { box: [24, 12, width - 48, 44], fontSize: 28, color: cream } as const;
  return sprite("ndTurnCard", "panels/toast", { box: [0, 0, width, height], active: false }, [
    label("take_turns", "轮流配对，本局换搭档", text),
    label("changeseat", "换座位，拿到翻牌的两家组队", text),
    label("no_changeseat", "无需换座位，对家就是搭档", text),
  ]);
}

/**
 * It also enters the width of btn_update below, so the widest pair still fits when it changes.
 */
const GAP = 32;

/** The ways on after a deal, and the talk at the table. */
function foreground() {
  const { width, height } = OWN_ROW.next.buttons;
  // Both groups of buttons share this row. The normal group is hidden as a whole, while the room
  // group is active and its buttons are hidden one by one: a room button is seen only when its
  // group and the button itself are both on.
  const row = { box: [0, 0, width, height], with: [use(Layout, { spacingX: GAP, resize: true })] } as const;
  const size = { box: [0, 0, 250, height], fontSize: 36 } as const;
  // The button that goes on is wider than its neighbours. Beside it btn_update takes width - 32 -
  // 280, so that the two and their gap make up exactly the width of the row.
  const main = { box: [0, 0, 280, height], fontSize: 36 } as const;
  return node("foreNode", [
    node("nd_btns_normal", { ...row, active: false }, [
      quietButton("btn_changedesk", "换桌", { ...size, click: "onClickBtnChangeDesk" }),
      infoButton("btn_update", "前往高级房", {
        ...size,
        // The widest pair fills the row.
        box: [0, 0, width - GAP - main.box[2], height],
        click: "onClickBtnUpdateZone",
      }),
      secondaryButton("btn_video", "", { ...size, icon: "icons/video", click: "onClickBtnVideo" }, [
        adCardTip("tip", { box: [-41, 98, 332, 50] }),
      ]),
      primaryButton("btn_continue", "再来一局", { ...main, click: "onClickBtnContinue" }),
    ]),
    node("nd_btns_room", row, [
      primaryButton("btn_ready", "准备", { ...main, click: "onClickBtnReady", active: false }),
      infoButton("btn_roomdetail", "房间详情", {
        ...size,
        click: "clickBtnRoomDetailByMaster",
        active: false,
      }),
    ]),
    roundButton("game_chat", "icons/chat", { box: [0, 0, 76, 76], click: "clickGameChat", active: false }),
  ]);
}
