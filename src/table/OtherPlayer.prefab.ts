/*
 * Builds the node tree of a seat from a table of places, so that seats differ in numbers and not
 * in structure. otherPlayer works out the boxes around the head from its size and binds the tree
 * to an OtherPlayer component; the default export calls it with the places of the opponents' seat.
 * All places are measured from the middle of the head, since the root, "seat" and "items" all
 * stand at (0, 0).
 */
import { playerHead } from "../common/players/PlayerHead.prefab";
import { rankIcon } from "../common/players/RankIcon.prefab";
import { seatDirection } from "../common/players/SeatDirection.prefab";
import { edition, gradeIcon, scrollLabel } from "../core/kit";
import { label, node, owned, sprite, use } from "../engine";
import { turnClock } from "./ClockNode.prefab";
import { OtherPlayer } from "./OtherPlayer";
import { PlayedCards } from "./PlayedCards";
import { seatMarks } from "./seatMarks";

type Spot = readonly [x: number, y: number];
/**
 * Left and top count from the head's middle too, so a centred box starts at minus half its width:
 * 128 wide starts at -64.
 */
type Frame = readonly [left: number, top: number, width: number, height: number];

/** Where a seat's parts stand, from the middle of its head to the right and down. */
interface SeatPlaces {
  plate: {
    picture: "table/seat-plate-own" | "table/seat-plate-other";
    box: Frame;
  };
  /**
   * The length of a side of the square head.
   */
  head: number;
  name: Spot;
  amount: Frame;
  align: "left" | "center";
  /** The cards that were played, and those that are left in the end. */
  cards: Spot;
  marks: Spot;
  /**
   * May equal cards, as in the default seat, where both are (-178, -19).
   */
  clock: Spot;
  count: Spot;
  rank: Spot;
  result: Spot;
}

/** A seat of another player. "seat" is himself, "items" what the left seat has on its other side. */
export function otherPlayer(name: string, places: SeatPlaces, nameLength?: number) {
  const { plate, head, cards, count, amount, align } = places;
  const [rankX, rankY] = places.rank;
  const { money } = edition().palette;
  const rim = head / 2;
  // Badges sit 8 inside the rim. A head of 108 gives rim 54 and corner 46, so flagFirstPlay stands
  // at (46, -46) and grade_icon starts at -68.
  const corner = rim - 8;
  // nameLength is passed on only if given; undefined or 0 spreads to nothing, and the component
  // keeps its own value.
  return owned(
    OtherPlayer,
    node(name, { at: [0, 0] }, [
      node("seat", { at: [0, 0] }, [
        sprite("bg_player", plate.picture, { box: plate.box }),
        scrollLabel("lb_name", { at: places.name }),
        label("lb_score", "", { box: amount, align, fontSize: 20, color: money }),
        playerHead("headIcon", { box: [-rim, -rim, head, head] }, [
          seatDirection("seat_direction", { box: [-8, head - 30, 36, 36] }),
        ]),
        gradeIcon("grade_icon", { box: [-corner - 22, 2, 44, 44] }),
        sprite("flagDoubleStatus", "table/badge-double", { at: [corner, 24], active: false }),
        sprite("flagFirstPlay", "table/badge-first", { at: [corner, -corner], active: false }),
        sprite("ndOffline", "table/mark-offline", { at: [0, 0], active: false }),
      ]),
      node("items", { at: [0, 0] }, [
        node("playCardNode", { at: cards, with: [use(PlayedCards)] }),
        node("handCardNode", { at: cards, active: false }),
        ...seatMarks(places.marks),
        turnClock("clockNode", { at: places.clock }),
        sprite("ndCardNum", "table/card-count", { at: count, active: false }, [
          label("lb_num", "", {
            box: [4, 12, 44, 40],
            fontSize: 30,
            color: "#FFFFFF",
            outline: { color: "#6B120F", width: 5 },
          }),
        ]),
        rankIcon("rankIcon", { box: [rankX - 62, rankY - 30, 124, 60], active: false }),
        label("lb_result", "", {
          at: places.result,
          fontSize: 40,
          outline: { color: "#2A1206", width: 7 },
          active: false,
        }),
      ]),
    ]),
    { ...(nameLength && { nameLength }) },
  );
}

/** The opponents' seats; the left one is this one turned round. */
export default () =>
  otherPlayer("other_player", {
    plate: { picture: "table/seat-plate-other", box: [-68, 28, 136, 78] },
    head: 108,
    name: [0, 62],
    amount: [-64, 72, 128, 26],
    align: "center",
    cards: [-178, -19],
    marks: [-204, -19],
    clock: [-178, -19],
    count: [-92, 1],
    rank: [0, -84],
    result: [0, 285],
  });
