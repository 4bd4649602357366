/*
 * Shows the waiting room of a duplicate game: eight seats at two tables, the names of both teams,
 * and the buttons to invite and to get ready. Room data enters through `onBuddyRoomInfo`, once at
 * load from the data centre and then with each `room_info` event. It is kept in `room`, from which
 * the getters and click handlers read. The handlers don't alter `room`: what a request has changed
 * is seen when the next room info is drawn.
 */
import { askForRoom } from "../../common/game/askForRoom";
import { TopMenu } from "../../common/game/TopMenu";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { dressAs } from "../../core/kit";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopComponent } from "../../core/popups/PopComponent";
import { EDuplicateRoomFrom } from "../../core/TypeDefs";
import { tableNoOf } from "../../core/utils/seats";
import { EditBox, Label, visibleSize } from "../../engine";
import type { RspGDBuddyRoomInfo } from "../../wire/messages";
import { EInviteRoomAction, EPlayStatus } from "../../wire/rooms";
import { askRooms, getReady } from "../askRooms";
import { inviteFriends } from "../inviteFriends";
import { duplicatePlaces } from "./duplicatePlaces";
import { InviteDuplicatePlayer } from "./InviteDuplicatePlayer";
import { shortRule, TEAMS, type Team, teamNames, teamOf } from "./teams";

const { eCancelReady, eEditTeamName, eReady, eTrainModeStartGame } = EInviteRoomAction;

const BESIDE_PENCIL = -16;
const SEATS = [1, 2, 3, 4, 5, 6, 7, 8];

/** Eight friends gather at two tables. */
export class InviteDuplicateUI extends PopComponent {
  /**
   * Undefined until the first room info, so whatever reads it has to allow for that.
   */
  private room: RspGDBuddyRoomInfo | undefined;
  private from: number = EDuplicateRoomFrom.eWaiting;

  override onLoad() {
    for (const team of TEAMS) {
      this.part(`body/teams/${team}/edit`, EditBox).on("end", (name) => this.renameTeam(team, name), this);
    }
    this.part("top/topMenu", TopMenu).setBtnIsDown(true);
    this.node.on("resized", this.fit, this);
    this.fit();
    const room = kl.DATACENTER.GAME_DATA.buddyRoomInfo;
    // Events are listened to only from `onEnable` on, so what is known already is drawn here.
    if (room) this.onBuddyRoomInfo(room);
  }

  override onEnable() {
    listen(this, {
      [EventDefs.Invite.room_info]: (room) => this.onBuddyRoomInfo(room),
      // A deal is over at the other table, where nobody plays until all are ready again.
      [EventDefs.Invite.game_over_room_standingstatics]: () => this.room && askForRoom(this.room),
    });
  }

  updateUI({ from }: { from: number }) {
    this.from = from;
  }

  onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    const { roomNo, roomRule, roomPlayers, mySeatNo } = room;
    this.room = room;
    this.part("top/plaque/number/lb_no", Label).text = `${roomNo}`;
    this.part("top/plaque/lb_rule", Label).text = roomRule ? shortRule(roomRule) : "";
    for (const seatNo of SEATS) {
      // A free seat finds nobody, and `show` is still called with undefined, so a seat that has
      // been left is drawn anew.
      const player = roomPlayers.find((player) => player.seatNo === seatNo);
      this.part(`body/table${tableNoOf(seatNo)}/player_info_${seatNo}`, InviteDuplicatePlayer).show(
        room,
        player,
      );
    }
    const names = teamNames(room);
    for (const team of TEAMS) {
      // `teamOf` gives a colour for whatever number it gets, so without the first check a player
      // with seat 0 would see a pencil.
      const isOwn = mySeatNo > 0 && teamOf(mySeatNo) === team;
      this.part(`body/teams/${team}/btn_edit/txt`, Label).text = names[team];
      this.at(`body/teams/${team}/btn_edit/txt`).x = isOwn ? BESIDE_PENCIL : 0;
      this.at(`body/teams/${team}/btn_edit/icon`).active = isOwn;
    }
    // The eighth player hides the button: 8 < 8 is false.
    this.at("buttons/btn_invite").active = kl.CONFIG.USE_SHARE && roomPlayers.length < SEATS.length;
    // Who isn't among the players has no `own`, and undefined differs from `eDone`, so the button
    // stays.
    this.at("buttons/btn_ready").active = this.own?.playStatus !== EPlayStatus.eDone;
    const ready = this.isReady ? "取消准备" : "准备";
    this.part("buttons/btn_ready/txt", Label).text = this.isTraining ? "开局" : ready;
    dressAs(this.at("buttons/btn_ready"), this.isReady ? "quiet" : "primary");
  }

  onClickBtnReady() {
    if (this.isTraining) getReady(eTrainModeStartGame);
    else getReady(this.isReady ? eCancelReady : eReady);
  }

  onClickBtnInvite() {
    if (this.room) inviteFriends(this.room);
  }

  clickBack() {
    if (this.from === EDuplicateRoomFrom.eMaster) this.node.destroy();
    else this.part("top/topMenu", TopMenu).onClickExit();
  }

  clickNullNode() {
    EventMgr.emit(EventDefs.Global.touch_blank_screen);
  }

  /** Each team chooses its own name. */
  onClickEditTeamName(team: Team) {
    // The pencil is the rule for who may rename: `onBuddyRoomInfo` shows it for the own team
    // alone.
    if (!this.room || !this.at(`body/teams/${team}/btn_edit/icon`).active) return;
    const edit = this.part(`body/teams/${team}/edit`, EditBox);
    edit.node.active = true;
    edit.text = "";
    edit.focus();
  }

  private get own() {
    return this.room?.roomPlayers.find(({ userId }) => kl.DATACENTER.USER_DATA.isMyUserId(userId));
  }

  /** Nobody has to get ready, and robots take the empty seats. */
  private get isTraining() {
    return this.room?.roomRule?.trainMode === 1;
  }

  private get isReady() {
    return this.own?.readyStatus === 1;
  }

  private renameTeam(team: Team, text: string) {
    // The box goes first, so it closes as well when the text is blank or unchanged and nothing is
    // asked.
    this.at(`body/teams/${team}/edit`).active = false;
    const name = text.trim();
    // The comparison is with the name on show, default included: "红队" typed for a red team without
    // a name sends nothing.
    if (name && this.room && name !== teamNames(this.room)[team]) askRooms(eEditTeamName, { data: name });
  }

  private fit() {
    // The keys are paths below `body`. A width of 1616 leaves 1528, so the scale is 1 and the
    // tables stand at -444 and 444. A width of 1280 leaves 1192, which gives 0.78, so the teams go
    // above and the tables stand at about -275 and 275 with scale 0.86.
    for (const [path, { x, y, scale }] of Object.entries(duplicatePlaces(visibleSize().width))) {
      const part = this.at(`body/${path}`);
      part.setPosition(x, y);
      part.scale = scale;
    }
  }
}
