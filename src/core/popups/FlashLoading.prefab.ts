import { node, screen, sprite } from "../../engine";
import { FlashLoading } from "./FlashLoading";

export default () => screen(FlashLoading, node("loading_flash", [sprite("splash", "icons/loading")]));
