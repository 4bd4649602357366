/*
 * Keeps one draft match in `wish` and redraws the form from it. The wheel dialogs get the draft
 * when they open and send back partial changes as events, while radio buttons come in through
 * `onClickChoice`; both end in `change`, which merges them into a new draft. Name and password are
 * read from their boxes only when the player presses create. Then the draft is checked, sent, and
 * the form waits for the match that answers to it before it opens the sign-up.
 */
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { formatDate } from "../../core/utils/dates";
import { fitLayout } from "../../core/utils/screen";
import { EditBox, Label, Toggle } from "../../engine";
import { EMatchType, faultOfMatch, type MatchWish } from "../../wire/matches";
import { readable } from "../../wire/names";
import { dateText, newWish, restOf, roundText, timeText } from "./wish";

const { Hall } = PrefabConf;
const { Match } = EventDefs;

/** What radio buttons decide. */
const CHOICES = ["matchMode", "signType", "maxPlayer", "individual", "tributeLimit"] as const;
export type Choice = (typeof CHOICES)[number];

/** The bar takes the rest, and a little air. */
const BELOW_BAR = 622;

/** The form in which a player builds a match for his friends, or for whom he tells the password. */
export class IMCreateMatch extends PopComponent {
  private wish = newWish(kl.DATACENTER.COMMON_DATA.nowTime);

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
    this.show();
    // `show` leaves the time out, so it is written here, as "00:30"; once a time or date is
    // chosen, `change` writes it as "01时30分".
    this.write("lb_time", formatDate(this.wish.beginTime, "HH:mm"));
    // Each toggle's node is named after its value, so a default size of 16 would tick
    // `body/maxPlayer/16`. Every default in `newWish` needs such a node.
    for (const choice of CHOICES) this.part(`body/${choice}/${this.wish[choice]}`, Toggle).checked = true;
  }

  override onEnable() {
    const change = (change: Partial<MatchWish>) => this.change(change);
    listen(this, {
      [Match.sb_begin_date_selected]: change,
      [Match.sb_begin_time_selected]: change,
      [Match.sb_round_num_selected]: change,
      [Match.sb_play_num_selected]: change,
      [Match.sb_round_rest_selected]: change,
    });
  }

  onClickBtnClose() {
    this.node.destroy();
  }

  onClickSelectDate() {
    kl.POPLAYER_MGR?.open(Hall.im_select_date, this.wish);
  }

  onClickSelectTime() {
    kl.POPLAYER_MGR?.open(Hall.im_select_time, this.wish);
  }

  onClickSelectRound() {
    kl.POPLAYER_MGR?.open(Hall.im_select_round, this.wish);
  }

  onClickSelectRest() {
    kl.POPLAYER_MGR?.open(Hall.im_select_rest, this.wish);
  }

  /** "maxPlayer 16" */
  onClickChoice(data: string) {
    const [choice, value] = data.split(" ");
    // "maxPlayer 16" becomes { maxPlayer: 16 }. The cast checks nothing, so the button's data must
    // name one of the choices.
    this.change({ [choice as Choice]: Number(value) });
  }

  onClickCreateMatch() {
    this.change({ matchName: readable(this.textOf("editMatchName")), pwd: this.textOf("editPassword") });
    const fault = faultOfMatch(this.wish, kl.DATACENTER.COMMON_DATA.nowTime);
    return fault ? kl.POPLAYER_MGR?.showToast(fault) : this.create();
  }

  /** The new match comes back with its number, and its builder is the first to sign up. */
  private async create() {
    // Held for the comparison below: `change` replaces `this.wish` and never alters it, so later
    // choices don't touch what was sent.
    const { wish } = this;
    const { answer } = await ask({
      send: () => kl.NET.GUANDAN_MATCH_PROXY.createMatchReq(wish),
      answer: Match.match_detail,
      // Details of other matches arrive under the same event, so the answer must be self-built,
      // the player's own, and equal in name and password.
      fits: ({ matchInfo }) =>
        matchInfo?.matchType === EMatchType.eSelfBuild &&
        kl.DATACENTER.USER_DATA.isMyUserId(matchInfo.creator) &&
        matchInfo.matchName === wish.matchName &&
        matchInfo.matchPwd === wish.pwd,
      text: "创建房间中，请稍后……",
    });
    const matchInfo = answer?.[0].matchInfo;
    // Without an answer, or if the sign-up doesn't report success, the form stays open with its
    // draft.
    if (matchInfo && (await kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo }))) this.node.destroy();
  }

  private change(change: Partial<MatchWish>) {
    this.wish = { ...this.wish, ...change };
    this.show();
    if (change.beginTime) this.write("lb_time", timeText(this.wish));
  }

  private show() {
    const { wish } = this;
    // With no rest set, `after` is 0 and both labels go blank, although `minutes` still holds a
    // default.
    const { after, minutes } = restOf(wish);
    this.write("lb_date", dateText(wish));
    this.write("lb_round", roundText(wish));
    this.write("lb_rest_round", after ? `${after}` : "");
    this.write("lb_rest", after ? `${minutes}` : "");
  }

  private write(name: string, text: string) {
    this.part(`body/${name}/txt`, Label).text = text;
  }

  private textOf(name: string) {
    return this.part(`body/${name}`, EditBox).text;
  }

  private fit() {
    fitLayout(this.at("body"), BELOW_BAR);
  }
}
