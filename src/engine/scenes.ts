import { fetchLayout, type LayoutSource, type LoadedLayout } from "./assets/fetchLayout";
import { logError } from "./log";
import { Node } from "./Node";
import { stage } from "./stage";

/** The game shows one scene at a time, and above it the nodes that outlive scenes. */
class Scenes {
  readonly #sources = new Map<string, LayoutSource>();
  /** What has been fetched and not been shown yet. */
  readonly #ahead = new Map<string, Promise<LoadedLayout>>();
  #releasePictures = () => {};
  #requests = 0;
  #current = "";
  #root = new Node();

  get current(): string {
    return this.#current;
  }

  get root(): Node {
    return this.#root;
  }

  register(name: string, source: LayoutSource): void {
    this.#sources.set(name, source);
    this.#ahead.delete(name);
  }

  /** Fetches a scene's code and pictures before it is wanted. Ends when they are there, or can't be had. */
  async preload(name: string): Promise<void> {
    await this.#fetch(name).catch(() => {});
  }

  /** Gives false when the scene cannot be had, or another one was asked for meanwhile. */
  async load(name: string, onLaunched?: () => void): Promise<boolean> {
    const request = ++this.#requests;
    try {
      const { make, release } = await this.#fetch(name);
      if (request !== this.#requests) return false;
      this.#ahead.delete(name);
      this.show(make(), name, release);
    } catch (error) {
      logError(`scene "${name}"`, error);
      return false;
    }
    onLaunched?.();
    return true;
  }

  #fetch(name: string): Promise<LoadedLayout> {
    const source = this.#sources.get(name);
    if (!source) return Promise.reject(new Error("There is no such scene"));
    const layout = this.#ahead.get(name) ?? fetchLayout(source);
    this.#ahead.set(name, layout);
    layout.catch(() => this.#ahead.delete(name));
    return layout;
  }

  /** Puts a scene in the place of the present one, whose pictures are let go. */
  show(root: Node, name = root.name, releasePictures = () => {}): void {
    this.#root.destroy();
    this.#root = root;
    this.#current = name;
    center(root);
    stage.addChild(root, 0);
    this.#releasePictures();
    this.#releasePictures = releasePictures;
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
