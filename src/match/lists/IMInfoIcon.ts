/*
 * Fills a row of a match list from a match's data and keeps its way in up to date. `updateIcon`
 * sets each part anew, so a row can be handed another match. The start cell reports back through
 * `onBegin` when its clock runs out, and a match built by a player then closes its way in at once.
 * What the button says and whether it can be pressed follow from `wayOf` and the moment together.
 */
import { dressAs, edition, showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Button, Label, Sprite } from "../../engine";
import { EMatchMode, EMatchSignType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { feeOf } from "../entryFee";
import { openRanking } from "../openRanking";
import { CellStart } from "./CellStart";
import { entrantsOf, isBuilt, isFinished, type When, wayOf, whenOf } from "./cellState";
import { MatchCell, WAY_BUTTONS } from "./MatchCell";
import { showPicture } from "./showPicture";

const NAME = { fontSize: 32, isBold: true };
const AWARD = { fontSize: 27, maskLength: 8, isBold: true };

/** Letters of a match that is over. */
const PALE = "#8F8275";
const FADED = 160;

/** One match in a list: what it is, what its winner gets, when it begins, and the way in. */
export class IMInfoIcon extends MatchCell {
  /**
   * Hooked up on load, before a clock of the cell can run out.
   */
  override onLoad() {
    this.part("start", CellStart).onBegin = () => this.begin();
  }

  /**
   * Each flag is set both ways, so nothing of the previous match stays visible. The moment is
   * judged by the `nowTime` of the shared data, not by the device's clock.
   */
  updateIcon(match: GDZVMatchInfo) {
    this.matchInfo = match;
    const isOwn = isBuilt(match);
    this.at("self_node").active = isOwn;
    this.at("inst_node").active = !isOwn;
    this.at("flag_mymatch").active = kl.DATACENTER.USER_DATA.isMyUserId(match.creator);
    showPicture(this.part("icon", Sprite), match, "small");
    this.showName(match);
    if (isOwn) this.showRules(match);
    else this.showAward(match);
    this.showStart(match, whenOf(match, kl.DATACENTER.COMMON_DATA.nowTime));
  }

  onClickTeamTop() {
    if (this.matchInfo) openRanking(this.matchInfo);
  }

  private showName(match: GDZVMatchInfo) {
    const { ink } = edition().palette;
    const hexColor = isFinished(match) ? PALE : ink;
    const maskLength = isBuilt(match) ? 15 : 10;
    this.scroll("lbMatchName", { ...NAME, content: match.matchName, maskLength, hexColor });
  }

  private showAward({ maxPlayerCount, awardName }: GDZVMatchInfo) {
    const { alert } = edition().palette;
    this.say("inst_node/txtDescSignup", `${maxPlayerCount}人`);
    this.scroll("inst_node/lbPrize", { ...AWARD, content: awardName, hexColor: alert });
  }

  /**
   * Opacity goes back to 255 for a match that still runs, or a reused row would stay pale. Any
   * mode but points reads as 淘汰, and any sign-up but a team's as 个人赛; points with teams gives
   * "积分组队赛".
   */
  private showRules(match: GDZVMatchInfo) {
    const mode = match.matchMode === EMatchMode.ePoints ? "积分" : "淘汰";
    const team = match.signType === EMatchSignType.eTeam ? "组队赛" : "个人赛";
    this.at("self_node").opacity = isFinished(match) ? FADED : 255;
    this.say("self_node/lb_matchid", `ID ${match.matchId}`);
    this.say("self_node/lb_matchdesc", mode + team);
    this.say("self_node/lb_maxplayer", `${entrantsOf(match)}/${match.maxPlayerCount}人`);
  }

  /**
   * `when` is passed in instead of worked out here, so that `begin` can force "started".
   */
  private showStart(match: GDZVMatchInfo, when: When) {
    this.part("start", CellStart).show(match, when);
    const way = wayOf(match, when);
    const isOpen = when !== "started";
    // A fee matters just to someone who can still join; otherwise it is undefined, and both badge
    // and ticket icon go. A video counts as free for the badge. A positive `ticketId` other than
    // the video's gives the ticket icon and no badge.
    const fee = way === "join" && isOpen ? feeOf(match) : undefined;
    this.node.get(Button)!.interactable = isOpen;
    this.at("btn_teamtop").active = way === "ranking";
    this.at("btn_signup").active = way !== "ranking";
    this.at("lb_free").active = fee === "free" || fee === "video";
    showIcon(this.at("btn_signup"), fee === "tickets");
    if (way !== "ranking") this.dress(WAY_BUTTONS[way], isOpen);
  }

  /**
   * The button is dressed while it is enabled and gets its real state afterwards, so that
   * disabling works on the new look.
   */
  private dress({ kind, text }: (typeof WAY_BUTTONS)[keyof typeof WAY_BUTTONS], isOpen: boolean) {
    const button = this.part("btn_signup", Button);
    button.interactable = true;
    dressAs(button.node, kind);
    button.interactable = isOpen;
    this.say("btn_signup/txt", text);
  }

  /** The server has yet to tell that a match of players runs. */
  private begin() {
    // Other matches keep their look here; `onBegin` is called for both kinds.
    if (this.matchInfo && isBuilt(this.matchInfo)) this.showStart(this.matchInfo, "started");
    this.onBegin();
  }

  private say(part: string, text: string) {
    this.part(part, Label).text = text;
  }

  private scroll(part: string, options: Parameters<HorizontalScrollLabel["updateContent"]>[0]) {
    this.part(part, HorizontalScrollLabel).updateContent(options);
  }
}
