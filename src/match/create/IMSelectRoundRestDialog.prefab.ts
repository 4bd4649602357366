/*
 * Builds the rest dialog with headed wheels for round and minutes.
 */
import { IMSelectRoundRestDialog } from "./IMSelectRoundRestDialog";
import { wheelDialog } from "./wheelDialog.prefab";

export default wheelDialog(IMSelectRoundRestDialog, "暂时休息", ["轮数", "时长（分）"]);
