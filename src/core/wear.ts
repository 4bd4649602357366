import { Node, type PictureName, Sprite } from "../engine";
import { MultiCategoryResourceManager } from "./MultiCategoryResourceManager";

const WORN = "worn";

/** What was put on last; what comes late for a sprite is dropped. */
const latest = new WeakMap<Sprite, object>();

/**
 * Puts on an item of the player's wardrobe: in the place of a sprite's picture, or over it if it moves or has layers. Says
 * which; without it the sprite stays as it is, and with 0 nothing lies over it any more.
 */
export async function wear(sprite: Sprite, id: number, subId = 0): Promise<"picture" | "figure" | undefined> {
  const { node } = sprite;
  const wardrobe = MultiCategoryResourceManager.instance;
  const wish = {};
  latest.set(sprite, wish);
  node.child(WORN)?.destroy();
  if (id <= 0) return undefined;
  if (await sprite.setRemote(wardrobe.getPictureUrl(id, subId))) return "picture";
  if (!wardrobe.isComposed(id) || latest.get(sprite) !== wish || !node.isValid) return undefined;
  const holder = node.addChild(new Node(WORN), 0);
  if (await wardrobe.loadResourceById(id, holder, subId)) {
    holder.setSize(node.width, node.height);
    fill(holder, sprite.model);
    return "figure";
  }
  holder.destroy();
  return undefined;
}

/** Makes all layers together as large as what holds them. The largest still one is drawn like the model, if there is one. */
export function fill({ width, height, children }: Node, model?: PictureName) {
  const [widest, highest] = [
    Math.max(...children.map((layer) => layer.width)),
    Math.max(...children.map((layer) => layer.height)),
  ];
  if (!widest || !highest) return;
  const [scaleX, scaleY] = [width / widest, height / highest];
  for (const layer of children) {
    layer.setPosition(layer.x * scaleX, layer.y * scaleY);
    const ground = model && layer.width === widest ? layer.get(Sprite) : undefined;
    if (ground) {
      ground.model = model;
      layer.setSize(width, layer.height * scaleY);
    } else Object.assign(layer, { scaleX, scaleY });
  }
}
