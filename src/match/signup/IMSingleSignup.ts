/*
 * Fills the sign-up screen of a match that players enter alone. `updateUI` starts the lobby with
 * the match, shows the player himself and opens the paged list of the others.
 */
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import type { GDZVMatchInfo, InstMatchPlayer } from "../../wire/messages";
import { IMTopMenu } from "../IMTopMenu";
import { MatchPlayer } from "../MatchPlayer";
import { SignupLobby } from "./SignupLobby";

const PAGE = 10;

/** Signs a player up for a prize match, or for one that another player has built. */
export class IMSingleSignup extends SignupLobby {
  updateUI(match: GDZVMatchInfo) {
    this.begin(match);
    this.part("body/my_player", MatchPlayer).showMe();
    // Set before `open`, so that the first page finds its way of drawing rows in place.
    this.signed.list.rows.fill = (row, player) =>
      row.get(MatchPlayer)!.show(player as InstMatchPlayer, this.matchInfo!);
    this.signed.open({
      matchId: this.matchId,
      ask: (startNo) => kl.NET.GUANDAN_MATCH_PROXY.signUserList(this.matchId, startNo, PAGE),
      answer: EventDefs.Match.sign_player_list,
      read: ({ signPlayer }) => signPlayer,
      playersEach: 1,
    });
  }

  /** The list tells the number. */
  protected override refreshSignPlayer() {}

  /**
   * The lobby calls this from `onSecond` too, so the quit button follows `isSigned` without a tap.
   */
  protected override refreshSignStatus() {
    super.refreshSignStatus();
    this.part("im_topmenu", IMTopMenu).showBtnQuitSignUp(this.isSigned);
  }
}
