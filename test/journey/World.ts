import { DOMAdapter } from "pixi.js";
import { vi } from "vitest";
import { pick, type Random } from "../../server/random";
import type { startServer } from "../../server/start";
import { kl } from "../../src/core/kl";
import { LifeCycleMgr } from "../../src/core/launch/LifeCycleMgr";
import { clock, game, Label, type Node, RichText, scenes, stage } from "../../src/engine";
import { device } from "../../src/engine/device";
import { middle } from "../../src/engine/hit";
import { pointers } from "../../src/engine/pointer";
import { boxContains } from "../../src/engine/space";
import { fitStage } from "../../src/engine/stage";
import { isOpen } from "../../src/engine/touch";
import { NetMgr } from "../../src/net/NetMgr";
import { pagePhone } from "../../src/platform/pagePhone";
import { GameScene } from "../../src/table/scene/GameScene";
import { pathOf, quote } from "../eyes/faults";
import { look } from "../eyes/seen";
import { SHAPES } from "../eyes/shapes";
import { newStart } from "../unit/online";
import { Friend } from "./Friend";
import { hearAll, speakDirectly } from "./lines";
import { arrive, forgetAll, hasJustLostSome } from "./loading";

export type Server = Awaited<ReturnType<typeof startServer>>;

const FRAME_MS = 50;

/** The player's own seat at the table, if he sees one. */
export const ownSeat = () => scenes.root.get(GameScene)?.gameDesk?.getMyPlayer();

/** The scene, and what lies over it. */
export function whereabouts(): string {
  const screens = kl.POPLAYER_MGR?.node?.children.filter(({ active }) => active) ?? [];
  return [scenes.current, ...screens.map(({ name }) => name)].join(", ");
}

/** A player with his phone, the server, and the time in which both live. */
export class World {
  /** What has happened, for who has to find out why. */
  readonly diary: string[] = [];
  /** Faults that game and server have logged and nobody has looked at. */
  readonly complaints: string[] = [];
  /** He has left the game, or it wants to begin anew. */
  private isClosed = false;
  readonly friend: Friend;
  /** Of the hall, when it was complete and nothing else open for the first time. */
  firstBurden: number[] | undefined;
  private readonly lifeCycle = new LifeCycleMgr();
  /** How often he has tapped what. */
  private readonly taps = new Map<string, number>();

  constructor(
    readonly server: Server,
    readonly restart: () => Promise<void>,
    readonly random: Random,
  ) {
    const shape = pick(SHAPES, random);
    fitStage(shape, "corner" in shape ? shape.corner : undefined);
    speakDirectly(server);
    this.friend = new Friend(server, random);
    const picture = DOMAdapter.get().createCanvas(64, 64) as HTMLCanvasElement;
    vi.spyOn(device, "loadPicture").mockImplementation(async () => {
      await arrive();
      return picture;
    });
    vi.spyOn(pagePhone, "copyText").mockResolvedValue();
    vi.spyOn(pagePhone, "pickPicture").mockResolvedValue(undefined);
    // Who keeps the server busy waits longer, on a slow machine before others.
    vi.spyOn(process, "cpuUsage").mockReturnValue({ user: 0, system: 0 });
    vi.spyOn(Math, "random").mockImplementation(random);
    for (const end of ["end", "restart"] as const) {
      vi.spyOn(game, end).mockImplementation(() => {
        this.isClosed = true;
      });
    }
    vi.spyOn(console, "info").mockReturnValue();
    vi.spyOn(console, "warn").mockReturnValue();
    vi.spyOn(console, "error").mockImplementation((...words) => {
      if (!hasJustLostSome()) this.complaints.push(words.join(" "));
    });
  }

  /** The player as the server knows him, while he can hear of it. Before the first scene he has yet to. */
  get player() {
    const isOnline = NetMgr.instance.isReady && scenes.current !== "LogoScene";
    return isOnline ? this.server.players.get(kl.DATACENTER.USER_DATA.userID) : undefined;
  }

  async openApp() {
    this.isClosed = false;
    await newStart();
    forgetAll();
    while (!(await this.during(scenes.load("FirstScene"))));
    await this.live(3);
  }

  /** Who leaves the game meanwhile comes back. */
  async live(seconds: number) {
    for (let left = seconds * 1000; left > 0; left -= FRAME_MS) {
      vi.advanceTimersByTime(FRAME_MS);
      clock.advance(FRAME_MS / 1000, FRAME_MS / 1000);
      await hearAll();
    }
    if (this.isClosed) await this.openApp();
  }

  /** Lives on until others have done something. */
  async during<T>(work: Promise<T>): Promise<T> {
    let isDone = false;
    work.finally(() => {
      isDone = true;
    });
    await hearAll();
    while (!isDone) await this.live(FRAME_MS / 1000);
    return work;
  }

  /** The game is out of sight, where only its timers go on. */
  async lookAway(seconds: number) {
    this.lifeCycle.hide();
    for (let second = 0; second < seconds; second++) {
      vi.advanceTimersByTime(1000);
      clock.unseen(1);
      await hearAll();
    }
    await this.lifeCycle.show();
  }

  /** What has led here. */
  get story(): string {
    return this.diary.slice(-20).join("\n");
  }

  /** All that a finger can tap now. */
  targets(): Node[] {
    const nodes = look().targets.map(({ node }) => node);
    return nodes.filter((node) => boxContains(stage.worldBox, middle(node)) && isOpen(node));
  }

  /** Something on the screen, more likely what he has seldom tried. Gives what it was. */
  tapAny(times = 1): string {
    const targets = this.targets();
    if (targets.length === 0) return "nothing";
    const tried = targets.map((node) => this.taps.get(pathOf(node)) ?? 0);
    const least = Math.min(...tried);
    const node = pick(
      targets.filter((_, i) => tried[i]! <= least + 2),
      this.random,
    );
    this.taps.set(pathOf(node), (this.taps.get(pathOf(node)) ?? 0) + 1);
    return this.tap(node, times);
  }

  tap(node: Node, times = 1): string {
    const name = nameOf(node);
    const { x, y } = middle(node);
    for (let i = 0; i < times; i++) {
      pointers.down(x, stage.height - y, 0);
      pointers.up(0);
    }
    return name;
  }
}

/** A newcomer has to find it, too. */
export function nameOf(node: Node): string {
  const text = textIn(node);
  return text ? `${pathOf(node)} ${quote({ text })}` : pathOf(node);
}

function textIn(node: Node): string {
  const text = (node.get(Label) ?? node.get(RichText))?.text;
  return text || node.children.map(textIn).find((text) => text) || "";
}
