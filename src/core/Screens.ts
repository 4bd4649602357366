import type { Node } from "../engine";
import type { EPopNodeSiblingIndex } from "./TypeDefs";

/**
 * What opens at a path: the screen's component, by its class name. Each subsystem adds its own from its own folder:
 * `declare module "../core/Screens" { interface Screens { "Hall/store": { Store: Store } } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to
export interface Screens {}

/** Whatever `updateUI` takes. */
type DataOf<Screen> = Screen extends { updateUI(data: infer Data): unknown } ? Data : undefined;

type Opened<Name, Data> = { componentName: Name } & (undefined extends Data
  ? { uiData?: Data }
  : { uiData: Data });

type ScreenAt<Components> = {
  [Name in keyof Components]: Opened<Name, DataOf<Components[Name]>>;
}[keyof Components];

/** Paths that nobody has declared, the server's among them, open with any data. */
type AnyScreen = { componentName?: string; uiData?: unknown };

/** How to open a screen. The path knows its component, and the component its data. */
export type PopupOptions<Path extends string = string, Declared = Screens> = {
  path: Path;
  /** The node's name; the component's unless given. Opening the same name again replaces the node. */
  popName?: string;
  siblingIndex?: EPopNodeSiblingIndex;
  callback?: (node: Node) => void;
} & (Path extends keyof Declared ? ScreenAt<Declared[Path]> : AnyScreen);
