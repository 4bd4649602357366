import { BlockInput, Layout, label, node, progressBar, screen, sprite, use } from "../../engine";
import type { Edition } from "../kit";
import { LoadingLayer } from "./LoadingLayer";

export default ({ palette }: Edition) => {
  const outline = { color: palette.cinnabar.line, width: 5 };
  const words = { fontSize: 30, color: palette.cream, outline };
  return screen(
    LoadingLayer,
    node("loading", { fill: true, with: [use(BlockInput)] }, [
      progressBar("progressBar", { box: [412, 640, 800, 28], hold: "bottom" }, [
        label("lb_progress", "", { at: [400, -30], ...words }),
      ]),
      node("loadingNode", [
        node("Layout", { at: [812, 375], with: [use(Layout, { spacingX: 20, resize: true })] }, [
          sprite("splash", "icons/loading"),
          label("txt_loading", "加载中…", words),
          label("common_txt_waitplay", "正在寻找牌友…", words),
          label("lb_loading", "", words),
        ]),
      ]),
    ]),
  );
};
