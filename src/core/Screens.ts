import type { Node } from "../engine";
import type { PrefabConf } from "./PrefabConf";
import type { EPopNodeSiblingIndex } from "./TypeDefs";

/**
 * Which component leads the screen at a path, so that the compiler knows what data it takes. Each subsystem adds its
 * own from its own folder: `declare module "../core/Screens" { interface Screens { "Hall/store": Store } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to
export interface Screens {}

type EntriesOf<Group> = Group[keyof Group];

/** An entry of the catalogue. */
export type ScreenEntry = {
  [Group in keyof typeof PrefabConf]: EntriesOf<(typeof PrefabConf)[Group]>;
}[keyof typeof PrefabConf];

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

/** What a screen's `updateUI` takes; one that nobody has declared yet takes anything. */
type DataAt<Path> = Path extends keyof Screens
  ? Screens[Path] extends { updateUI(data: infer Data): unknown }
    ? Data
    : undefined
  : unknown;

type Taking<Entry> = Entry extends ScreenEntry ? (data: DataAt<Entry["path"]>) => void : never;

/** Of several entries, one of which will open, what suits each of them. */
type DataOf<Entry> = Taking<Entry> extends (data: infer Data) => void ? Data : never;

/** What follows the entry: the data, which only screens that can do without need not get. */
export type OpenArgs<Entry extends ScreenEntry> =
  undefined extends DataOf<Entry>
    ? [uiData?: DataOf<Entry>, placement?: Placement]
    : [uiData: DataOf<Entry>, placement?: Placement];
