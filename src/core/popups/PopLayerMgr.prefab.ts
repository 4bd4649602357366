import { node, screen } from "../../engine";
import { PopLayerMgr } from "./PopLayerMgr";

export default () => screen(PopLayerMgr, node("global_layer_mgr"));
