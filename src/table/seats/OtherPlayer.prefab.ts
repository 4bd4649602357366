/*
 * Builds the node tree of a seat that is not the player's own, and hangs the OtherPlayer component
 * on it. One builder serves both looks: the default export gives the opponents' measures, and the
 * partner's prefab passes its own. Components find their parts by path, such as "items/clockNode",
 * so a renamed or moved node breaks the lookup. The table later moves the cards, marks and clock
 * under "items", which is why they start at [0, 0].
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { rankIcon } from "../../common/players/RankIcon.prefab";
import { seatDirection } from "../../common/players/SeatDirection.prefab";
import { vipInfoUser } from "../../common/players/VipInfoUser.prefab";
import { edition, gradeIcon, scrollLabel } from "../../core/kit";
import { label, node, owned, sprite, use } from "../../engine";
import { turnClock } from "./ClockNode.prefab";
import { OpenHand } from "./OpenHand";
import { OtherPlayer } from "./OtherPlayer";
import { PlayedCards } from "./PlayedCards";
import { ShownCards } from "./ShownCards";
import { seatMarks } from "./seatMarks";

type Spot = readonly [x: number, y: number];
/**
 * Left and top may be negative: the opponents' plate runs from -68 to 68 and so is centred under
 * the head.
 */
type Frame = readonly [left: number, top: number, width: number, height: number];

/** How a seat looks, from the middle of its head to the right and down. */
interface SeatLook {
  plate: {
    picture: "table/seat-plate-own" | "table/seat-plate-other";
    box: Frame;
  };
  /**
   * Side of the square head, which is centred on the seat's origin.
   */
  head: number;
  name: Spot;
  amount: Frame;
  align: "left" | "center";
  /** Of the VIP tag. */
  tag: Spot;
}

/** A seat of another player. "seat" is himself, "items" what stands on the table for him. */
export function otherPlayer(name: string, places: SeatLook, nameLength?: number) {
  const { plate, head, amount, align } = places;
  // Read whenever a seat is built, not once when the module loads.
  const { money } = edition().palette;
  const rim = head / 2;
  // Badges sit 8 inside the head's edge: a head of 108 has a rim of 54 and a corner of 46.
  const corner = rim - 8;
  // A name length is passed on only if given, as the partner's 6 is; otherwise the property is
  // absent, not undefined.
  return owned(
    OtherPlayer,
    node(name, { at: [0, 0] }, [
      node("seat", { at: [0, 0] }, [
        sprite("bg_player", plate.picture, { box: plate.box }),
        scrollLabel("lb_name", { at: places.name }),
        label("lb_score", "", { box: amount, align, fontSize: 20, color: money }),
        vipInfoUser("vipinfo_user", { box: [...places.tag, 68, 32] }),
        playerHead("headIcon", { box: [-rim, -rim, head, head] }, [
          seatDirection("seat_direction", { box: [head - 28, head - 36, 36, 36] }),
          gradeIcon("grade_icon", { box: [-14, rim + 2, 44, 44] }),
        ]),
        sprite("flagDoubleStatus", "table/badge-double", { at: [corner, 24], active: false }),
        sprite("flagFirstPlay", "table/badge-first", { at: [corner, -corner], active: false }),
        sprite("ndOffline", "table/mark-offline", { at: [0, 0], active: false }),
      ]),
      node("items", { at: [0, 0] }, [
        node("playCardNode", { at: [0, 0], with: [use(PlayedCards)] }),
        node("handCardNode", { at: [0, 0], active: false, with: [use(OpenHand, { step: 0.65 })] }),
        node("resultNode", { at: [0, 0], with: [use(ShownCards)] }),
        ...seatMarks(),
        turnClock("clockNode"),
        sprite("ndCardNum", "table/card-count", { at: [0, 0], active: false }, [
          label("lb_num", "", {
            box: [4, 12, 44, 40],
            fontSize: 30,
            color: "#FFFFFF",
            outline: { color: "#2A1206", width: 5 },
          }),
        ]),
        rankIcon("rankIcon", { box: [0, 0, 124, 60], active: false }),
        label("lb_result", "", {
          box: [0, 0, 216, 42],
          fontSize: 34,
          outline: { color: "#2A1206", width: 7 },
          active: false,
        }),
      ]),
    ]),
    { ...(nameLength && { nameLength }) },
  );
}

/** The opponents' seats. */
export default () =>
  otherPlayer("other_player", {
    plate: { picture: "table/seat-plate-other", box: [-68, 28, 136, 78] },
    head: 108,
    name: [0, 67],
    amount: [-64, 76, 128, 26],
    align: "center",
    tag: [-34, 98],
  });
