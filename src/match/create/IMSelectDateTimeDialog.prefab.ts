/*
 * Builds the time dialog with two wheels under empty headings.
 */
import { IMSelectDateTimeDialog } from "./IMSelectDateTimeDialog";
import { wheelDialog } from "./wheelDialog.prefab";

export default wheelDialog(IMSelectDateTimeDialog, "开赛时间", ["", ""]);
