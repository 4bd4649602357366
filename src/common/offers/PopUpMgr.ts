import { nothing, Outline } from "../../core/Outline";
import type { EPopUpScene } from "../../core/TypeDefs";

/** Opens the screens, one after another, that the server wants shown at a moment. */
export class PopUpMgr extends Outline {
  static readonly instance = new PopUpMgr();

  startPop: (moment: EPopUpScene) => void = nothing;
  stopPop: () => void = nothing;
}
