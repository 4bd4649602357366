import { kl } from "../kl";
import { KLPhoneTool } from "./KLPhoneTool";

/** The device as the player has set it up. */
export class PhoneTool extends KLPhoneTool {
  /** `force` shakes the device even when the player has switched that off. */
  override vibrate(force = false) {
    if (force || kl.AUDIO_MGR.getSettingData()?.isVibrateOpen) super.vibrate();
  }
}
