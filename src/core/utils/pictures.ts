import type { Node, PictureName, Sprite } from "../../engine";
import { kl } from "../kl";

/** How a remote picture takes its place: in its own size, over the whole node, or inside it. */
export type PictureFit = "natural" | "cover" | "contain";

/** Says whether the picture shows; when it can't be had, the sprite keeps what it showed before. */
export async function loadRemoteSpriteWithUrl(
  sprite: Sprite | undefined,
  url: string,
  fit: PictureFit = "natural",
): Promise<boolean> {
  if (!sprite?.isValid || !url || !(await sprite.setRemote(url))) return false;
  sprite.fit = fit;
  return true;
}

export function loadRemoteSpriteWithMagicID(sprite: Sprite | undefined, itemId: number, fit?: PictureFit) {
  return loadRemoteSpriteWithUrl(sprite, kl.WAP_TOOLS.getMagicImageUrl(itemId), fit);
}

/** Nothing shows until it is known whether the picture can be had. If not, one of the game's own stands in for it. */
export async function loadRemoteOr(standIn: PictureName, sprite: Sprite, url: string): Promise<void> {
  sprite.picture = undefined;
  await sprite.setRemoteOr(standIn, url);
}

/** Shows one of the game's own pictures. */
export function updateSpriteWithFrame(
  sprite: Sprite | undefined,
  frame: PictureName | undefined,
  fit: PictureFit = "natural",
): void {
  if (sprite?.isValid && frame) Object.assign(sprite, { picture: frame, fit });
}
export const loadSpriteWithSpriteFrame = updateSpriteWithFrame;

/** Nothing has to be released: the engine keeps the remote pictures shown lately, and frees the others by itself. */
export function releaseRemoteSprite(_node: Node | undefined): void {}
