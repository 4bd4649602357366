/*
 * Builds the dialog for rounds and deals, with two wheels.
 */
import { IMSelectRoundDialog } from "./IMSelectRoundDialog";
import { wheelDialog } from "./wheelDialog.prefab";

export default wheelDialog(IMSelectRoundDialog, "开赛轮次", ["", ""]);
