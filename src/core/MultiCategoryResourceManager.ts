import { clock, logError, Node, Sprite } from "../engine";
import {
  type CategoryConfig,
  type DressUpPicture,
  type DressUpResource,
  isComposed,
  isConfig,
  PICTURES,
  subIdsOf,
} from "./dressUp";
import { NetAddress } from "./NetAddress";
import type { FigureKind } from "./rigs/loadFigure";
import { request } from "./utils/http";
import { parseJson } from "./utils/json";

const PAUSE_MS = 20_000;

interface RemotePicture extends DressUpPicture {
  url: string;
}

/** Head frames, card faces, chat frames, table backgrounds and clocks, which the resource server keeps. */
export class MultiCategoryResourceManager {
  static readonly instance = new MultiCategoryResourceManager();

  private readonly categoryConfigs = new Map<string, CategoryConfig>();
  private readonly resourceIdToCategory = new Map<number, string>();
  /** What was asked last for a node; what comes late for it is dropped. */
  private readonly wanted = new WeakMap<Node, object>();

  /** Ends when no list is on its way any more. The login doesn't wait for it, dressing does. */
  private lists: Promise<unknown> = Promise.resolve();
  /** The categories whose lists could not be had, and when that was. */
  private readonly missing = new Map<string, number>();

  /** Never fails: without its list a category has nothing to wear, and everything keeps its plain look. */
  loadCategoryConfig(category: string): Promise<void> {
    const list = this.fetchConfig(category);
    this.lists = Promise.all([this.lists, list]);
    return list;
  }

  /**
   * Adds an item to a node as a child named by its id, the layers of a mixed one as "layer-0", "layer-1" …
   * Says whether anything was added; if not, the caller keeps its plain look.
   */
  async loadResourceById(id: number, node: Node, subId = 0): Promise<boolean> {
    const order = {};
    this.wanted.set(node, order);
    await this.completeLists();
    const loaded = await Promise.all(this.picturesOf(id, subId).map(loadPicture));
    const isWanted = node.isValid && this.wanted.get(node) === order;
    const children = loaded.filter((child) => child !== undefined);
    for (const child of children) {
      if (isWanted) node.addChild(child);
      else child.destroy();
    }
    return isWanted && children.length > 0;
  }

  /** Finds the address of an item that is one picture, for a caller with a sprite of its own. */
  async getPictureUrl(id: number, subId = 0): Promise<string | undefined> {
    await this.completeLists();
    return this.isComposed(id) ? undefined : this.picturesOf(id, subId)[0]?.url;
  }

  /** Whether an item moves or has layers. */
  isComposed(id: number): boolean {
    const category = this.getCategoryForResource(id);
    const resource = category && this.findResourceConfig(category, id);
    return !!resource && isComposed(resource);
  }

  /** Fetches all that an item may show, which is then there at once when it is put on. */
  async prepare(id: number): Promise<void> {
    await this.completeLists();
    const subIds = subIdsOf(this.getCategoryForResource(id));
    const pictures = subIds.flatMap((subId) => this.picturesOf(id, subId));
    for (const child of await Promise.all(pictures.map(loadPicture))) child?.destroy();
  }

  getResourcesByCategory(category: string): readonly DressUpResource[] {
    return this.categoryConfigs.get(category)?.resources ?? [];
  }
  getAllCategories(): string[] {
    return [...this.categoryConfigs.keys()];
  }
  getCategoryForResource(id: number): string | undefined {
    return this.resourceIdToCategory.get(id);
  }
  findResourceConfig(category: string, id: number): DressUpResource | undefined {
    return this.getResourcesByCategory(category).find((resource) => resource.id === id);
  }

  /** What a bad line has kept back is asked for again, now and then. */
  private async completeLists() {
    for (const [category, since] of this.missing) {
      if (clock.now - since >= PAUSE_MS) this.loadCategoryConfig(category);
    }
    await this.lists;
  }

  private async fetchConfig(category: string): Promise<void> {
    this.missing.delete(category);
    const fault = `加载分类 [${category}] 配置失败`;
    const url = `${this.folderOf(category)}${category}-config.json?tn=${Date.now()}`;
    const [status, reply] = await request(url);
    if (status !== 200) logError(fault, status);
    const config = status === 200 ? parseJson(reply, isConfig, fault) : undefined;
    if (!config) {
      this.missing.set(category, clock.now);
      return;
    }
    this.categoryConfigs.set(config.category, config);
    for (const { id } of config.resources) this.resourceIdToCategory.set(id, config.category);
  }

  private picturesOf(id: number, subId: number): RemotePicture[] {
    const category = this.getCategoryForResource(id);
    const resource = category && this.findResourceConfig(category, id);
    if (!resource) {
      logError("dress-up", `找不到 ID 为 ${id} 的资源配置`);
      return [];
    }
    const pictures = PICTURES[resource.type]?.(resource, category, subId);
    if (!pictures) logError("dress-up", `不支持的资源类型: ${resource.type}`);
    return (pictures ?? []).map((picture) => ({ ...picture, url: this.folderOf(category) + picture.path }));
  }

  private folderOf(category: string): string {
    return `${NetAddress.instance.remoteDressUpUrl}${category}/`;
  }
}

async function loadPicture({ name, url, position, figure }: RemotePicture): Promise<Node | undefined> {
  const child = await (figure ? loadMoving(url, figure) : loadStill(url));
  if (child) child.name = name;
  if (position) child?.setPosition(position.x, position.y);
  return child;
}

/** The code for them comes with the first one. Asked for again it would take a moment, in which a played card is plain. */
let figures: typeof import("./rigs/loadFigure") | undefined;

async function loadMoving(url: string, kind: FigureKind): Promise<Node | undefined> {
  try {
    figures ??= await import("./rigs/loadFigure");
    return await figures.loadFigure(url, kind);
  } catch (error) {
    logError("dress-up", error);
    return undefined;
  }
}

async function loadStill(url: string): Promise<Node | undefined> {
  const child = new Node();
  if (await child.add(Sprite, { fit: "natural" }).setRemote(url)) return child;
  child.destroy();
  return undefined;
}
