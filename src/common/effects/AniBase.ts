import { EPlayerPos, GameConst } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import { kl } from "../../core/kl";
import { getMinScale } from "../../core/utils/screen";
import { type Box, Component, Digits, Node, type Point, scenes, tween, visibleSize } from "../../engine";
import type { GuandanPlayCard, InteracMagicMsg } from "../../wire/messages";
import { GameMgr } from "../game/GameMgr";
import { doBombsMultiply } from "../game/totalMultiple";
import { perform } from "./shows/perform";
import type { Show } from "./shows/Show";
import { tremble } from "./shows/tremble";

const { eNoSeatPlayer } = EPlayerPos;
const CENTER: Point = { x: 0, y: 0 };
const NOWHERE: Box = { ...CENTER, width: 0, height: 0 };

/** The part of a card that its rank leaves free, from below. */
const FREE = 0.6;

const shaking = new WeakSet<Node>();

/** As far as the screen goes. */
const RISE = 115;
const RISE_SECONDS = 1.2;
/** In which an effect goes that others follow. */
const LEAVE_SECONDS = 0.15;

/** What effects ask of a seat. */
interface Seat {
  readonly playerPos: EPlayerPos;
  readonly isMe: boolean;
  getPlayCardNodePos(): Point;
  getPlayedBox(): Box;
  getHeadIconPos(): Point;
  getHeadIcon(): Node | undefined;
}

interface OwnSeat {
  /** Each card of the hand by its row, counted from below. */
  readonly cardSpriteArray: readonly { readonly row: number }[];
  getAttackBombPos(): Point;
  showPassCardFlag(on: boolean): void;
}

/** What effects ask of the table that they are shown at. */
export interface SeatedTable {
  readonly node: Node;
  readonly gameDesk?: {
    /** Lies over the table, and under the own hand. */
    readonly ground?: Node;
    getMyPlayer(): OwnSeat | undefined;
  };
  getPlayerByUserID(userId: number): Seat | undefined;
}

/** An effect between seats. All its points are counted from the middle of the screen. */
export abstract class AniBase extends Component {
  /** Unless the scene itself is the table. */
  table: SeatedTable | undefined;

  protected baseScale = 1;

  private player: Seat | undefined;
  /** Who has played or thrown something, and where things fly off from. */
  protected playerPos: EPlayerPos = eNoSeatPlayer;
  protected attackVec = CENTER;
  /** Who plays next, or at whom something is thrown. */
  protected nextPlayerPos: EPlayerPos = eNoSeatPlayer;
  protected nextPlayeVec = CENTER;
  /** Who is hit. */
  protected beAttackHeadVec = CENTER;
  private target: Seat | undefined;

  override onLoad() {
    const multiple = this.node.child("lbMultiple");
    if (multiple) multiple.active = false;
  }

  /** Finds the seats of a play, and says whether there is anything to show. */
  playAniEffect({ playUserId, nextPlayUseId }: GuandanPlayCard): boolean {
    const { overData, replayData, startData = replayData } = kl.DATACENTER.GAME_DATA;
    const scene = this.getGameSceneScript();
    const player = scene?.getPlayerByUserID(playUserId);
    if (!player || !startData || (overData && !this.table)) return false;
    const next = scene?.getPlayerByUserID(nextPlayUseId);
    this.playerPos = player.playerPos;
    this.player = player;
    const own = player.isMe ? scene?.gameDesk?.getMyPlayer() : undefined;
    this.attackVec = own?.getAttackBombPos() ?? player.getHeadIconPos();
    if (next) {
      this.nextPlayerPos = next.playerPos;
      this.nextPlayeVec = next.getPlayCardNodePos();
    }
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
    this.target = to;
    return true;
  }

  /** For the end of a deal. */
  gameOver(_: GameOverData): boolean {
    return true;
  }

  /** Puts the effect on the cards that were played, below their ranks. */
  fixAttackVec() {
    const { x, y, width, height } = this.player?.getPlayedBox() ?? NOWHERE;
    if (height === 0) return;
    this.node.setPosition(x + width / 2, y + (FREE * height) / 2);
    this.node.scale = (FREE * height) / GameConst.PLAY_CARD_HEIGHT;
  }

  shakeGameDesk() {
    const { root } = scenes;
    const desk = this.table?.node.child("body") ?? root.child("gamedesk_ui") ?? root.child("hall_content");
    if (desk) this.shakeAniNode(desk);
  }

  /** Of whom something is thrown at. */
  protected shakeHead() {
    const head = this.target?.getHeadIcon();
    if (head) this.shakeAniNode(head, 2);
  }

  /** A node that shakes already goes on as it does, so that it comes back to its place. */
  shakeAniNode(node: Node, times = 4) {
    if (shaking.has(node)) return;
    shaking.add(node);
    const motion = tremble(node, times).start();
    motion.done.then(() => shaking.delete(node));
  }

  /** Shows all of it, and ends with it. */
  protected run({ parts, seconds, shakes = [], vibrates = [] }: Show) {
    const stage = this.node.addChild(new Node("stage"), 0);
    perform(stage, parts);
    for (const at of shakes) this.scheduleOnce(() => this.shakeGameDesk(), at);
    for (const at of vibrates) this.scheduleOnce(() => kl.PHONE_TOOL.vibrate(), at);
    this.scheduleOnce(() => this.node.destroy(), seconds);
  }

  /** Ends before its time. */
  leave() {
    if (!this.isValid) return;
    this.unscheduleAll();
    tween(this.node)
      .to(LEAVE_SECONDS, { opacity: 0 })
      .call(() => this.node.destroy())
      .start();
  }

  /** What the bomb does to the stakes rises over it. */
  showBombMultiple(play: GuandanPlayCard) {
    const { startData } = kl.DATACENTER.GAME_DATA;
    const multiple = startData ? GameMgr.instance.getBombMultiple(play, startData) : 0;
    const label = this.node.child("lbMultiple");
    if (!label || multiple === 0) return;
    label.active = true;
    this.part("lbMultiple", Digits).text = `${doBombsMultiply() ? "×" : "+"}${multiple}`;
    label.scale = 0;
    tween(label).to(0.25, { scale: 1 }, { ease: "backOut" }).start();
    const { y: edge } = label.parent!.toLocal({ x: 0, y: visibleSize().height });
    const y = Math.min(label.y + RISE, edge - label.height / 2);
    tween(label).to(RISE_SECONDS, { y }, { ease: "sineOut" }).start();
    tween(label)
      .delay(RISE_SECONDS - 0.2)
      .to(0.2, { opacity: 0 })
      .start();
  }

  protected getGameSceneScript() {
    return this.table ?? (scenes.root.get("GameScene") as (Component & SeatedTable) | undefined);
  }
}
