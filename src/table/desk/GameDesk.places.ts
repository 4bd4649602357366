import { EPlayerPos } from "../../cards/GameEnums";
import { putAt, putInto, putOn, putOver } from "../../common/game/putInto";
import {
  type TableMoment,
  type TablePhase,
  type TablePlaces,
  tablePlaces,
  tableScales,
} from "../../common/game/tablePlaces";
import { kl } from "../../core/kl";
import { upperBar } from "../../core/utils/screen";
import { cornerRoom, DESIGN, visibleSize } from "../../engine";
import { EGameState } from "../../wire/table";
import type { MyPlayer } from "../hand/MyPlayer";
import { takeRow } from "../hand/MyPlayer.row";
import { MovablePanel } from "../recorder/MovablePanel";
import type { GameDesk } from "./GameDesk";

/** These are drawn for the widest screen and shrink as a whole on others, with their parts at the edges. */
const UPPER_LAYERS = ["backUINode", "topNode", "foreNode"];

/** In each place one of them shows. */
const TOOLS = [
  ["bottomNode/nd_btns/card_record_icon", "topNode/btn_topInfo"],
  ["foreNode/game_chat"],
  ["seat0/self_player/btn_change_card"],
];

/** What a new player is told of the menu stands in the place of the room's name. */
const HINT = "topNode/topMenu/txt_tip_zhiyin";

const CHOICES: Partial<Record<EGameState, TablePhase>> = {
  [EGameState.eDouble]: "double",
  [EGameState.eTribute]: "tribute",
  [EGameState.eHuangong]: "tribute",
};

/** Puts everything where it has to be now. As long as that is where it was, it costs nothing. */
export function arrange(desk: GameDesk) {
  const own = desk.getMyPlayer();
  if (!own) return;
  const moment = momentOf(desk, own);
  const hasHint = desk.at(HINT).activeInHierarchy;
  const arrangedFor = [...Object.values(moment), hasHint].join();
  if (arrangedFor === desk.arrangedFor) return;
  desk.arrangedFor = arrangedFor;
  // A bomb may shake the table just now, and all would stay as far from its place.
  const { x, y } = desk.node;
  const { x: right, y: up } = desk.node.worldBox;
  desk.node.setPosition(x - right, y - up);
  const places = tablePlaces(moment);
  const scales = tableScales(moment.width);
  putLowerEdge(desk, places, scales.bars);
  putUpperEdge(desk, places);
  desk.at("backUINode/watermark").opacity = hasHint ? 0 : 255;
  takeRow(own, places.row);
  for (const [pos, place] of places.seats.entries()) {
    desk.getPlayerByPos(pos)?.takePlaces(place, scales.seats);
    putOver(desk.at(`chat${pos}`), place.speech, scales.seats);
  }
  desk.node.setPosition(x, y);
}

function momentOf(desk: GameDesk, own: MyPlayer) {
  const partner = desk.getPlayerByPos(EPlayerPos.eFacePlayer);
  const phase = phaseOf(desk, own);
  return {
    width: visibleSize().width,
    corner: cornerRoom(),
    phase,
    tallest: kl.CARD_UTILS.getMaxRowNum(own.cardSpriteArray),
    rowStep: own.cardLayout.cardVertSpacing / own.cardLayout.scale,
    isPartnerOpen: own.curState === EGameState.eGameOver && !!partner?.cardSpriteArray.length,
  } satisfies TableMoment;
}

function phaseOf(desk: GameDesk, own: MyPlayer): TablePhase {
  if (desk.interlude) return desk.interlude;
  if (own.curState === EGameState.eGameOver) return "over";
  if (own.currRanking > 0) return "watch";
  if (own.isTrusted) return "trust";
  if (own.curState === EGameState.ePlayCard) return own.turn.canBeat ? "turn" : "mustPass";
  return CHOICES[own.curState] ?? "wait";
}

/** The middle of what the felt shows, which covers the screen and so grows with the widest ones. */
function emblem(): [x: number, y: number] {
  const { width, height } = visibleSize();
  return [width / 2, height / 2 + 107 * Math.max(1, width / DESIGN.width)];
}

function spread(desk: GameDesk, name: string, scale: number, left = 0) {
  const layer = desk.at(name);
  layer.scale = scale;
  layer.x = left;
  layer.setSize(desk.node.width / scale, desk.node.height / scale);
}

function putUpperEdge(desk: GameDesk, { news, tools }: TablePlaces) {
  const { scale, left } = upperBar();
  for (const name of UPPER_LAYERS) spread(desk, name, scale, left);
  const lower = { ...news, height: news.height / 2 };
  const upper = { ...lower, y: news.y + lower.height };
  putInto(desk.at("backUINode/nd_imTopInfo"), news, scale);
  const rules = desk.at("backUINode/nd_rule_info_duplicate");
  putInto(rules, { ...news, y: news.y - 16 * scale, height: rules.height * scale }, scale);
  for (const name of ["lb_bomb_tip", "nd_roll"]) putInto(desk.at(`backUINode/${name}`), upper, scale);
  for (const name of ["watermark", "times_card"]) putInto(desk.at(`backUINode/${name}`), lower, scale);
  putAt(desk.at("backUINode/icon_watermark"), ...emblem(), 0.36);
  putInto(desk.at(HINT), lower, scale);
  for (const [i, paths] of TOOLS.entries()) for (const path of paths) putOn(desk.at(path), tools[i]!);
}

function putLowerEdge(desk: GameDesk, { row, notice, recorder }: TablePlaces, scale: number) {
  spread(desk, "bottomNode", scale);
  desk.at("card_record").scale = scale;
  desk.part("card_record", MovablePanel).moveHome(desk.node.toLocal(recorder));
  putOver(desk.at("notice"), notice, scale);
  if (row.banner) putInto(desk.at("ndTurnCard"), row.banner, scale);
  for (const name of ["nd_btns_normal", "nd_btns_room"]) {
    if (row.buttons) putInto(desk.at(`foreNode/${name}`), row.buttons, scale);
  }
}
