import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import type { EReplayFromWay } from "./GameEnums";
import type { GoodPlayProxy } from "./GoodPlayProxy";

/** Asks for a recorded game; the table where it is shown opens by itself when the game comes. */
export async function watchReplay(...game: Parameters<GoodPlayProxy["replayReq"]>) {
  await ask({
    send: () => kl.NET.GOODPLAY_PROXY.replayReq(...game),
    answer: EventDefs.GoodPlay.replay_data,
  });
}

/** In a duplicate room: the same deal as the other table has played it, if it has. */
export async function watchOtherTable(fromWay: EReplayFromWay, playId: number | undefined) {
  if (playId) await watchReplay(fromWay, playId);
  else kl.POPLAYER_MGR?.showToast("另一桌还没有打这副牌");
}
