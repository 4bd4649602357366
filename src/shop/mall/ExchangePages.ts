/*
 * Turns through a row of pictures with dots and arrows. `show` rebuilds pages and dots, and every
 * turn, by arrow or after a swipe, ends in `turnTo`, which updates arrows, dots and scroll
 * position and then loads that page's picture. `page` holds where the row is or is heading.
 */
import { edition } from "../../core/kit";
import { NetAddress } from "../../core/NetAddress";
import { Component, Label, type Node, ScrollView, Sprite } from "../../engine";

const TURN_SECONDS = 0.24;

/** Pictures of something, one beside the other. Fingers and arrows turn to the next one, which is fetched then. */
export class ExchangePages extends Component {
  private names: readonly string[] = [];
  private pages: readonly Node[] = [];
  private dots: readonly Node[] = [];
  private page = 0;

  override onLoad() {
    this.list.on("end", this.settle, this);
  }

  /**
   * May be called again: the old pages and dots are removed first, and the row starts at its first
   * picture.
   */
  show(names: readonly string[]) {
    const { content } = this.list;
    content.removeAllChildren();
    this.at("dots").removeAllChildren();
    this.names = names;
    this.pages = names.map(() => content.addChild(this.template("page")));
    this.dots = names.map(() => this.at("dots").addChild(this.template("dot")));
    this.at("dots").active = names.length > 1;
    this.turnTo(0);
  }

  onClickBack() {
    this.turnTo(this.page - 1, TURN_SECONDS);
  }

  onClickNext() {
    this.turnTo(this.page + 1, TURN_SECONDS);
  }

  private get list() {
    return this.part("list", ScrollView);
  }

  private turnTo(page: number, seconds = 0) {
    this.page = page;
    this.at("btn_back").active = page > 0;
    this.at("btn_next").active = page < this.pages.length - 1;
    const { cinnabar, paper } = edition().palette;
    for (const [index, dot] of this.dots.entries()) {
      dot.get(Label)!.color = index === page ? cinnabar.base : paper.shade;
    }
    // The target is a fraction of the whole way: page 1 of 3 is 0.5. For a single page `Math.max`
    // keeps this from being 0 / 0.
    this.list.scrollTo({ x: page / Math.max(1, this.pages.length - 1) }, seconds);
    this.load(page);
  }

  /** What rests between two pictures turns to the nearer one. */
  private settle() {
    const { offset, view } = this.list;
    const place = offset.x / view.width;
    // An offset of 1.4 views goes back to page 1, one of 1.6 on to page 2; the clamp covers pulls
    // beyond either end.
    const page = Math.min(Math.max(0, Math.round(place)), this.pages.length - 1);
    // Within a hundredth of a view the page counts as reached, so a finished turn doesn't start
    // another.
    if (page !== this.page || Math.abs(place - page) > 0.01) this.turnTo(page, TURN_SECONDS);
  }

  private async load(index: number) {
    const page = this.pages[index]!;
    const picture = page.child("picture")!.get(Sprite)!;
    await picture.setRemote(NetAddress.instance.storeMagicIconUrl(this.names[index]!));
    // `show` may have removed the page, or the screen may have closed, while the picture was
    // loading.
    if (page.isValid) page.child("loading")!.active = false;
  }
}
