/*
 * Lays out the update bar and the spinner shown while files are checked; HotUpdate finds the parts
 * by the node names given here, so both must change together.
 */
import type { Edition } from "../core/kit";
import { Spinner } from "../core/widgets/Spinner";
import { label, node, owned, progressBar, sprite, use } from "../engine";
import { HotUpdate } from "./HotUpdate";

/**
 * The spinner's panel is centred on it: 560 / 2 - 56 leaves 224 on each side of its 112.
 */
const WIDTH = 560;

export default ({ palette }: Edition) => {
  const letters = {
    fontSize: 28,
    color: palette.cream,
    outline: { color: palette.cinnabar.line, width: 5 },
  } as const;
  return owned(
    HotUpdate,
    node("hotupdate_bar", { box: [0, 0, WIDTH, 80] }, [
      sprite("checking", "panels/toast", { box: [WIDTH / 2 - 56, -36, 112, 112] }, [
        sprite("splash", "icons/loading", { box: [24, 24, 64, 64], with: [use(Spinner)] }),
      ]),
      progressBar("hotUpdateBar", { box: [0, 0, WIDTH, 28] }, [
        label("txt", "新资源加载中", { box: [8, 36, 360, 40], align: "left", ...letters }),
        label("hotUpdatePercent", "0%", { box: [WIDTH - 128, 36, 120, 40], align: "right", ...letters }),
      ]),
    ]),
  );
};
