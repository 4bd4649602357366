import type { MessageInitShape } from "@bufbuild/protobuf";
import { RspGDMatchNoticeSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import type { Player } from "../players/Player";

export type Notice = MessageInitShape<typeof RspGDMatchNoticeSchema>;

/** What a player has yet to hear of his matches, the oldest first, by numbers of his own. */
const news = accountPart("match news", () => ({ last: 0, unheard: [] as (Notice & { newsNo: number })[] }));

/** Who plays on and on without ever looking is told of the last ones. */
const KEPT = 20;

/** For what a player has to know, wherever he is now: it is kept until he has seen it. */
export function tellUntilHeard(player: Player, notice: Notice) {
  const kept = news.of(player.account);
  kept.last += 1;
  const numbered = { ...notice, newsNo: kept.last };
  kept.unheard = [...kept.unheard, numbered].slice(-KEPT);
  player.save();
  player.send(RspGDMatchNoticeSchema, numbered);
}

export function tellAgain(player: Player) {
  for (const notice of news.of(player.account).unheard) player.send(RspGDMatchNoticeSchema, notice);
}

export function noteHeard(player: Player, newsNo: number) {
  const kept = news.of(player.account);
  kept.unheard = kept.unheard.filter((notice) => notice.newsNo !== newsNo);
  player.save();
}
