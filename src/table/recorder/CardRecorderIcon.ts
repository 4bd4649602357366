import { remainingTime } from "../../common/remainingTime";
import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { Button, Component, Label } from "../../engine";
import { remainingMs } from "../../net/records/heldItems";
import { EUseMagicReq } from "../../wire/items";
import { startRecorder } from "./startRecorder";

const NONE_LEFT = "暂无记牌器，可在大厅“每日必领”获得！";

/** Where the icon stands: over the time that is left, or alone. */
const OVER_TIME_Y = 19;
const ALONE_Y = 0;

/** Opens the card recorder, once the player has used one in this deal. */
export class CardRecorderIcon extends Component {
  private stopClock?: () => void;

  override onEnable() {
    listen(this, { [EventDefs.Magic.user_magic_info_list]: () => this.onItems() });
  }

  /** Shows how long the player's recorder still works, or how many he has. Between deals there is nothing to record. */
  initIcon() {
    const { COMMON_DATA, GAME_DATA, USER_DATA } = kl.DATACENTER;
    const remaining = remainingMs(USER_DATA.getDurationCardRecorder());
    const lasts = remaining > 0;
    this.stopClock?.();
    this.part("icon", Button).interactable = !!GAME_DATA.startData;
    this.at("icon").y = lasts ? OVER_TIME_Y : ALONE_Y;
    this.at("timer").active = lasts;
    this.at("icon/reddot").active = !lasts;
    if (lasts)
      this.stopClock = countDown(this, COMMON_DATA.nowTime + remaining, (left) => this.showTime(left));
    else this.showCount(USER_DATA.getTimesCardRecorderCount());
  }

  onClickIcon() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const { startData: start } = GAME_DATA;
    if (start?.useCardRecorder) {
      EventMgr.emit(EventDefs.Guandan.event_card_recoder, { event: 3 });
      return;
    }
    const recorder = USER_DATA.getLastTimesCardRecorder();
    if (!recorder) kl.POPLAYER_MGR?.showToast(NONE_LEFT);
    else if (start) {
      GAME_DATA.cardRecodMagicInfo = recorder;
      kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eUse, recorder.userMagicID, 1, `${start.gamePlayID}`);
    }
  }

  /** Who has loaded the page anew hears of his items when his cards lie there already. */
  private onItems() {
    const { GAME_DATA, USER_DATA } = kl.DATACENTER;
    const isIdle = GAME_DATA.startData?.useCardRecorder === false;
    if (isIdle && remainingMs(USER_DATA.getDurationCardRecorder()) > 0) startRecorder();
    else this.initIcon();
  }

  private showTime(left: number) {
    if (left === 0) this.initIcon();
    else this.part("timer/lbTimer", Label).text = `${remainingTime(left)}过期`;
  }

  private showCount(count: number) {
    const label = this.part("icon/reddot/lb_cnt", Label);
    label.text = count > 99 ? "99+" : `${count}`;
    label.fontSize = count < 10 ? 20 : count < 100 ? 18 : 14;
  }
}
