import { EPlayerPos } from "../../cards/GameEnums";
import type { GuandanPlayCard } from "../../wire/messages";
import { AniBase } from "./AniBase";
import type { Show } from "./shows/Show";

const { eSelfPlayer } = EPlayerPos;

/** From the middle of the screen: the middle of the table above the hand, and the room above the own buttons. */
const MIDDLE = 100;
const ABOVE_BUTTONS = 215;
/** In rows of cards. */
const HIGH_HAND = 4;

/** The effect of a play. It is gone at once when there is nothing to show. */
export abstract class AniPlay extends AniBase {
  /** Chooses what is seen of this play, and puts it where it belongs unless it lies on the cards. */
  protected abstract showOf(play: GuandanPlayCard): Show | undefined;

  private liesOnCards = false;

  /** The table may still be making room for the cards. */
  override update() {
    if (this.liesOnCards) this.fixAttackVec();
  }

  override playAniEffect(play: GuandanPlayCard): boolean {
    const show = super.playAniEffect(play) ? this.showOf(play) : undefined;
    if (!show) {
      this.node.destroy();
      return false;
    }
    const { multiple, liesOnCards = false, fillsTable } = show;
    if (this.playerPos !== eSelfPlayer) this.giveWay();
    if (!liesOnCards) this.hideOwnPass();
    if (fillsTable) this.fillTable(fillsTable);
    this.liesOnCards = liesOnCards;
    this.run(show);
    if (multiple) {
      this.at("lbMultiple").setPosition(multiple.x, multiple.y);
      this.scheduleOnce(() => this.showBombMultiple(play), multiple.at);
    }
    return true;
  }

  /** What others play never stands between the player and his cards and buttons. */
  private giveWay() {
    this.getGameSceneScript()?.gameDesk?.ground?.addChild(this.node);
  }

  /** The word for it would stand in the middle of the effect. */
  private hideOwnPass() {
    this.getGameSceneScript()?.gameDesk?.getMyPlayer()?.showPassCardFlag(false);
  }

  /** A high hand takes as much room as the own buttons, and would cover the word. */
  private fillTable(smallScale: number) {
    const isSmall =
      this.nextPlayerPos === eSelfPlayer || (this.playerPos !== eSelfPlayer && this.isHandHigh());
    this.node.y = (isSmall ? ABOVE_BUTTONS : MIDDLE) * this.node.scale;
    if (isSmall) this.node.scale *= smallScale;
  }

  private isHandHigh(): boolean {
    const hand = this.getGameSceneScript()?.gameDesk?.getMyPlayer()?.cardSpriteArray ?? [];
    return hand.some(({ row }) => row >= HIGH_HAND);
  }
}
