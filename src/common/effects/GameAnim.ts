import type { GameOverData } from "../../cards/GameOverData";
import { bundleMgr } from "../../core/BundleMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { adaptNode } from "../../core/utils/screen";
import { Component, clock } from "../../engine";
import { ECardType } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";
import { CATCHES_WIND } from "../../wire/table";
import { AniBase, type SeatedTable } from "./AniBase";

const { ani_bomb, ani_bomb6, ani_bombs, ani_cardtype, ani_flush_bomb, ani_jiefeng, ani_rocket, ani_win } =
  PrefabConf.Public;

const cardTypeAniMap: Partial<Record<number, { path: string }>> = {
  [ECardType.eBOMB]: ani_bomb,
  [ECardType.eFLUSH_BOMB]: ani_flush_bomb,
  [ECardType.eROCKET_BOMB]: ani_rocket,
  [ECardType.eBOMB_S2]: ani_bombs,
  [ECardType.eBOMB_S3]: ani_bombs,
  [ECardType.eBOMB_S4]: ani_bombs,
  [ECardType.eBOMB_S5]: ani_bombs,
  [ECardType.eBOMB_S6]: ani_bombs,
  [ECardType.ePAIRS]: ani_cardtype,
  [ECardType.eTHREES]: ani_cardtype,
  [ECardType.eTHREE_PAIR]: ani_cardtype,
  [ECardType.eSEQ]: ani_cardtype,
};

const EFFECTS = [...Object.values(cardTypeAniMap), ani_bomb6, ani_jiefeng].map((effect) => effect!.path);

const BIG_BOMB = 6;
/** An effect that takes longer to load is not shown any more: its play is over. */
const LATEST_MS = 600;

/**
 * Shows the effects of plays and of the deal's end above the table, one at a time. They are decoration: what cannot be
 * had or comes late is not shown, and nobody waits for it.
 */
export class GameAnim extends Component {
  /** Unless the scene itself is the table. */
  table: SeatedTable | undefined;
  /** Counts what was to be shown. */
  private wish = 0;
  private shown: AniBase | undefined;

  /** The effects of plays are there for as long as the table is. */
  override onLoad() {
    for (const path of new Set(EFFECTS)) {
      const release = () => bundleMgr.releasePrefab(path);
      bundleMgr.loadPrefab(path).then(
        () => this.life.atEnd(release),
        () => {},
      );
    }
  }

  get isShowing() {
    return !!this.shown?.isValid;
  }

  onPlayCard(play: GuandanPlayCard) {
    this.clear();
    const path = pathOf(play);
    if (path) this.show(path, (effect) => effect.playAniEffect(play));
    if (play.flag === CATCHES_WIND) this.show(ani_jiefeng.path, (effect) => effect.playAniEffect(play));
  }

  onGameOver(over: GameOverData) {
    this.clear();
    if (over.isMyWin) this.show(ani_win.path, (effect) => effect.gameOver(over));
  }

  clear() {
    this.wish++;
    this.shown?.leave();
    this.shown = undefined;
  }

  private async show(path: string, begin: (effect: AniBase) => void) {
    const { wish } = this;
    const wanted = clock.now;
    const node = await bundleMgr.loadAndInstantiatePrefab(path).catch(() => undefined);
    if (!node) return;
    if (!this.isValid || wish !== this.wish || clock.now - wanted > LATEST_MS) {
      node.destroy();
      return;
    }
    this.shown?.leave();
    this.node.addChild(node);
    adaptNode(node);
    const effect = node.get(AniBase)!;
    this.shown = effect;
    effect.table = this.table;
    begin(effect);
  }
}

/** Great bombs have effects of their own where gold is at stake. */
function pathOf({ playCardType, playCard }: GuandanPlayCard): string | undefined {
  const { isGold, isClassic, isBombSeq } = kl.DATACENTER.GAME_DATA;
  const isBig = isGold && playCardType === ECardType.eBOMB && playCard.length >= BIG_BOMB;
  if (isBig && isClassic) return ani_bomb6.path;
  if (isBig && isBombSeq) return ani_bombs.path;
  return cardTypeAniMap[playCardType]?.path;
}
