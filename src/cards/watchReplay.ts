import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { EGoodPlayMsgHead } from "../wire/heads";
import { EGoodPlayReqType } from "../wire/kinds";
import type { GoodPlayProxy } from "./GoodPlayProxy";

/** Asks for a recorded game; the table where it is shown opens by itself when the game comes. */
export async function watchReplay(...game: Parameters<GoodPlayProxy["replayReq"]>) {
  await ask({
    head: EGoodPlayMsgHead.eReqGoodPlay,
    type: EGoodPlayReqType.eSpecificPlayBack,
    send: () => kl.NET.GOODPLAY_PROXY.replayReq(...game),
    answer: EventDefs.GoodPlay.replay_data,
  });
}
