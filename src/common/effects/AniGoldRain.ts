import { kl } from "../../core/kl";
import { PopComponent } from "../../core/popups/PopComponent";
import { adaptNode } from "../../core/utils/screen";
import { type Point, tween } from "../../engine";
import { leaveToRain } from "../../net/items/firstGift";

/** Where the coins fly to unless they are told, counted from the middle of the screen. */
const TARGET: Point = { x: 500, y: 300 };
const RADIUS = 50;
const SCATTER = 80;

/** Pays a new player his first gold: with each coin that arrives the amount shown grows. */
export class AniGoldRain extends PopComponent {
  playAniGold(counter = TARGET) {
    const { registerGold } = kl.DATACENTER.USER_DATA;
    const count = 20 + Math.floor(5 * Math.random());
    const share = Math.floor(registerGold / count);
    let arrived = 0;
    const onArrival = () => {
      arrived++;
      if (arrived === count) this.node.destroy();
      else leaveToRain(registerGold - arrived * share);
    };
    kl.AUDIO_MGR.playOverGoldSound();
    for (let coin = 0; coin < count; coin++) this.throwCoin((2 * Math.PI * coin) / count, counter, onArrival);
  }

  /** First the coins burst apart, then each flies off when it likes. */
  private throwCoin(direction: number, { x, y }: Point, onArrival: () => void) {
    const start = this.at("nd_start");
    const coin = this.node.addChild(this.template("gold"));
    const scattered = {
      x: start.x + RADIUS * Math.sin(direction) + SCATTER * Math.random(),
      y: start.y + RADIUS * Math.cos(direction) + SCATTER * Math.random(),
    };
    adaptNode(coin);
    coin.setPosition(start.x, start.y);
    tween(coin)
      .to(0.01, scattered)
      .delay(0.8 * Math.random())
      .to(0.8, { x, y }, { ease: "quadOut" })
      .call(() => {
        coin.destroy();
        onArrival();
      })
      .start();
  }

  /** Also when the rain is cut short. */
  override onDestroy() {
    leaveToRain(0);
  }
}
