/*
 * Fills a poster with one match: its name, start, picture and button. For a timed match it also
 * runs a countdown that calls onBegin at the start, through which MatchRows asks for the list
 * again.
 */
import { countDown } from "../../core/countDown";
import { dressAs } from "../../core/kit";
import { formatDate } from "../../core/utils/dates";
import { Label, Sprite } from "../../engine";
import { EMatchBeginType } from "../../wire/matches";
import type { GDZVMatchInfo } from "../../wire/messages";
import { rests } from "./cellState";
import { MatchCell, WAY_BUTTONS } from "./MatchCell";
import { showPicture } from "./showPicture";

const BUTTONS = { ...WAY_BUTTONS, join: { kind: "secondary", text: "报名" } } as const;

/** The poster of a match that everybody should see. */
export class IMZoneIcon extends MatchCell {
  private stopClock = () => {};

  updateIcon(match: GDZVMatchInfo) {
    // A cell is filled again and again, and a clock left over from the last match would report a
    // start that isn't this one's.
    this.stopClock();
    this.matchInfo = match;
    const { beginTime, beginType, matchName, maxPlayerCount } = match;
    const isTimed = beginType === EMatchBeginType.eSpecifyTime;
    this.part("lb_match_name", Label).text = matchName;
    this.part("lb_desc", Label).text = isTimed
      ? formatDate(beginTime, "MM月dd日 HH: mm开始")
      : `满${maxPlayerCount}人开始`;
    showPicture(this.part("icon", Sprite), match, "large");
    // A break goes before a sign-up, since a player in a break has signed up too and needs the way
    // back.
    const { kind, text } = BUTTONS[rests(match) ? "return" : match.mySign ? "signed" : "join"];
    dressAs(this.at("btn_signup"), kind);
    this.part("btn_signup/txt", Label).text = text;
    if (isTimed && !rests(match)) {
      this.stopClock = countDown(this, beginTime, (left) => {
        if (left === 0) this.onBegin();
      });
    }
  }
}
