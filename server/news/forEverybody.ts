import type { Player } from "../players/Player";
import type { Services } from "../Services";

const AT_ONCE = 100;
const PAUSE_MS = 50;

/** Does something for everybody who is there now, for some after the others: between them the server has time for answers. */
export function forEverybody(
  { clock, channels }: Pick<Services, "clock" | "channels">,
  act: (player: Player) => void,
) {
  const players = channels.players();
  const goOn = (from: number) => {
    for (const player of players.slice(from, from + AT_ONCE)) act(player);
    const next = from + AT_ONCE;
    if (next < players.length) clock.after(PAUSE_MS, () => goOn(next));
  };
  goOn(0);
}
