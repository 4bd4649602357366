/*
 * Puts the picture notice's component on a poster screen.
 */
import { screen } from "../engine";
import { CtrlPointImgDialog } from "./CtrlPointImgDialog";
import { poster } from "./poster.prefab";

export default () => screen(CtrlPointImgDialog, poster("ctrlpoint_img_dialog"));
