/*
 * Builds the date dialog with one wheel under an empty heading.
 */
import { IMSelectDateDialog } from "./IMSelectDateDialog";
import { wheelDialog } from "./wheelDialog.prefab";

export default wheelDialog(IMSelectDateDialog, "开赛日期", [""]);
