import type { Node } from "../engine";
import type { LayoutLoader } from "./BundleMgr";
import type { EPopNodeSiblingIndex } from "./TypeDefs";

/** Which component leads the screen at each path. `services.ts`, where all layouts come together, fills it. */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to
export interface Screens {}

/** What a table of layouts tells of its screens. */
export type LeadersOf<Layouts> = {
  [Path in keyof Layouts]: Layouts[Path] extends LayoutLoader<infer Leader> ? Leader : never;
};

/** An entry of the catalogue that has a layout, or any other path that has one. */
export interface ScreenEntry {
  readonly path: keyof Screens;
}

/** How a screen lies on the layer. */
export interface Placement {
  /** The node's name; the component's unless given. Opening the same name again replaces the node. */
  popName?: string;
  siblingIndex?: EPopNodeSiblingIndex;
  callback?: (node: Node) => void;
}

/** A screen by its path, which may come from the server. */
export interface PopupOptions extends Placement {
  path: string;
  /** Whose `updateUI` gets the data; unless given, that of the component that leads the screen. */
  componentName?: string;
  uiData?: unknown;
}

/** What a screen's `updateUI` takes. */
type DataAt<Path extends keyof Screens> = Screens[Path] extends { updateUI(data: infer Data): unknown }
  ? Data
  : undefined;

type Taking<Path> = Path extends keyof Screens ? (data: DataAt<Path>) => void : never;

/** Of several entries, one of which will open, what suits each of them. */
type DataOf<Entry extends ScreenEntry> =
  Taking<Entry["path"]> extends (data: infer Data) => void ? Data : never;

/** What follows the entry: the data, which only screens that can do without need not get. */
export type OpenArgs<Entry extends ScreenEntry> =
  undefined extends DataOf<Entry>
    ? [uiData?: DataOf<Entry>, placement?: Placement]
    : [uiData: DataOf<Entry>, placement?: Placement];
