/*
 * Switches the parts along the upper edge of the table by the state of the deal. `gameStart`
 * decides which buttons show, room and match news corrects that later, and `clear` and
 * `onGameOver` close the panel again. The panel takes its numbers from `startData` when it opens
 * and at each notice while it is open. Everything about the deal is read from the shared
 * `GAME_DATA`; the nodes' active flags are the only state kept here.
 */
import type { GameStartData } from "../../cards/GameStartData";
import { TopMenu } from "../../common/game/TopMenu";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { Component, Label } from "../../engine";
import { EMatchScoreType } from "../../wire/matches";
import type { GDZVMatchInfo, RspInstMatchDetail } from "../../wire/messages";

const { Global, Guandan } = EventDefs;
const { buddyroom_review_duplicate } = PrefabConf.Guandan;
const { im_usertop } = PrefabConf.Hall;

/** Along the upper edge of the table: the menu, and what explains the multiple and the standings. */
export class GameTopUI extends Component {
  override onEnable() {
    listen(this, {
      [Guandan.notify_total_multiple]: () => {
        // A closed panel can skip the news, since `showDetails` reads the numbers afresh on
        // opening.
        if (this.details.active) this.initMultiple();
      },
      [Global.touch_blank_screen]: () => this.showDetails(false),
    });
  }

  clear() {
    this.showDetails(false);
    this.at("btn_topInfo").active = false;
    this.at("btn_tips_multiple").active = false;
  }

  showMatchingLayer() {
    this.topMenu.showMatchingLayer();
  }

  hideMatchingLayer() {
    this.topMenu.hideMatchingLayer();
  }

  gameStart({ isClassic, showScore, isInviteRoom, matchId }: GameStartData) {
    this.at("btn_tips_multiple").active = isClassic && !showScore;
    this.at("topMenu").active = !isInviteRoom;
    const { GAME_DATA } = kl.DATACENTER;
    if (matchId > 0) {
      // If the match is not known yet, the button stays off until `onInstMatchDetail` brings the
      // details.
      this.updateBtnTopInfo(GAME_DATA.getZVMatchInfo(matchId));
      // The round stands in its place.
      this.at("topMenu/txt_tip_zhiyin").active = false;
    } else {
      const { isDuplicateMatch, buddyRoomInfo } = GAME_DATA;
      // `!== 0` also lets a room pass whose rules have not come yet; `onBuddyRoomInfo` hides the
      // button if they turn out to say 0.
      this.at("btn_topInfo").active = isDuplicateMatch && buddyRoomInfo?.roomRule?.scoreShow !== 0;
    }
  }

  /** A friends' room has a menu of its own, and may keep its scores for the end. */
  onBuddyRoomInfo() {
    this.at("topMenu").active = false;
    // This can only hide the button. Showing it is left to `gameStart`, which also knows whether
    // the room is a duplicate one.
    if (kl.DATACENTER.GAME_DATA.buddyRoomInfo?.roomRule?.scoreShow === 0)
      this.at("btn_topInfo").active = false;
  }

  onInstMatchDetail({ matchInfo }: RspInstMatchDetail) {
    this.updateBtnTopInfo(matchInfo);
  }

  /** Only who plays for a place in the list looks into it. */
  updateBtnTopInfo(match: GDZVMatchInfo | undefined) {
    // A missing match fails the comparison too, and so hides the button.
    this.at("btn_topInfo").active = match?.scoreType === EMatchScoreType.eRoundScore;
  }

  onGameOver() {
    this.showDetails(false);
    this.topMenu.onGameOver();
  }

  onClickUserTopInfo() {
    const { startData, isDuplicateMatch } = kl.DATACENTER.GAME_DATA;
    // A match goes before a duplicate room. With neither, the click does nothing.
    if (startData && startData.matchId > 0) {
      const { matchPlayInfo, instMatchID: instMatchId, matchId } = startData;
      kl.POPLAYER_MGR?.open(im_usertop, { matchType: matchPlayInfo?.matchType, instMatchId, matchId });
    } else if (isDuplicateMatch) kl.POPLAYER_MGR?.open(buddyroom_review_duplicate);
  }

  onClickMultipleDetail() {
    this.showDetails(!this.details.active);
  }

  private get topMenu() {
    return this.part("topMenu", TopMenu);
  }
  private get details() {
    return this.at("txt_tip_multiple");
  }

  private showDetails(on: boolean) {
    this.details.active = on;
    if (on) this.initMultiple();
  }

  private initMultiple() {
    // The defaults cover a missing deal, which shows 1 and 1; a 0 inside a deal would be shown as
    // 0.
    const { doubleMultiple = 1, bombMultiple = 1 } = kl.DATACENTER.GAME_DATA.startData ?? {};
    this.part("txt_tip_multiple/title_double/lb_num", Label).text = `${doubleMultiple}`;
    this.part("txt_tip_multiple/title_bomb/lb_num", Label).text = `${bombMultiple}`;
  }
}
