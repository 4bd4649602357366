import {
  type AtlasName,
  type Bundle,
  bundles,
  Component,
  clock,
  type LedBy,
  logError,
  type Node,
  type Prefab,
  scenes,
} from "../engine";
import { type Edition, edition } from "./kit/Edition";
import { kl } from "./kl";

/** Makes the nodes of a screen as an edition wants them. */
export type Layout<Leader = unknown> = (edition: Edition) => LedBy<Leader>;

/** What each edition has of its own. */
const OWN = ["title", "backdrop", "felt", "own"] as const;
type Own = (typeof OWN)[number];
const isOwn = (name: string): name is Own => OWN.some((own) => own === name);

/** Atlases by their names, or what the edition has in their place. */
type Pictures = readonly (AtlasName | Own)[];

export interface LayoutLoader<Leader = unknown> {
  (): Promise<{ default: Layout<Leader> }>;
  readonly pictures?: Pictures;
  /** Whether only the themed edition has it. */
  readonly isThemed?: boolean;
}

/**
 * A subsystem's layouts by their paths; the code and the pictures of each arrive when it is opened. What its table
 * `satisfies`, rather than is declared as, keeps telling the compiler who leads each screen.
 */
export type Layouts = Readonly<Record<string, LayoutLoader>>;

/** Names the atlases that a layout is drawn from, besides the kit, which is always there. */
export const withPictures = <Leader>(pictures: Pictures, load: LayoutLoader<Leader>): LayoutLoader<Leader> =>
  Object.assign(() => load(), { pictures });

/** For a screen that other editions haven't got. */
export const inThemedEdition = <Leader>(load: LayoutLoader<Leader>): LayoutLoader<Leader> =>
  Object.assign(load, { isThemed: true });

/** For a layout that comes with the game itself, and is there when the network is not. */
export const builtIn =
  <Leader>(layout: Layout<Leader>) =>
  async () => ({ default: layout });

type Progress = (fraction: number) => void;

/** Holds the layout that its node was made from, whether the node ever shows or not. */
class MadeFrom extends Component {}

/** Loads screens and sounds. A layout stays loaded for as long as something that was made from it is there. */
export class BundleMgr {
  static readonly instance = new BundleMgr();

  readonly audioBundleName = "Audio";
  readonly dressUpBundleName = "DressUp";

  /** The themed edition has screens of its own at the same places. */
  get prefabBundleName() {
    return kl.CONFIG.isNoctar ? "PrefabNoctar" : "Prefab";
  }

  /** Nothing when it cannot be had. */
  async getBundle(name: string, version?: string, onProgress?: Progress): Promise<Bundle | undefined> {
    const loaded = bundles.get(name);
    if (loaded) return loaded;
    try {
      const bundle = await this.loadBundle(name, version);
      if (onProgress) await this.loadAssetsWithProgress(bundle, onProgress);
      return bundle;
    } catch (error) {
      logError(`分包 ${name} 加载失败`, error);
      return undefined;
    }
  }

  async loadBundle(name: string, version = ""): Promise<Bundle> {
    const bundle = await bundles.load(name);
    console.info(`tabo-h5 : 分包 ${name} ${version} 加载成功`);
    return bundle;
  }

  removeBundle(bundle: Bundle) {
    bundles.remove(bundle.name);
  }

  getPrefabBundle() {
    return this.getBundle(this.prefabBundleName);
  }

  getAudioBundle() {
    return this.getBundle(this.audioBundleName);
  }

  async hasPrefab(path: string): Promise<boolean> {
    return !!(await this.getPrefabBundle())?.paths.includes(path);
  }

  /** Takes a reference, which `releasePrefab` gives back. */
  async loadPrefab(path: string): Promise<Prefab> {
    const startedAt = clock.now;
    const bundle = present(await this.getPrefabBundle());
    const prefab = await reported(`加载prefab ${path}`, bundle.load(path));
    prefab.addRef();
    console.info(`tabo-h5 : 加载prefab ${path} 成功 耗时：${Math.round(clock.now - startedAt)}ms`);
    return prefab;
  }

  /** The node's end gives the reference back. */
  async loadAndInstantiatePrefab(path: string): Promise<Node> {
    const prefab = await this.loadPrefab(path).catch(() => {
      throw new Error(`预制体${path}未找到`);
    });
    try {
      const node = prefab.make();
      node.add(MadeFrom).life.atEnd(() => prefab.release());
      return node;
    } catch (error) {
      logError(`预制体${path}`, error);
      prefab.release();
      throw error;
    }
  }

  /** Gives the name by which `sounds` and `music` play the clip. */
  async loadAudioClip(path: string): Promise<string> {
    const bundle = present(await this.getAudioBundle());
    return reported(`加载AudioClip ${path}`, bundle.clip(path));
  }

  /** Makes a screen that is about to be needed open at once. */
  async preloadPrefab(path: string) {
    const bundle = await this.getPrefabBundle();
    await bundle?.preload(path).catch((error) => logError(`预加载prefab ${path} 失败`, error));
  }

  releasePrefab(path: string) {
    bundles.get(this.prefabBundleName)?.get(path)?.release();
  }

  async loadAssetsWithProgress(bundle: Bundle, onProgress: Progress) {
    const { paths } = bundle;
    let done = 0;
    const load = async (path: string) => {
      await bundle.preload(path);
      onProgress(++done / paths.length);
    };
    await Promise.all(paths.map(load));
    if (paths.length === 0) onProgress(1);
  }
}

export const bundleMgr = BundleMgr.instance;

function present(bundle: Bundle | undefined): Bundle {
  if (!bundle) throw new Error("分包未找到");
  return bundle;
}

async function reported<T>(what: string, load: Promise<T>): Promise<T> {
  try {
    return await load;
  } catch (error) {
    logError(`${what} 失败`, error);
    throw error;
  }
}

/** Says where each screen's layout is. Both editions build from the same ones, each in its own look. */
export function provideLayouts(layouts: Layouts) {
  const entries = Object.entries(layouts);
  const bundleOf = (some: typeof entries) => ({
    prefabs: Object.fromEntries(some.map(([path, load]) => [path, inEdition(load)])),
  });
  bundles.register("Prefab", bundleOf(entries.filter(([, { isThemed }]) => !isThemed)));
  bundles.register("PrefabNoctar", bundleOf(entries));
}

/** Says which clips there are. */
export function provideSounds(names: readonly string[]) {
  const clips = Object.fromEntries(names.map((name) => [name, `sound/${name}.mp3`]));
  bundles.register("Audio", { clips });
}

/** Says where the layouts of the scenes are. */
export function provideScenes(layouts: Layouts) {
  for (const [name, load] of Object.entries(layouts)) scenes.register(name, inEdition(load));
}

/** The edition is asked for when something opens, since it may change with the channel. */
function inEdition(load: LayoutLoader) {
  const source = async () => {
    const { default: layout } = await load();
    return () => layout(edition());
  };
  return Object.assign(source, { atlases: () => atlasesOf(load) });
}

/** With the pictures that only the present edition knows. */
export function atlasesOf({ pictures = [] }: LayoutLoader): AtlasName[] {
  return pictures.flatMap((name) => (isOwn(name) ? edition()[name] : name));
}
