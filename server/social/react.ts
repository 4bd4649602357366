/*
 * Lets a robot answer a bomb or a first finish with a phrase or a thrown prop, some time after the
 * play. A turn is matched to a reaction, then the limit of one a deal and chance decide whether a
 * robot is picked. What it does depends on whether it is the partner of the one who played.
 */
import { ECardType } from "../../src/rules";
import { EStoreType } from "../../src/wire/shop";
import { EFromWay } from "../../src/wire/table";
import type { Clock } from "../Clock";
import { goodsOf } from "../goods/storeGoods";
import { pick, seeded } from "../random";
import { partnerOf, SEATS, type Seat, type Turn } from "../table/deal";
import { type Manners, within } from "../table/pace";
import { pay } from "../table/Sitter";
import type { Table } from "../table/Table";
import { companyAt } from "./company";
import { reactions } from "./content";
import { fly, say } from "./showing";

/** In which deal of a table a robot has reacted last. */
const reactedIn = new WeakMap<Table, number>();

/** At most once a deal a robot says or throws something when others play well. The cards don't depend on it. */
export function react(table: Table, turn: Turn, clock: Clock, { looking }: Manners) {
  const { playId, deal, sitters } = table;
  const reaction = reactionTo(turn);
  if (!reaction || reactedIn.get(table) === playId) return;
  // Deal 7 with 12 entries fallen gives 7012, so the same point of the same deal draws the same
  // numbers.
  const random = seeded(playId * 1000 + deal.fallen.length);
  const robots = SEATS.filter((seat) => seat !== turn.seat && !sitters[seat]!.player);
  // A rarity of 5 lets through draws up to 0.2, about one in five; a rarity of 2 about half.
  if (!robots.length || random() * reaction.rarity > 1) return;

  // Noted before the delay, or another strong play in the meantime could set off a second
  // reaction.
  reactedIn.set(table, playId);
  const robot = pick(robots, random);
  const { says, throws } = robot === partnerOf(turn.seat) ? reaction.partner : reaction.opponent;
  clock.after(within(looking, random) * 1000, () => {
    // By now the deal may be over or the table may have begun another, where the remark would make
    // no sense.
    if (table.playId !== playId || table.isOver) return;
    if (random() < 0.5) say(table, robot, pick(says, random));
    else throwAt(table, robot, turn.seat, pick(throws, random));
  });
}

function reactionTo({ play, place }: Turn) {
  // Comes first, so a bomb that also ends a hand in first place counts as the finish.
  if (place === 1) return reactions.first;
  return play && play.type >= ECardType.eBOMB ? reactions.bomb : undefined;
}

/** Robots pay like everybody else. */
function throwAt(table: Table, robot: Seat, target: Seat, fid: number) {
  const prop = goodsOf(EStoreType.eST_Magic)?.find(({ magicInfo }) => magicInfo.fid === fid);
  if (!prop) return;
  pay(table.sitters[robot]!, -prop.exchMagicInfo.count);
  fly(companyAt(table), table.idOf(robot), table.idOf(target), fid, EFromWay.eBought);
}
