/*
 * Lays out the small spinner: a 64 by 64 icon centred on a 112 by 112 panel, both around (812,
 * 375).
 */
import { node, screen, sprite, use } from "../../engine";
import { Spinner } from "../widgets/Spinner";
import { FlashLoading } from "./FlashLoading";

export default () =>
  screen(
    FlashLoading,
    node("loading_flash", [
      sprite("back", "panels/toast", { box: [756, 319, 112, 112] }),
      sprite("splash", "icons/loading", { box: [780, 343, 64, 64], with: [use(Spinner)] }),
    ]),
  );
