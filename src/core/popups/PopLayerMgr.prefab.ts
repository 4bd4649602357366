/*
 * Gives the pop-up layer its node, empty but for ToastPlaces.
 */
import { node, screen, use } from "../../engine";
import { PopLayerMgr } from "./PopLayerMgr";
import { ToastPlaces } from "./ToastPlaces";

export default () => screen(PopLayerMgr, node("global_layer_mgr", { with: [use(ToastPlaces)] }));
