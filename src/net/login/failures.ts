/*
 * Ends the session after a failed login or registration and tells the player why in a dialog. Both
 * exported functions go through `end` and differ only in what the dialog's buttons do.
 */
import { kl } from "../../core/kl";
import { DUDAV } from "../../core/phone/DUDAV";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { EPopNodeName, EPopNodeSiblingIndex } from "../../core/TypeDefs";
import { scenes } from "../../engine";
import { hasLoginPage } from "./hasLoginPage";

const restart = () => DUDAV.restartApp();

/** On the login page the start button is there again; everywhere else the only way on is a new start. */
export function showLoginFailure(reason: string) {
  // When he can try again, the confirm button gets no callback and no restart follows.
  const canTryAgain = scenes.current === "LogoScene" && hasLoginPage();
  end(reason, canTryAgain ? undefined : restart);
}

export function showRegistrationFailure(reason: string) {
  end(reason, restart, () => DUDAV.exitApp());
}

/**
 * The close button is shown only if there is a `closeCallback`.
 */
function end(contentText: string, rightCallback?: () => void, closeCallback?: () => void) {
  console.warn(`tabo-h5 : login failed: ${contentText}`);
  kl.NET.endSession();
  // Has to come before the new dialog, which would otherwise be removed too.
  kl.POPLAYER_MGR?.removeAllPopNode();
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText,
    rightBtnText: CommonDialogBtnText.confirm,
    rightCallback,
    closeCallback,
    hideBtnClose: closeCallback ? 0 : 1,
    siblingIndex: EPopNodeSiblingIndex.eNetErrorLayer,
    name: EPopNodeName.NetErrorDialog,
  });
}
