import { logError, Node, type Point, Sprite } from "../engine";
import { NetAddress } from "./NetAddress";
import { request } from "./utils/http";
import { isNumber, isText, listOf, optional, parseJson, recordOf } from "./utils/json";

interface Image {
  id: number;
  path: string;
}

interface Layer {
  type: string;
  path: string;
  zOrder: number;
  position?: Point;
}

/** One thing to wear, as its category lists it. */
export interface DressUpResource {
  id: number;
  name: string;
  /** "png", "jpg", "multi-png" (one of `images`) or "mixed" (all `layers`). */
  type: string;
  path: string;
  images?: Image[];
  layers?: Layer[];
}

interface CategoryConfig {
  category: string;
  resources: DressUpResource[];
}

const isConfig = recordOf<CategoryConfig>({
  category: isText,
  resources: listOf(
    recordOf<DressUpResource>({
      id: isNumber,
      name: isText,
      type: isText,
      path: isText,
      images: optional(listOf(recordOf<Image>({ id: isNumber, path: isText }))),
      layers: optional(
        listOf(
          recordOf<Layer>({
            type: isText,
            path: isText,
            zOrder: isNumber,
            position: optional(recordOf({ x: isNumber, y: isNumber })),
          }),
        ),
      ),
    }),
  ),
});

interface RemotePicture {
  name: string;
  path: string;
  url: string;
  position?: Point;
}

type PicturesOf = (
  resource: DressUpResource,
  category: string,
  subId: number,
) => Omit<RemotePicture, "url">[];

const single: PicturesOf = ({ id, path }) => [{ name: String(id), path }];

const PICTURES: Partial<Record<string, PicturesOf>> = {
  png: single,
  jpg: single,
  "multi-png": ({ id, images = [] }, category, subId) =>
    images
      .filter((image) => image.id === IMAGE_IDS[category]?.(subId))
      .map(({ path }) => ({ name: String(id), path })),
  mixed: ({ layers = [] }) =>
    [...layers]
      .sort((a, b) => a.zOrder - b.zOrder)
      .map(({ path, position }, i) => ({ name: `layer-${i}`, path, position })),
};

/** A card's face by its suit, or by its rank for a joker. */
const CARD_IMAGES: Partial<Record<number, number>> = { 17: 5, 16: 6, 4: 1, 3: 2, 1: 3, 2: 4 };

/** Which of its images an item shows for a sub id. */
const IMAGE_IDS: Partial<Record<string, (subId: number) => number>> = {
  card: (subId) => CARD_IMAGES[subId] ?? 0,
  clock: (subId) => subId,
};

/** Head frames, card faces, chat frames, table backgrounds and clocks, which the resource server keeps. */
export class MultiCategoryResourceManager {
  static readonly instance = new MultiCategoryResourceManager();

  private readonly categoryConfigs = new Map<string, CategoryConfig>();
  private readonly resourceIdToCategory = new Map<number, string>();
  /** What was asked last for a node; what comes late for it is dropped. */
  private readonly wanted = new WeakMap<Node, object>();

  /** Never fails: without its list a category has nothing to wear, and everything keeps its plain look. */
  async loadCategoryConfig(category: string): Promise<void> {
    const url = `${this.folderOf(category)}${category}-config.json?tn=${Date.now()}`;
    const [status, reply] = await request(url);
    const config = status === 200 ? parseJson(reply, isConfig, `加载分类 [${category}] 配置失败`) : undefined;
    if (!config) return;
    this.categoryConfigs.set(config.category, config);
    for (const { id } of config.resources) this.resourceIdToCategory.set(id, config.category);
  }

  /**
   * Adds an item to a node as a child named by its id, the layers of a mixed one as "layer-0", "layer-1" …
   * Says whether anything was added; whoever asked then keeps his plain look.
   */
  async loadResourceById(id: number, node: Node, subId = 0): Promise<boolean> {
    const order = {};
    this.wanted.set(node, order);
    const loaded = await Promise.all(this.picturesOf(id, subId).map(loadPicture));
    const isWanted = node.isValid && this.wanted.get(node) === order;
    const children = loaded.filter((child) => child !== undefined);
    for (const child of children) {
      if (isWanted) node.addChild(child);
      else child.destroy();
    }
    return isWanted && children.length > 0;
  }

  /** The address of an item's one picture, for whoever shows it in a sprite of his own. */
  getPictureUrl(id: number, subId = 0): string | undefined {
    return this.picturesOf(id, subId)[0]?.url;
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

async function loadPicture({ name, url, position }: RemotePicture): Promise<Node | undefined> {
  const child = new Node(name);
  if (position) child.setPosition(position.x, position.y);
  if (await child.add(Sprite, { fit: "natural" }).setRemote(url)) return child;
  child.destroy();
  return undefined;
}
