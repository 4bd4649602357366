import type { Node } from "../engine";

/** By how much the panel is smaller without the card beside the goods. */
const CARD_WIDTH = 304;

/** Takes away the card that is offered beside the goods; the panel closes up around what is left. */
export function dropCard(body: Node) {
  const card = body.child("card");
  if (!card) return;
  card.destroy();
  body.width -= CARD_WIDTH;
  for (const name of ["goods", "btn_take"]) body.child(name)!.x += CARD_WIDTH / 2 + 8;
}
