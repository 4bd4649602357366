/*
 * Shows how a watched or recorded deal has ended, and turns the same panel into the final result
 * once the room has played out. updateUI comes first: it keeps the deal, which later events need
 * to find each player's row. After that a dismissal either rewrites the rows with the room's
 * totals or closes the panel, and a new deal, a continued game or a call back to the player's own
 * match closes it too.
 */
import { EPlayerPos } from "../../cards/GameEnums";
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { comeIn, peekThrough } from "../../common/game/outcome";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { changeLevelToString } from "../../core/utils/numbers";
import { Label } from "../../engine";
import { ECardNumber } from "../../rules";
import type { RspGDBuddyRoomDismissInfo } from "../../wire/messages";
import { EDismissType, ERoomPlayerActionType, ERoomResult, ROBOT } from "../../wire/rooms";
import { WatchResultPlayer } from "./WatchResultPlayer";
import { isCalledBack } from "./WatchUI.leaving";

const { Invite, Match, RePlay } = EventDefs;
const { eContinueGame, eKickPlayer, eLeaveRoom } = ERoomPlayerActionType;

/** The players' lines, by their positions. */
const ROWS: Readonly<Record<number, string>> = {
  [EPlayerPos.eSelfPlayer]: "nd_13/player1",
  [EPlayerPos.eRightPlayer]: "nd_24/player2",
  [EPlayerPos.eFacePlayer]: "nd_13/player3",
  [EPlayerPos.eLeftPlayer]: "nd_24/player4",
};

/**
 * The start tells who sits where and at which level, the over who won and by how much.
 */
export interface WatchedEnd {
  /** Seen from the same seat as the table. */
  start: GameStartData;
  over: GameOverData;
}

/** How a deal of others has ended. When their room has played all its deals it shows how these did. */
export class WatchResult extends PopComponent {
  /**
   * Undefined until updateUI, and until then a dismissal or a match notice does nothing.
   */
  private deal: GameStartData | undefined;

  override onLoad() {
    peekThrough(this.node);
    comeIn(this.at("body/teams/nd_13"), -1);
    comeIn(this.at("body/teams/nd_24"), 1);
  }

  override onEnable() {
    listen(this, {
      [RePlay.game_start]: () => this.onClickBtnBack(),
      [Invite.watch_room_player]: ({ action, seatNo }) => {
        if (action === eContinueGame) this.onClickBtnBack();
        // Somebody without a seat has seatNo 0, and his leaving isn't told.
        if (seatNo > 0 && (action === eLeaveRoom || action === eKickPlayer)) {
          kl.POPLAYER_MGR?.showToast("房间已有人离开！");
        }
      },
      [Invite.room_dismissInfo]: (end) => this.onBuddyDismissInfo(end),
      [Match.notice]: (notice) => {
        if (this.deal?.isWatch && isCalledBack(this.deal, notice)) this.onClickBtnBack();
      },
    });
  }

  updateUI({ start, over }: WatchedEnd) {
    this.deal = start;
    this.write("img_title/txt", "本局战绩");
    this.showLevels(start, over);
    // Only a live deal looks at the room. For a recorded one the `||` gives an empty object, so
    // roomPlayers is empty and nobody counts as a robot.
    const { roomPlayers = [] } = (start.isWatch && kl.DATACENTER.GAME_DATA.buddyRoomInfo) || {};
    for (const { userId, result } of over.guandanOverMsg.players) {
      const user = start.getUserDataByUserId(userId);
      // A player whom the start data doesn't know has no position and so no row.
      if (!user) continue;
      const isRobot = roomPlayers.some((guest) => guest.userId === userId && guest.userType === ROBOT);
      this.row(user.playerPos).gameOver(user, start.watchedNameOf(user), result?.ranking ?? 0, isRobot);
    }
    // Nobody is waited for after a recorded deal, or after one that ends the round.
    this.at("body/tip").active = !start.isReplay && !start.endsRound;
  }

  /** All that the room has agreed on is played, or no other deal follows this one. */
  onBuddyDismissInfo({ dismissType, roomPlayers }: RspGDBuddyRoomDismissInfo) {
    const { deal: start } = this;
    if (!start?.isWatch) return;
    // A room that ends in another way has no final result to show, so the panel just closes.
    if (dismissType !== EDismissType.ePlayedOut) {
      this.node.destroy();
      return;
    }
    this.write("img_title/txt", "最终战绩");
    this.at("body/tip").active = false;
    // One list for each side. Partners sit opposite each other and their positions have the same
    // parity: even goes to nd_13, odd to nd_24, as in ROWS.
    const results: number[][] = [[], []];
    for (const guest of roomPlayers) {
      const user = start.getUserDataByUserId(guest.userId);
      if (!user) continue;
      this.row(user.playerPos).onBuddyDismissInfo(guest);
      results[user.playerPos % 2]!.push(guest.result);
    }
    // Where partners change, one may have won without the other.
    for (const [i, side] of ["nd_13", "nd_24"].entries()) {
      const ofSide = results[i]!;
      // `every` is true for an empty list, so without the check of the length a side with no known
      // guest would get the flag. One win and one loss give no flag.
      const hasWon = ofSide.length > 0 && ofSide.every((result) => result === ERoomResult.eWon);
      this.at(`body/teams/${side}/flag_win`).active = hasWon;
      // The step up belongs to the last deal, not to the room's final result.
      this.at(`body/teams/${side}/lb_uplevel`).active = false;
    }
  }

  onClickBtnBack() {
    this.node.destroy();
  }

  private row(pos: EPlayerPos) {
    return this.part(`body/teams/${ROWS[pos]}`, WatchResultPlayer);
  }

  private write(path: string, text: string) {
    this.part(`body/${path}`, Label).text = text;
  }

  /** What both sides play next. */
  private showLevels(start: GameStartData, over: GameOverData) {
    const { upLevelNum: gained } = over;
    // Asked for the seat the table is seen from, which belongs to nd_13. Just one side gets the
    // gained levels, the other gets 0.
    const hasWon = over.isWin(start.myUserData.userId);
    const { roomRule } = (start.isWatch && kl.DATACENTER.GAME_DATA.buddyRoomInfo) || {};
    // With `||` a room that sets no last level, or 0, falls back to the ace.
    const highest = roomRule?.overNum || ECardNumber.eRA;
    const sides = [
      { name: "nd_13", level: start.myUserData.playLevel, up: hasWon ? gained : 0 },
      { name: "nd_24", level: start.rightUserData.playLevel, up: hasWon ? 0 : gained },
    ];
    for (const { name, level, up } of sides) {
      this.write(
        `teams/${name}/lb_level`,
        `打${changeLevelToString(Math.min(level + up, Math.max(highest, level)))}`,
      );
      this.write(`teams/${name}/lb_uplevel`, `升${up}级`);
      this.at(`body/teams/${name}/lb_uplevel`).active = up > 0;
    }
  }
}
