import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { Component } from "../engine";

/** What asks for the offers after a deal: the result as it opens, or a player who wants to go on without the gold. */
interface OfferRequest {
  first?: boolean;
  continueGame?: boolean;
}

declare module "../core/EventDefs" {
  interface EventArgs {
    "Guandan.show_over_pop": [request: OfferRequest];
  }
}

/** The place of the offers after a deal. Until there are any, a player who lacks the gold to go on is told so. */
export class GameResultListener extends Component {
  private stopListening?: () => void;

  override onEnable() {
    this.stopListening = listen({
      [EventDefs.Guandan.show_over_pop]: ({ continueGame }) => {
        if (continueGame) kl.POPLAYER_MGR?.showToast("金币不足!");
      },
    });
  }

  override onDisable() {
    this.stopListening?.();
  }
}
