import { clock } from "../clock";
import { inTime } from "../inTime";
import type { Node } from "../Node";
import { type AtlasName, holdPictures } from "../textures/pictures";

/** Fetches the code of a layout, and with it its maker. */
export interface LayoutSource {
  (): Promise<() => Node>;
  /** Where its pictures are, asked for whenever it is fetched. */
  atlases?(): readonly AtlasName[];
}

export interface LoadedLayout {
  readonly make: () => Node;
  /** Lets go of the pictures once nothing is left of what was made. */
  readonly release: () => void;
}

/** Code that has come once is there without a wait. */
const makers = new WeakMap<LayoutSource, () => Node>();

const onTheirWay = new Set<Promise<LoadedLayout>>();
/** A screen that has just come soon asks for others, but first it may ask a server far away which. */
const MOMENT_MS = 2000;

/** Ends when the layout can be shown whole. */
export function fetchLayout(source: LayoutSource): Promise<LoadedLayout> {
  const layout = fetchWhole(source);
  onTheirWay.add(layout);
  const arrive = () => onTheirWay.delete(layout);
  layout.then(arrive, arrive);
  return layout;
}

/** Ends when no layout has been on its way for a moment, so that what is large and can wait doesn't hold any up. */
export async function layoutsHaveCome(): Promise<void> {
  do {
    await Promise.allSettled(onTheirWay);
    await clock.wait(MOMENT_MS);
  } while (onTheirWay.size > 0);
}

async function fetchWhole(source: LayoutSource): Promise<LoadedLayout> {
  const pictures = holdPictures(source.atlases?.() ?? []);
  // They may get lost while the code is still on its way.
  pictures.catch(() => {});
  try {
    const make = makers.get(source) ?? (await inTime(source()));
    makers.set(source, make);
    return { make, release: await pictures };
  } catch (error) {
    pictures.then(
      (release) => release(),
      () => {},
    );
    throw error;
  }
}
