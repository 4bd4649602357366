/*
 * Builds the poster screen from the shared `poster` layout, driven by `PopUpPic`.
 */
import { screen } from "../engine";
import { PopUpPic } from "./PopUpPic";
import { poster } from "./poster.prefab";

export default () => screen(PopUpPic, poster("popup_pic"));
