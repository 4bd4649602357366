import { WxPrompt } from "./WxPrompt";

/** Only the platform's own menu keeps a game. The button shares it, which is as good. */
export class WxFavorites extends WxPrompt {
  protected override readonly signs = ["isAddToFavorites", "isClickShare"] as const;
}
