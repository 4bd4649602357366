/*
 * Shows the final result of a match and what follows from it. The place comes first, with a cup or
 * a wreath; award or certificate follow when the match detail is there. On confirmation the player
 * returns to the hall, or, if the match recurs and its sign-up is still open, is asked whether to
 * join the next one.
 */
import { showOutcome } from "../../common/game/outcome";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { escapeRichText, Label, type PictureName, RichText, Sprite, tween } from "../../engine";
import { EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo, MatchAwardInfo, RspGDMatchNotice } from "../../wire/messages";
import { MatchEnd } from "./MatchEnd";
import { showAward } from "./showAward";

const { Guandan, Match } = EventDefs;

/**
 * Ordered by place, the first at index 0. The length also decides who counts as a winner: places 1
 * to 3.
 */
const CUPS: readonly PictureName[] = ["match/trophy-1", "match/trophy-2", "match/trophy-3"];

/** Matches that are played again and again. */
const RECURRING: readonly number[] = [EMatchType.eInstMatch, EMatchType.eESport];

/** The match is over for everybody. */
export class IMOver extends MatchEnd {
  onClickBtnSure() {
    const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(this.notice?.matchId ?? 0);
    // A match that is unknown, doesn't recur or has closed its sign-up is left without a question.
    if (!match || !isOpenAgain(match)) return this.leave();
    // Declining and closing the question both lead to the hall.
    const leave = () => this.leave();
    return kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: "是否继续前往参加下一轮比赛？",
      leftBtnText: CommonDialogBtnText.no_go,
      leftCallback: leave,
      rightBtnText: CommonDialogBtnText.join,
      rightCallback: () => this.joinAgain(match),
      closeCallback: leave,
    });
  }

  protected showPlace({ param1, param2 }: RspGDMatchNotice) {
    // `param1` decides on cup or wreath, while the number written on them is `param2`.
    const hasWon = param1 <= CUPS.length;
    // Both labels are filled, as only one of their parents is visible afterwards.
    for (const path of ["cup/lbCurRank", "wreath/lbCurRank"]) {
      this.part(`body/outcome/${path}`, Label).text = `第${param2}名`;
    }
    showOutcome(this.node, hasWon, hasWon ? "match/title-win" : "match/title-lose");
    this.at("body/outcome/wreath").active = !hasWon;
    const cup = this.at("body/outcome/cup");
    cup.active = hasWon;
    if (!hasWon) return;
    this.part("body/outcome/cup/icon_rank", Sprite).picture = CUPS[param1 - 1];
    // Starts at 0.6 so that the cup springs up to full size in 0.26 seconds.
    cup.scale = 0.6;
    tween(cup).to(0.26, { scale: 1 }, { ease: "backOut" }).start();
  }

  protected showEnd(place: number, award: MatchAwardInfo | undefined, match: GDZVMatchInfo) {
    showAward(this.at("body/outcome/ndAward"), award);
    const certificate = this.at("body/outcome/award_selfbuild");
    // The certificate stands in for an award in self-built matches. `award` is also undefined when
    // the notice grants none, whatever the match offers.
    certificate.active = !award && match.matchType === EMatchType.eSelfBuild;
    const text = this.part("body/outcome/award_selfbuild/rt_award", RichText);
    text.text = certificateText(match.matchName, place);
  }

  private leave() {
    this.node.destroy();
    EventMgr.emit(Match.close_over_ui);
    EventMgr.emit(Guandan.exit_go_hall_scene);
  }

  /** Until the sign-up stands there, this screen hides the table. */
  private async joinAgain(matchInfo: GDZVMatchInfo) {
    await kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo });
    this.node.destroy();
    EventMgr.emit(Match.close_over_ui);
    // Clears the table without the move to the hall that `leave` asks for, as the sign-up is
    // already open.
    EventMgr.emit(Guandan.clear_game_scene, true);
  }
}

/**
 * Sign-up must end later than now; at the very moment of its end it counts as closed.
 */
const isOpenAgain = ({ matchType, signEndTime }: GDZVMatchInfo) =>
  RECURRING.includes(matchType) && signEndTime > kl.DATACENTER.COMMON_DATA.nowTime;

/**
 * The match name is typed by a player, so it is escaped; otherwise tags in it would be read as
 * markup.
 */
function certificateText(matchName: string, place: number) {
  const said = (text: string) => `<color=#9d691c>${text}</color>`;
  const filledIn = (text: string) => `<u><color=#000000>${text}</color></u>`;
  return [
    said("祝贺你在"),
    filledIn(escapeRichText(matchName)),
    said("比赛中荣获第"),
    filledIn(`${place}`),
    said("名，特发此证，以资奖励。"),
  ].join("");
}
