import { inTime } from "./inTime";
import { logError } from "./log";
import { Node } from "./Node";
import { stage } from "./stage";

/** Fetches the code of a scene, and with it the maker of its root. */
type SceneLoader = () => Promise<() => Node>;

/** The game shows one scene at a time, and above it the nodes that outlive scenes. */
class Scenes {
  #loaders = new Map<string, SceneLoader>();
  /** What has come once is there without a wait. */
  #makers = new Map<string, () => Node>();
  #requests = 0;
  #current = "";
  #root = new Node();

  get current(): string {
    return this.#current;
  }

  get root(): Node {
    return this.#root;
  }

  register(name: string, loader: SceneLoader): void {
    this.#loaders.set(name, loader);
    this.#makers.delete(name);
  }

  /** Fetches a scene's code before it is wanted. */
  preload(name: string): void {
    this.#fetch(name).catch(() => {});
  }

  /** Gives false when the scene cannot be had, or another one was asked for meanwhile. */
  async load(name: string, onLaunched?: () => void): Promise<boolean> {
    const request = ++this.#requests;
    try {
      const make = this.#makers.get(name) ?? (await this.#fetch(name));
      if (request !== this.#requests) return false;
      this.show(make(), name);
    } catch (error) {
      logError(`scene "${name}"`, error);
      return false;
    }
    onLaunched?.();
    return true;
  }

  async #fetch(name: string): Promise<() => Node> {
    const loader = this.#loaders.get(name);
    if (!loader) throw new Error("There is no such scene");
    const make = await inTime(loader());
    this.#makers.set(name, make);
    return make;
  }

  /** Puts a scene in the place of the present one. */
  show(root: Node, name = root.name): void {
    this.#root.destroy();
    this.#root = root;
    this.#current = name;
    center(root);
    stage.addChild(root, 0);
  }

  /** The node survives changes of scene and is drawn above them. */
  addPersistent(node: Node): void {
    center(node);
    stage.addChild(node);
  }
}

/** Screens fill the stage, whose origin is a corner; other nodes stay where they are. */
function center(root: Node): void {
  if (root.hold === "stretch") root.setPosition(stage.width * root.anchorX, stage.height * root.anchorY);
}

export const scenes = new Scenes();
