import type { CardSprite } from "../../cards/CardSprite";
import { ConsecBombsCardTools } from "../../cards/ConsecBombsCardTools";
import type { CardLayout } from "../../cards/cardLayout";
import { AniFire2 } from "../../common/effects/AniFire2";
import { AniSeqBombTip } from "../../common/effects/AniSeqBombTip";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import type { Node, Size } from "../../engine";
import { ECardType, SMALLEST_BOMB } from "../../rules";
import { type Block, blockOf } from "./handColumns";
import { placeOf } from "./handLayout";
import type { MyPlayer } from "./MyPlayer";

interface Effect {
  name: string;
  path: string;
}

const FIRE: Effect = { name: "ani_fire", path: PrefabConf.Public.ani_fire2.path };
const TIP: Effect = { name: "ani_seqbomb_tip", path: PrefabConf.Public.ani_seqbomb_tip.path };
const { first_show_sort_seqbomb_tip } = StorageKeys.Global;

const RIM = 5;

export function clearAniFire(hand: Node) {
  hand.child(FIRE.name)?.destroy();
}

export function clearAniSeqbombTip(hand: Node) {
  hand.child(TIP.name)?.destroy();
  EventMgr.emit(EventDefs.Guandan.show_seqbomb_tip, false);
}

/** Sets fire around a selected bomb that stands in the hand as one block. */
export function showFire(seat: MyPlayer) {
  clearAniFire(seat.handCardNode);
  const selected = seat.getSelectedCardNodes();
  const block = selected.length >= SMALLEST_BOMB && blockOf(selected, seat.cardSpriteArray);
  if (!block || !isBomb(selected, block)) return;
  const isWanted = () => {
    const now = seat.getSelectedCardNodes();
    return now.length >= SMALLEST_BOMB && now[0] === selected[0];
  };
  frame(seat, FIRE, block, isWanted, (fire) => {
    const { width, height } = fireSize(block, seat.cardLayout);
    fire.get(AniFire2)?.restUISize(width, height, seat.cardLayout);
  });
}

function isBomb(selected: readonly CardSprite[], { feet }: Block) {
  const { cardType } = kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardNodesToCards(selected));
  return cardType >= ECardType.eBOMB && (feet.length === 1 || ConsecBombsCardTools.isSeqBomb(cardType));
}

/** The last column of the hand shows its whole width. */
function fireSize(block: Block<CardSprite>, layout: CardLayout): Size {
  const { cardWidth, cardHeight, cardHorizSpacing: step } = layout;
  const { length } = block.feet;
  const last = block.isLast ? cardWidth : step;
  return {
    width: length === 1 ? cardWidth : (length - 1) * step + last + RIM,
    height: cardHeight + rise(block) + RIM,
  };
}

/** How far the cards of a block rise over its lowest ones. In a higher column they lie closer together. */
const rise = ({ rows, feet }: Block<CardSprite>) => (rows - 1) * Math.max(...feet.map(({ strip }) => strip));

/** Shows a new player the first consecutive bomb that he is dealt. */
export function showFirstSeqBomb(seat: MyPlayer) {
  if (LocalStorageMgr.getBoolean(first_show_sort_seqbomb_tip)) return;
  const block = firstSeqBomb(seat.cardSpriteArray);
  if (!block) return;
  EventMgr.emit(EventDefs.Guandan.show_seqbomb_tip, true);
  LocalStorageMgr.setItem(first_show_sort_seqbomb_tip, "true");
  frameSeqBomb(seat, block);
}

/** The hand lies anew: what stands around its cards goes along. */
export function moveFrames(seat: MyPlayer) {
  showFire(seat);
  const block = seat.handCardNode.child(TIP.name) && firstSeqBomb(seat.cardSpriteArray);
  if (block) frameSeqBomb(seat, block);
}

function frameSeqBomb(seat: MyPlayer, block: Block<CardSprite>) {
  const isWanted = () => seat.getSelectedCardNodes().length === 0;
  frame(seat, TIP, block, isWanted, (tip) => {
    const { cardHeight, cardHorizSpacing } = seat.cardLayout;
    const width = block.feet.length * cardHorizSpacing + 2 * RIM;
    tip.get(AniSeqBombTip)?.restUISize(width, cardHeight + rise(block));
  });
}

/** The strongest consecutive bomb that already stands in the hand as one block. */
function firstSeqBomb(hand: readonly CardSprite[]): Block<CardSprite> | undefined {
  for (const { cards } of ConsecBombsCardTools.findAllSeqBomb(kl.CARD_UTILS.cardNodesToCards(hand))) {
    const names = new Set(cards.map(({ name }) => name));
    const slots = hand.filter(({ cardName }) => names.has(cardName));
    const block = blockOf(slots, hand);
    if (block) return block;
  }
  return undefined;
}

/** Loads an effect and puts it around a block, if that is still wanted then. Soon the next one may take its place. */
async function frame(
  seat: MyPlayer,
  { name, path }: Effect,
  block: Block<CardSprite>,
  isWanted: () => boolean,
  lieAround: (effect: Node) => void,
) {
  const node = await bundleMgr.loadAndInstantiatePrefab(path).catch(() => undefined);
  if (!node) return;
  const [foot] = block.feet;
  if (!seat.isValid || !foot.isValid || !isWanted()) {
    node.destroy();
    return;
  }
  const { handCardNode, cardLayout } = seat;
  handCardNode.child(name)?.destroy();
  node.name = name;
  const { x, y } = placeOf(seat, foot);
  node.setPosition(x + ((block.feet.length - 1) * cardLayout.cardHorizSpacing) / 2, y + rise(block) / 2);
  handCardNode.addChild(node);
  lieAround(node);
}
