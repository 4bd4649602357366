import { Button, Component, logError, type Node, Rows } from "../../engine";

/** A part of a list as the server sends it. */
export interface Page<Item> {
  items: readonly Item[];
  /** Whether nothing follows. */
  isLast: boolean;
}

/** Asks for what follows the first `count` entries. Without an answer it ends with nothing. */
export type LoadPage<Item> = (count: number) => Promise<Page<Item> | undefined>;

type State = "loading" | "failed" | "more" | "complete";

/** Shorter waits show no spinner. */
const MOMENT_SECONDS = 0.4;

/**
 * A list that asks for its next page before its end comes into sight, and says when it waits, when there is nothing,
 * and when nothing has come.
 */
export class PagedList<Item = unknown> extends Component {
  private load: LoadPage<Item> | undefined;
  private state: State = "complete";
  /** Answers to earlier questions come too late. */
  private question = 0;
  private asked = 0;
  private isStale = false;

  private foot!: Node;

  override onLoad() {
    this.foot = this.at("foot");
    for (const button of this.node.inChildren(Button)) {
      if (button.node.name === "btn_retry") button.onClick(() => this.ask(this.asked), this);
    }
  }

  override update() {
    const { items, below, scroll } = this.rows;
    if (this.isStale && this.state !== "loading" && this.isNearTop) this.reload();
    else if (this.state === "more" && below < scroll.view.height) this.ask(items.length);
  }

  get rows() {
    return this.part("rows", Rows<Item>);
  }

  /** Begins at the top with the first page. */
  open(load: LoadPage<Item>) {
    this.load = load;
    this.rows.items = [];
    this.rows.scroll.scrollToTop();
    this.say();
    this.ask(0);
  }

  /** Begins anew with the first page; until that is there the old entries stay. */
  reload() {
    this.isStale = false;
    if (this.load) this.ask(0);
  }

  /** Begins anew as soon as the player is near the top; what he reads further down stays. */
  readonly refresh = () => {
    this.isStale = true;
  };

  /** Shows entries that are all known. */
  show(items: readonly Item[]) {
    this.question++;
    this.load = undefined;
    this.rows.items = items;
    this.become("complete");
  }

  private get isNearTop() {
    const { offset, view } = this.rows.scroll;
    return offset.y < view.height / 2;
  }

  private async ask(count: number) {
    const question = ++this.question;
    this.asked = count;
    this.become("loading");
    const page = await this.load?.(count).catch((error) => void logError(`list "${this.node.name}"`, error));
    if (question !== this.question || !this.isValid) return;
    if (!page) return this.become("failed");
    const { items, isLast } = page;
    // The player has scrolled on meanwhile, to where such a list would end.
    if (count === 0 && !isLast && items.length < this.rows.items.length && !this.isNearTop) {
      this.refresh();
      return this.become("more");
    }
    this.rows.items = count === 0 ? items : [...this.rows.items, ...items];
    this.become(isLast || items.length === 0 ? "complete" : "more");
  }

  private become(state: State) {
    this.state = state;
    const { foot, rows } = this;
    const isEmpty = rows.items.length === 0;
    if (state === "loading" && this.asked === 0) {
      // What the last answer has left stays until the next one.
      if (isEmpty) this.scheduleOnce(this.sayLoading, MOMENT_SECONDS);
      return;
    }
    this.say(isEmpty ? state : undefined);
    rows.foot = isEmpty || state === "complete" ? undefined : foot;
    foot.child("loading")!.active = state === "loading";
    foot.child("btn_retry")!.active = state === "failed";
  }

  private readonly sayLoading = () => {
    const isOpen = this.state === "loading" && this.rows.items.length === 0;
    if (isOpen && !this.at("empty").active) this.say("loading");
  };

  /** In the place of entries. */
  private say(state?: State) {
    this.at("empty").active = state === "complete";
    for (const name of ["failed", "loading"] as const) this.at(name).active = state === name;
  }
}
