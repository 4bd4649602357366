import { GameMgr } from "../../common/game/GameMgr";
import { SeatDirection } from "../../common/players/SeatDirection";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { PopComponent } from "../../core/popups/PopComponent";
import { changeLevelToString, numberToChinese } from "../../core/utils/numbers";
import { Label, ScrollView, visibleSize } from "../../engine";
import type { GDBuddyPlayResult, RspGDBuddyRoomStandingStatics } from "../../wire/messages";
import { EInviteRoomAction } from "../../wire/rooms";
import { askRooms } from "../askRooms";
import { writeName } from "./plateName";
import { dealsAt, playersAt, scoreOf, TEAMS, type Team, teamNames } from "./teams";

const { Invite } = EventDefs;
const { eBuddyRoomStaticsDuplicate, eDismissRoom } = EInviteRoomAction;

const TABLES = [1, 2];

/** Of a table's seats, from the first on. */
export const DIRECTIONS = ["east", "north", "west", "south"] as const;

interface Column {
  name: string;
  tableNo: number;
  team: Team;
  left: number;
  align: "left" | "right";
}

/** Beside the numbers of the deals: what each team has won at each table. Only one does, and may use the room of both. */
export const COLUMNS: readonly Column[] = [
  { name: "score_13", tableNo: 1, team: "red", left: 14, align: "left" },
  { name: "score_24", tableNo: 1, team: "blue", left: 14, align: "right" },
  { name: "score_57", tableNo: 2, team: "blue", left: 378, align: "left" },
  { name: "score_68", tableNo: 2, team: "red", left: 378, align: "right" },
];

/** So many deals share the list's height; with more of them it scrolls. */
const ROWS_IN_SIGHT = 8;
const LARGEST_WORD = 34;
const LARGEST_NUMBER = 50;

/** How wide the deals and a table with its players are, and how far from the edges the sheet lies. */
const DEALS = 624;
const TABLE = 448;
const MARGIN = 44;
const GAP = 20;
const MIDDLE = 19;

/** For one deal, for two, and so on; for more of them the last. */
const FONT_SIZES = [80, 60, 50, 40, 40, 40, 26];

/** Deal by deal, what the teams of a duplicate room have won at their two tables. */
export class BuddyRoomStandingDuplicate extends PopComponent {
  private standings: RspGDBuddyRoomStandingStatics | undefined;

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
    this.showPlayers();
  }

  override onEnable() {
    listen(this, {
      [Invite.game_over_room_standingstatics]: (standings) => this.setUserData(standings),
      [Invite.room_info]: () => this.offerMore(),
    });
  }

  override start() {
    if (!this.standings)
      askRooms(eBuddyRoomStaticsDuplicate, { answer: Invite.game_over_room_standingstatics });
  }

  updateUI(standings?: RspGDBuddyRoomStandingStatics) {
    if (standings) this.setUserData(standings);
  }

  setUserData(standings: RspGDBuddyRoomStandingStatics) {
    this.standings = standings;
    const scores = { red: standings.redScore, blue: standings.blueScore };
    for (const team of TEAMS) this.part(`teams/${team}/score`, Label).text = `${scores[team]}分`;
    this.showPlayers();
    this.showDeals(TABLES.map((tableNo) => dealsAt(standings, tableNo)));
    this.offerMore();
  }

  clickBtnReview() {
    if (this.standings) kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_review_duplicate, this.standings);
  }

  /** The other table may need somebody in place of who has left. */
  clickBtnRoomDetail() {
    EventMgr.emit(Invite.master_click_roomdetail_duplicate);
  }

  clickBtnClose() {
    if (!this.isMaster || this.isFinished) return this.leave();
    return kl.POPLAYER_MGR?.showCommonDialog1({
      contentText: "请选择离开房间还是解散房间",
      leftBtnText: "解散房间",
      leftCallback: () => this.dismiss(),
      rightBtnText: "离开房间",
      rightCallback: () => this.leave(),
    });
  }

  /** The same room opens anew, with another number. */
  clickBtnAgain() {
    EventMgr.emit(Invite.master_click_again_play);
  }

  private get room() {
    return kl.DATACENTER.GAME_DATA.buddyRoomInfoDuplicate;
  }

  private get isMaster() {
    return kl.DATACENTER.USER_DATA.isMyUserId(this.room?.masterId);
  }

  /** At both tables. */
  private get isFinished() {
    const deals = this.room?.roomRule?.playNum ?? 0;
    const tables = this.standings?.tableStandings ?? [];
    return deals > 0 && tables.length > 0 && tables.every(({ playResult }) => playResult.length >= deals);
  }

  /** To the master, who may have left the room to another guest. */
  private offerMore() {
    this.at("buttons/btn_again").active = this.isFinished && this.isMaster;
    this.at("buttons/btn_roomdetail").active = !this.isFinished && this.isMaster;
  }

  private async dismiss() {
    if (await askRooms(eDismissRoom)) this.leave();
  }

  private leave() {
    GameMgr.instance.leaveInviteRoom(true);
    if (this.isValid) this.node.destroy();
  }

  private showPlayers() {
    const names = teamNames(this.room);
    for (const team of TEAMS) this.part(`teams/${team}/name`, Label).text = names[team];
    for (const tableNo of TABLES) {
      const players = playersAt(tableNo, this.room, this.standings);
      for (const [index, direction] of DIRECTIONS.entries()) {
        const seatNo = (tableNo - 1) * DIRECTIONS.length + index + 1;
        const place = `table${tableNo}/user_${direction}`;
        this.part(`${place}/direction`, SeatDirection).init(seatNo);
        writeName(this, `${place}/name`, players.get(seatNo), { fontSize: 21, letters: 5 });
      }
    }
  }

  /** A new deal comes into sight: nothing else would tell that more follow than fit. */
  private showDeals(tables: readonly (readonly GDBuddyPlayResult[])[]) {
    const list = this.part("deals/rows", ScrollView);
    const { content, view } = list;
    const count = Math.max(...tables.map(({ length }) => length));
    const isLonger = count > content.children.length;
    const height = view.height / Math.min(Math.max(count, 1), ROWS_IN_SIGHT);
    content.removeAllChildren();
    for (let index = 0; index < count; index++) {
      const row = content.addChild(this.template("row"));
      row.height = height;
      row.child("stripe")!.height = height;
      row.child("stripe")!.active = index % 2 === 0;
      const write = (name: string, text: string, color: string, fontSize: number) => {
        const cell = row.child(name)!;
        cell.height = height;
        Object.assign(cell.get(Label)!, { text, color, fontSize });
      };
      const { alert, ink, sky } = edition().palette;
      const fontSize = FONT_SIZES[Math.min(count, FONT_SIZES.length) - 1]!;
      write("play_num", numberOf(index, tables), ink, Math.min(fontSize, LARGEST_NUMBER));
      for (const { name, tableNo, team } of COLUMNS) {
        const deal = tables[tableNo - 1]![index];
        const text = deal ? scoreText(scoreOf(deal, team)) : "正在打";
        write(
          name,
          text,
          team === "red" ? alert : sky.shade,
          deal ? fontSize : Math.min(fontSize, LARGEST_WORD),
        );
      }
    }
    if (isLonger) list.scrollToBottom();
  }

  /** On narrow screens both tables stand beside the deals, one above the other. */
  private fit() {
    const { width } = visibleSize();
    const sheet = width - 2 * MARGIN;
    const isWide = sheet >= DEALS + 2 * TABLE;
    const scale = isWide ? 1 : Math.min(1, (sheet - 3 * GAP) / (DEALS + TABLE));
    const deals = DEALS * scale;
    const beside = isWide ? (deals + sheet) / 4 : (deals + GAP) / 2;
    this.at("deals").scale = scale;
    this.at("deals").x = isWide ? 0 : GAP + (deals - sheet) / 2;
    this.at("teams").scale = Math.min(1, (width - 300) / 780);
    for (const [name, side] of [
      ["table1", -1],
      ["table2", 1],
    ] as const) {
      const table = this.at(name);
      table.scale = Math.min(scale, isWide ? 1 : 0.92);
      table.setPosition(isWide ? side * beside : beside, MIDDLE - (isWide ? 0 : side * 106 * table.scale));
    }
  }
}

function numberOf(index: number, [first, second]: readonly (readonly GDBuddyPlayResult[])[]): string {
  const level = (first?.[index] ?? second?.[index])?.trump ?? 0;
  return `${numberToChinese(index + 1)}${level ? `/${changeLevelToString(level)}` : ""}`;
}

const scoreText = (score: number) => (score > 0 ? `+${score}分` : "");
