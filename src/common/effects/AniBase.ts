import { EPlayerPos, GameConst } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import { kl } from "../../core/kl";
import { getMinScale } from "../../core/utils/screen";
import { type Component, Digits, type Node, type Point, scenes, tween } from "../../engine";
import { ECardType } from "../../rules";
import type { GuandanPlayCard, InteracMagicMsg } from "../../wire/messages";
import { GameMgr } from "../game/GameMgr";
import { doBombsMultiply } from "../game/totalMultiple";
import { LoadedEffect } from "./LoadedEffect";

const { eNoSeatPlayer, eRightPlayer, eLeftPlayer } = EPlayerPos;
const CENTER: Point = { x: 0, y: 0 };

/** How far below the middle of the played cards an effect stands, in heights of a card. */
const DROPS: Partial<Record<number, number>> = {
  [ECardType.ePAIRS]: 0.6,
  [ECardType.eTHREE_PAIR]: 0.6,
  [ECardType.eSEQ]: 0.68,
  [ECardType.eTHREES]: 1,
  [ECardType.eFLUSH_BOMB]: 1,
};
const DROP = 0.5;
/** The cards of the seats at the sides lie towards the middle. */
const SIDES: Partial<Record<EPlayerPos, number>> = { [eRightPlayer]: -1, [eLeftPlayer]: 1 };

/** One shake: steps away from where the node stands. */
const SHAKE = [
  [8, 4],
  [-9, 6],
  [-10, -5],
  [7, -8],
  [-6, 6],
  [5, -7],
  [-7, -5],
  [4, 8],
  [-3, -4],
] as const;
const SHAKE_STEP = 0.015;

const RISE = 115;

/** What effects ask of a seat. */
interface Seat {
  readonly playerPos: EPlayerPos;
  readonly isMe: boolean;
  getPlayCardNodePos(): Point;
  getHeadIconPos(): Point;
}

/** What effects ask of the table that they are shown at. */
interface SeatedScene extends Component {
  readonly gameDesk: { getMyPlayer(): { getAttackBombPos(): Point } | undefined };
  getPlayerByUserID(userId: number): Seat | undefined;
}

/** An effect between seats. All its points are counted from the middle of the screen. */
export abstract class AniBase extends LoadedEffect {
  /** Seconds that an effect usually lasts. */
  protected readonly aniTime = 2;
  protected baseScale = 1;

  /** Who has played or thrown something, where his cards lie, and where things fly off from. */
  protected playerPos: EPlayerPos = eNoSeatPlayer;
  protected attackVec = CENTER;
  protected attackHeadVec = CENTER;
  /** Who plays next, or at whom something is thrown. */
  protected nextPlayerPos: EPlayerPos = eNoSeatPlayer;
  protected nextPlayeVec = CENTER;
  /** Whose play was beaten, or who is hit. */
  protected beAttackPlayerPos: EPlayerPos = eNoSeatPlayer;
  protected beAttackVec = CENTER;
  protected beAttackHeadVec = CENTER;

  override onLoad() {
    const multiple = this.node.child("lbMultiple");
    if (multiple) multiple.active = false;
  }

  /** Finds the seats of a play, and says whether there is anything to show. */
  playAniEffect({ playUserId, nextPlayUseId }: GuandanPlayCard): boolean {
    const { overData, startData } = kl.DATACENTER.GAME_DATA;
    const scene = this.getGameSceneScript();
    const player = scene?.getPlayerByUserID(playUserId);
    if (!player || !startData || overData) return false;
    const next = scene?.getPlayerByUserID(nextPlayUseId);
    const beaten = scene?.getPlayerByUserID(startData.lastPlayUserId) ?? player;
    this.playerPos = player.playerPos;
    this.attackVec = player.getPlayCardNodePos();
    this.attackHeadVec = player.isMe
      ? (scene?.gameDesk.getMyPlayer()?.getAttackBombPos() ?? CENTER)
      : player.getHeadIconPos();
    if (next) {
      this.nextPlayerPos = next.playerPos;
      this.nextPlayeVec = next.getPlayCardNodePos();
    }
    this.beAttackPlayerPos = beaten.playerPos;
    this.beAttackVec = beaten.getPlayCardNodePos();
    this.beAttackHeadVec = beaten.getHeadIconPos();
    return true;
  }

  /** Finds the seats between which something is thrown. Who only watches throws from the middle of the screen. */
  playAniEffectByInteractive({ fromUserId, toUserId }: InteracMagicMsg): boolean {
    const scene = this.getGameSceneScript();
    const from = scene?.getPlayerByUserID(fromUserId);
    const to = scene?.getPlayerByUserID(toUserId);
    if (!to) return false;
    this.baseScale = getMinScale();
    this.playerPos = from?.playerPos ?? eNoSeatPlayer;
    this.attackVec = from?.getHeadIconPos() ?? CENTER;
    this.nextPlayerPos = to.playerPos;
    this.beAttackHeadVec = to.getHeadIconPos();
    return true;
  }

  /** For the end of a deal. */
  gameOver(_: GameOverData): boolean {
    return true;
  }

  /** Puts the effect on the cards that were played. */
  fixAttackVec({ playCardType, playSrcCard }: GuandanPlayCard) {
    const scale = getMinScale();
    const halfWidth = ((playSrcCard.length - 1) * GameConst.PLAY_CARD_DISTANCEX * scale) / 2;
    const drop = (DROPS[playCardType] ?? DROP) * GameConst.PLAY_CARD_HEIGHT * scale;
    const { x, y } = this.attackVec;
    this.node.setPosition(x + (SIDES[this.playerPos] ?? 0) * halfWidth, y - drop);
  }

  shakeGameDesk() {
    const { root } = scenes;
    const desk = root.child("gamedesk_ui") ?? root.child("hall_content");
    if (desk) this.shakeAniNode(desk);
  }

  shakeAniNode(node: Node, times = 4) {
    const { x, y } = node;
    const shaking = tween(node);
    for (const [right, up] of SHAKE) shaking.to(SHAKE_STEP, { x: x + right, y: y + up });
    shaking.to(SHAKE_STEP, { x, y }, { ease: "quadIn" }).repeat(times).start();
  }

  /** What the bomb does to the stakes rises over it. */
  showBombMultiple(play: GuandanPlayCard) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    const multiple = startData ? GameMgr.instance.getBombMultiple(play, startData) : 0;
    const label = this.node.child("lbMultiple");
    if (!label || multiple === 0) return;
    label.active = true;
    this.part("lbMultiple", Digits).text = `${doBombsMultiply() ? "×" : "+"}${multiple}`;
    tween(label).by(1.2, { y: RISE }).start();
  }

  protected getGameSceneScript() {
    return scenes.root.get("GameScene") as SeatedScene | undefined;
  }
}
