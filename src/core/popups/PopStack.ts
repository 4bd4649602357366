import { Component, guard, type Node } from "../../engine";
import { platform } from "../../platform";
import { bundleMgr } from "../BundleMgr";
import { EventDefs } from "../EventDefs";
import { EventMgr } from "../EventMgr";
import type { OpenArgs, PopupOptions, ScreenEntry } from "../Screens";
import { EPopNodeName, EPopNodeSiblingIndex } from "../TypeDefs";
import { IN_FRONT_OF } from "./bands";
import { spinWhile } from "./coverWhile";
import { PopComponent } from "./PopComponent";
import { PopDialogComponent } from "./PopDialogComponent";
import { leave } from "./wayOut";

declare module "../EventDefs" {
  interface EventArgs {
    "Global.show_toast": [text: string, seconds?: number];
  }
}

/** Screens were removed, and later perhaps others. */
interface Removal {
  readonly spares: (name: string) => boolean;
  next?: Removal;
}

/** A screen on its way, and the last removal before that. */
interface Opening {
  readonly after: Removal;
  readonly node: Promise<Node | undefined>;
}

const { eCommonLayer } = EPopNodeSiblingIndex;

/** They say that the session is over, or that the next scene can't be had. */
const ONLY_WAYS_ON: readonly string[] = [EPopNodeName.NetErrorDialog, EPopNodeName.NoSceneDialog];

/** Screens over the scene, each a child of this node: one of a name, the last in front. */
export class PopStack extends Component {
  /** What `openOnce` waits for, by its path. */
  private readonly openings = new Map<string, Opening>();
  private lastRemoval: Removal = { spares: () => true };
  /** In which order the screens of the usual band were asked for. */
  private readonly turns = new WeakMap<Node, number>();
  private lastTurn = 0;
  /** The last screen that couldn't be had. */
  missed: Pick<PopupOptions, "path" | "uiData"> | undefined;

  /** Opens a screen of the catalogue, and gives its node, or nothing when it cannot be had. */
  open<Entry extends ScreenEntry>(entry: Entry, ...[uiData, placement]: OpenArgs<Entry>) {
    return this.showPopup({ ...placement, path: entry.path, uiData });
  }

  /** Gives the screen that stands or is on its way, if there is one: news come faster than a screen opens. */
  openOnce<Entry extends ScreenEntry>(entry: Entry, ...[uiData, placement]: OpenArgs<Entry>) {
    return this.showOnce({ ...placement, path: entry.path, uiData }, this.lastRemoval);
  }

  /** Whether `openOnce` has nothing more to open. */
  isOpen({ path }: ScreenEntry) {
    return this.openings.has(path) || !!this.findByPath(path);
  }

  /** `open` for a path that comes from elsewhere. */
  async showPopup(options: PopupOptions, after = this.lastRemoval): Promise<Node | undefined> {
    const { path, siblingIndex = eCommonLayer, componentName, uiData, callback } = options;
    const turn = ++this.lastTurn;
    const node = await load(path);
    this.missed = node ? undefined : { path, uiData };
    if (!node) return undefined;
    const leader = componentName ? node.get(componentName) : node.get(PopComponent);
    const name = options.popName || componentName || leader?.constructor.name || "";
    if (isRemoved(name, after) || !this.isValid) return void node.destroy();
    options.popName = name;
    node.name = name;
    node.get(PopComponent)?.updatePopupConfig(options);
    this.findPopNodeByName(name)?.destroy();
    // What belongs to the scene may come after the player has opened something over it.
    const isBehindAll = node.get(PopComponent)?.isPartOfScene;
    if (siblingIndex === eCommonLayer) this.turns.set(node, turn);
    this.node.addChild(node, isBehindAll ? 0 : this.placeFor(node, siblingIndex));
    const gradeUp = this.findPopNodeByName(EPopNodeName.VipGradeUp);
    if (gradeUp) this.node.addChild(gradeUp);
    if (uiData) guard(`${name}.updateUI`, () => updateUI(leader, uiData));
    // To close this one is to end the game, in the middle of a deal perhaps, and takes a tap.
    const isKept = name === EPopNodeName.NetErrorDialog;
    if (!isBehindAll) leader?.life.atEnd(platform.holdBack(() => isKept || leave(node)));
    node.get(PopDialogComponent)?.showAnim();
    callback?.(node);
    return node;
  }

  /** How many screens stay in front of one that opens in this band. */
  calculateSiblingIndex(band: EPopNodeSiblingIndex = eCommonLayer) {
    return this.findPopNodeCountByNames(IN_FRONT_OF[band]);
  }

  childrenCnt() {
    return this.node.children.length;
  }

  getCurPopNode() {
    return this.covering.at(-1);
  }

  removeCurPopNode() {
    this.getCurPopNode()?.destroy();
  }

  findPopNodeByName(name: string) {
    return this.node.child(name);
  }

  findPopComponentByName(className: string) {
    return this.screens.map((node) => node.get(className)).find((component) => component);
  }

  /** However many nodes bear a name, it counts once. */
  findPopNodeCountByNames(names: readonly string[]) {
    return names.filter((name) => this.findPopNodeByName(name)).length;
  }

  removePopNodeByName(removed: string) {
    this.remove((name) => name !== removed);
  }

  /** Toasts stay in any case, and so does the only way on: without it the player would tap in vain. */
  removeAllPopNode(namesToKeep: readonly string[] = []) {
    this.remove((name) => ONLY_WAYS_ON.includes(name) || namesToKeep.includes(name));
  }

  /** What the last scene has left: full screens stay, so that the new one is seen when it is ready. */
  removeDialogs(namesToKeep: readonly string[] = []) {
    const pages = this.screens.filter((node) => !node.get(PopDialogComponent));
    this.removeAllPopNode([...namesToKeep, ...pages.map(({ name }) => name)]);
  }

  /** Whether a screen lies in front of a node of the scene, or of another screen. */
  isOver(node: Node) {
    const own = this.covering.findIndex((screen) => isWithin(node, screen));
    return own < this.covering.length - 1;
  }

  /** What comes late on a slow line doesn't cover what the player has opened since. */
  private placeFor(node: Node, band: EPopNodeSiblingIndex) {
    const { turns } = this;
    const turnOf = (screen: Node | undefined) => (screen && turns.get(screen)) ?? 0;
    const { children } = this.node;
    let place = children.length - this.calculateSiblingIndex(band);
    while (turns.has(node) && turnOf(children[place - 1]) > turnOf(node)) place--;
    return place;
  }

  private async showOnce(options: PopupOptions, after: Removal): Promise<Node | undefined> {
    const { path } = options;
    const standing = this.findByPath(path);
    if (standing) return standing;
    const opening = this.openings.get(path) ?? { after, node: this.showPopup(options, after) };
    this.openings.set(path, opening);
    const node = await opening.node;
    if (this.openings.get(path) === opening) this.openings.delete(path);
    // What was called off before it was asked for again comes anew.
    return node ?? (opening.after === after ? undefined : this.showOnce(options, after));
  }

  /** Also those that are on their way. */
  private remove(spares: Removal["spares"]) {
    this.lastRemoval = this.lastRemoval.next = { spares };
    for (const node of this.screens) if (!spares(node.name)) node.destroy();
  }

  private findByPath(path: string) {
    return this.screens.find((node) => node.get(PopComponent)?.path === path);
  }

  private get screens() {
    return this.node.children.filter((node) => node.name !== EPopNodeName.Toast);
  }

  private get covering() {
    return this.screens.filter((node) => !node.get(PopComponent)?.isPartOfScene);
  }
}

/** Whether one of the removals since then has not spared it. */
const isRemoved = (name: string, { next }: Removal): boolean =>
  !!next && (!next.spares(name) || isRemoved(name, next));

function isWithin(node: Node | undefined, root: Node): boolean {
  return !!node && (node === root || isWithin(node.parent, root));
}

/** A screen that cannot be had says so and leaves everything as it is. */
async function load(path: string) {
  if (!(await bundleMgr.hasPrefab(path))) {
    EventMgr.emit(EventDefs.Global.show_toast, "暂未开放，敬请期待");
    return undefined;
  }
  try {
    return await spinWhile(bundleMgr.loadAndInstantiatePrefab(path));
  } catch {
    EventMgr.emit(EventDefs.Global.show_toast, "页面加载失败，请稍后重试");
    return undefined;
  }
}

function updateUI(component: Component | undefined, data: unknown) {
  if (component && "updateUI" in component && typeof component.updateUI === "function") {
    component.updateUI(data);
  }
}
