/*
 * Lays out the waiting screen with two faces, a bar and a panel with a spinner, between which
 * LoadingLayer switches. Both exports wrap the same tree from `layer`, and LoadingLayer finds its
 * nodes by path, so a name changed here has to change there too.
 */
import { BlockInput, Layout, label, node, owned, progressBar, screen, sprite, use } from "../../engine";
import type { Edition } from "../kit";
import { Spinner } from "../widgets/Spinner";
import { LoadingLayer } from "./LoadingLayer";

/** Covers the screen, or its parent as a part of another layout. */
export default (edition: Edition) => screen(LoadingLayer, layer(edition));
export const loadingLayer = (edition: Edition) => owned(LoadingLayer, layer(edition));

function layer({ palette }: Edition) {
  const words = { fontSize: 30, color: palette.cream };
  // Fits the panel to its content, as LoadingLayer shows one of the three labels at a time.
  const row = use(Layout, { spacingX: 20, padding: 32, resize: true });
  return node("loading", { fill: true, with: [use(BlockInput)] }, [
    progressBar("progressBar", { box: [512, 652, 600, 28], hold: "bottom" }, [
      label("lb_progress", "", {
        at: [300, -28],
        ...words,
        outline: { color: palette.cinnabar.line, width: 5 },
      }),
    ]),
    node("loadingNode", [
      sprite("Layout", "panels/toast", { box: [612, 323, 400, 104], with: [row] }, [
        sprite("splash", "icons/loading", { box: [32, 20, 64, 64], with: [use(Spinner)] }),
        label("txt_loading", "加载中…", words),
        label("common_txt_waitplay", "正在寻找牌友…", words),
        label("lb_loading", "", words),
      ]),
    ]),
  ]);
}
