import { WxPrompt } from "./WxPrompt";

export class WxFavorites extends WxPrompt {
  protected override readonly sign = "isAddToFavorites";
}
