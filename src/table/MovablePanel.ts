/*
 * Lets a panel be dragged and remembers its place per user in local storage. Enabling it restores
 * the stored place, dragging moves it, and lifting the finger saves it. Whenever the table is
 * resized or the stored place is off the screen, the panel returns home and the stored place is
 * deleted.
 */
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/LocalStorageMgr";
import { StorageKeys } from "../core/StorageKeys";
import { isNumber, parseJson, recordOf } from "../core/utils/json";
import { Component, type Node, type Point, type Touch, visibleSize } from "../engine";

const isPoint = recordOf<Point>({ x: isNumber, y: isNumber });

/** Lies where the player has dragged it, also in later games; else where it is at home. */
export class MovablePanel extends Component {
  private home: Point = { x: 0, y: 0 };
  private table: Node | undefined;

  override onLoad() {
    const { x, y } = this.node;
    // Home has to be read before a stored place moves the node, or the dragged place would become
    // home.
    this.home = { x, y };
  }

  override onEnable() {
    // Kept so that onDisable takes the listener off the same node that got it.
    this.table = this.node.parent;
    this.table?.on("resized", this.reset, this);
    this.node.on("touchMove", this.drag, this);
    this.node.on("touchEnd", this.keep, this);
    this.node.on("touchCancel", this.keep, this);
    const place = parseJson(LocalStorageMgr.getItem(storageKey()), isPoint, "card recorder's place");
    if (place) this.node.setPosition(place.x, place.y);
    if (!place || this.isOutside) this.reset();
  }

  override onDisable() {
    this.table?.forget(this);
    this.node.forget(this);
  }

  /** The panel comes along, unless the player has put it elsewhere. */
  moveHome(x: number, y: number) {
    // Compared before home changes. A panel that was dragged stays put, and the new home counts
    // from the next reset.
    const isAtHome = this.node.x === this.home.x && this.node.y === this.home.y;
    this.home = { x, y };
    if (isAtHome) this.node.setPosition(x, y);
  }

  reset() {
    this.node.setPosition(this.home.x, this.home.y);
    LocalStorageMgr.removeItem(storageKey());
  }

  private get isOutside() {
    const { width, height } = visibleSize();
    // Measured from the middle of the screen: at a width of 1624, x = 812 still counts as inside
    // and 813 does not.
    return Math.abs(this.node.x) > width / 2 || Math.abs(this.node.y) > height / 2;
  }

  private drag({ delta }: Touch) {
    this.node.setPosition(this.node.x + delta.x, this.node.y + delta.y);
  }

  private keep() {
    const { x, y } = this.node;
    LocalStorageMgr.setItem(storageKey(), { x, y, z: 0 });
  }
}

/** Each player of a device has his own. */
const storageKey = () => `${StorageKeys.User.card_record_position}${kl.DATACENTER.USER_DATA.userID}`;
