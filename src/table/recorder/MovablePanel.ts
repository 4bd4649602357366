import { kl } from "../../core/kl";
import { LocalStorageMgr } from "../../core/storage/LocalStorageMgr";
import { StorageKeys } from "../../core/storage/StorageKeys";
import { isNumber, parseJson, recordOf } from "../../core/utils/json";
import { Component, type Node, type Point, type Touch, visibleSize } from "../../engine";

const isPoint = recordOf<Point>({ x: isNumber, y: isNumber });

/** Lies where the player has dragged it, also in later games; else where the table has put it. */
export class MovablePanel extends Component {
  private home: Point = { x: 0, y: 0 };
  private dragged: Point | undefined;
  private table: Node | undefined;

  override onEnable() {
    this.table = this.node.parent;
    this.table?.on("resized", this.reset, this);
    this.node.on("resized", this.settle, this);
    this.node.on("touchMove", this.drag, this);
    this.node.on("touchEnd", this.keep, this);
    this.node.on("touchCancel", this.keep, this);
    const stored = parseJson(LocalStorageMgr.getItem(storageKey()), isPoint, "card recorder's place");
    if (!stored || isOutside(stored)) return this.reset();
    this.dragged = stored;
    this.settle();
  }

  override onDisable() {
    this.table?.forget(this);
    this.node.forget(this);
  }

  /** The panel comes along, unless the player has put it elsewhere. */
  moveHome(home: Point) {
    this.home = home;
    if (!this.dragged) this.settle();
  }

  reset() {
    LocalStorageMgr.removeItem(storageKey());
    this.dragged = undefined;
    this.settle();
  }

  /** Puts the panel into its place, or as close to it as the whole panel can be seen. */
  private settle() {
    const { node, dragged: place = this.home } = this;
    const { width, height } = visibleSize();
    const x = within(width, node.width * node.scale, node.anchorX, place.x);
    const y = within(height, node.height * node.scale, node.anchorY, place.y);
    node.setPosition(x, y);
  }

  private drag({ delta }: Touch) {
    this.dragged = { x: this.node.x + delta.x, y: this.node.y + delta.y };
    this.node.setPosition(this.dragged.x, this.dragged.y);
  }

  private keep() {
    if (this.dragged) LocalStorageMgr.setItem(storageKey(), { ...this.dragged, z: 0 });
  }
}

/** Keeps what is so long and has its anchor there in a room that is counted from its middle. */
function within(room: number, length: number, anchor: number, at: number) {
  const least = anchor * length - room / 2;
  return Math.max(least, Math.min(at, least + room - length));
}

function isOutside({ x, y }: Point) {
  const { width, height } = visibleSize();
  return Math.abs(x) > width / 2 || Math.abs(y) > height / 2;
}

/** Each player of a device has his own. */
const storageKey = () => `${StorageKeys.User.card_record_position}${kl.DATACENTER.USER_DATA.userID}`;
