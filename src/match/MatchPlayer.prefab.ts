import { playerHead } from "../common/players/PlayerHead.prefab";
import { scrollLabel } from "../core/kit";
import { type Children, node, type Place, sprite, use } from "../engine";
import { MatchPlayer } from "./MatchPlayer";

interface MatchPlayerOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  /** As wide as high. */
  head: number;
  /** The name's plate in the box; under the head unless given. */
  plate?: readonly [left: number, top: number, width: number, height: number];
  fontSize?: number;
  /** In characters. */
  room?: number;
}

/** A `MatchPlayer`: his head at the top or at the left of the box, and his name beside it on a dark plate. */
export function matchPlayer(name: string, options: MatchPlayerOptions, children: Children = []) {
  const { head, plate, fontSize, room, ...place } = options;
  const [, , width, height] = place.box;
  const name_ = plate ?? [0, head + 4, width, height - head - 4];
  const left = plate ? 0 : (width - head) / 2;
  return node(
    name,
    { ...place, with: [use(MatchPlayer, { ...(fontSize && { fontSize }), ...(room && { room }) })] },
    [
      playerHead("head_icon", { box: [left, 0, head, head] }),
      sprite("nickname", "hall/label", { box: name_ }, [
        scrollLabel("lb_scroll_horizontal", { at: [name_[2] / 2, name_[3] / 2 - 1] }),
      ]),
      ...children,
    ],
  );
}
