/*
 * Sets the prompt's signs to the single entry isClickShare and inherits all other behaviour from
 * WxPrompt.
 */
import { WxPrompt } from "./WxPrompt";

export class WxShare extends WxPrompt {
  protected override readonly signs = ["isClickShare"] as const;
}
