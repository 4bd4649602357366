import { VideoAdCard } from "../common/videos/VideoAdCard";
import type { Node } from "../engine";

/** Closes the panel up as long as no card is offered beside the goods. */
export function foldCard(body: Node) {
  const card = body.child("card")?.get(VideoAdCard);
  card?.takeRoom(false);
  return card;
}

export const dropCard = (body: Node) => foldCard(body)?.node.destroy();
