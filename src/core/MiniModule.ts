/*
 * Loads the entry of a small game from a separate bundle when the bus asks for it, and releases it
 * on the closing event. One instance is made and registered with kl as this module is imported,
 * and its constructor subscribes to both events. The bundle has to be set before an opening event
 * can load anything.
 */
import { type Bundle, logError } from "../engine";
import { EventDefs } from "./EventDefs";
import { EventMgr } from "./EventMgr";
import { kl } from "./kl";
import { coverWhile } from "./popups/coverWhile";

const { open_mini_module, close_mini_module } = EventDefs.MiniModule;

export interface OpenMiniModule {
  name: string;
  data?: unknown;
  zIndex?: number;
  closeCallback?: () => void;
}

/**
 * Merges both keys into the bus's argument table, so that on and emit check what they carry.
 */
declare module "./EventDefs" {
  interface EventArgs {
    "MiniModule.open_mini_module": [module: OpenMiniModule];
    "MiniModule.close_mini_module": [name: string];
  }
}

/** Where each small game inside the game begins. */
export type MiniModuleConfig = Readonly<
  Partial<Record<string, { entryPath: string; componentName: string }>>
>;

/** Loads small games that come in a bundle of their own. */
export class MiniModule {
  private bundle: Bundle | undefined;

  constructor(private readonly config: MiniModuleConfig = {}) {
    // The methods are passed unbound; the third argument becomes their this.
    EventMgr.on(open_mini_module, this.open, this);
    EventMgr.on(close_mini_module, this.close, this);
  }

  setBundle(bundle: Bundle) {
    this.bundle = bundle;
  }

  getBundle() {
    return this.bundle;
  }

  private async open({ name }: OpenMiniModule) {
    const { bundle } = this;
    if (!bundle) {
      console.info("tabo-h5 : 小游戏分包未设置");
      return;
    }
    // A name that the config doesn't list is passed over without a message.
    const entry = this.config[name];
    if (!entry) return;
    try {
      // The reference taken here is the one that close gives back.
      (await coverWhile(bundle.load(entry.entryPath))).addRef();
    } catch (error) {
      logError(`mini module "${name}"`, error);
    }
  }

  private close(name: string) {
    const entry = this.config[name];
    // Does nothing when no bundle is set or the bundle doesn't have the entry.
    if (entry) this.bundle?.get(entry.entryPath)?.release();
  }
}

kl.registerExtModule(new MiniModule(), "MiniModule");
