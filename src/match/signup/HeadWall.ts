import { PlayerHead } from "../../common/players/PlayerHead";
import { Component, ScrollView, tween } from "../../engine";

/** No more are shown, however many sign up. */
const MOST_HEADS = 30;
/** Faceless ones stand in for players until there are so many. */
const LEAST_HEADS = 13;
const FACELESS = -1;

const STEP_SECONDS = 0.6;

/** Heads that grow in number with the players that sign up, one after another and the newest first. */
export class HeadWall extends Component {
  private wanted = 0;
  private shown = 0;

  override onLoad() {
    for (let i = 0; i < LEAST_HEADS; i++) this.add(FACELESS);
    this.schedule(this.step, STEP_SECONDS);
  }

  show(count: number) {
    this.wanted = Math.min(count, MOST_HEADS);
  }

  private readonly step = () => {
    if (this.shown < this.wanted) this.welcome();
    while (this.shown > this.wanted) this.dismiss();
  };

  private welcome() {
    this.shown++;
    const head = this.add(Math.floor(Math.random() * PlayerHead.Icon_Size), 0);
    if (this.heads.length > Math.max(LEAST_HEADS, this.shown)) this.heads.at(-1)!.destroy();
    head.opacity = 0;
    tween(head).to(0.1, { opacity: 255, scale: 1.4 }).to(0.1, { scale: 1 }).start();
  }

  private dismiss() {
    this.shown--;
    this.heads[0]!.destroy();
    if (this.heads.length < LEAST_HEADS) this.add(FACELESS);
  }

  private get heads() {
    return this.part("", ScrollView).content.children;
  }

  private add(picture: number, place = this.heads.length) {
    const node = this.part("", ScrollView).content.addChild(this.template("head"), place);
    const head = node.get(PlayerHead)!;
    head.updateHeadIcon({ isCircle: true });
    head.setRandomIcon(picture);
    return node;
  }
}
