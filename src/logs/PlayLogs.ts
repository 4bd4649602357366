import { EReplayFromWay } from "../cards/GameEnums";
import { watchOtherTable } from "../cards/watchReplay";
import { PagedList } from "../common/lists/PagedList";
import { replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { SystemMgr } from "../core/phone/SystemMgr";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { EPlayLog } from "../core/TypeDefs";
import { isSquare } from "../core/utils/screen";
import { type TabEntry, Tabs } from "../core/widgets/Tabs";
import { Label } from "../engine";
import type { GdBuddyRoomPlayLog } from "../wire/messages";
import { EInviteRoomAction } from "../wire/rooms";
import { KEPT_GAMES } from "../wire/table";
import { dealsOf, entriesOf, type LogEntry, otherPlayOf } from "./LogEntry";
import { LogRow } from "./LogRow";

const { GoodPlay, Invite, RePlay } = EventDefs;

const PAGE = 10;

/** The dialog's. Its tabs take a column, or on squarer screens a line. */
export const sizeFor = (hasTabs: boolean): readonly [width: number, height: number] =>
  isSquare() ? [1144, hasTabs ? 728 : 652] : [hasTabs ? 1320 : 1144, 690];

interface Kind extends TabEntry {
  from: EPlayLog;
  title: string;
}

const KINDS: readonly Kind[] = [
  { from: EPlayLog.eCasual, text: "休闲", title: "休闲房记录" },
  { from: EPlayLog.eRoom, text: "好友房", title: "好友房记录" },
];

/** The player's past games, each of which he can see once more: those in the zones, and those in friends' rooms. */
export class PlayLogs extends PopDialogComponent {
  private hasTabs = false;
  private rooms: readonly GdBuddyRoomPlayLog[] = [];
  private readonly openRooms = new Set<GdBuddyRoomPlayLog>();
  /** An answer doesn't tell its page, so that one question waits for the other. */
  private asked: Promise<unknown> = Promise.resolve();

  override onLoad() {
    const { rows } = this.list;
    rows.kindOf = ({ kind }) => kind;
    rows.fill = (row, entry) => {
      const item = row.get(LogRow)!;
      item.toggle = this.toggle;
      item.updateItem(entry);
    };
    listen(this, { [RePlay.change_desk_play]: ({ playId, fromWay }) => this.changeDesk(playId, fromWay) });
  }

  /** The cat beside the tabs goes when the list is empty, for that shows a sleeping one. */
  override update() {
    const mascot = this.node.find("body/mascot");
    if (mascot) mascot.active = this.hasTabs && this.list.rows.items.length > 0;
  }

  /** Who comes for his rooms finds nothing else. */
  updateUI({ from }: { from: EPlayLog }) {
    this.hasTabs = from === EPlayLog.eCasual && !SystemMgr.isNativeAndroid && !SystemMgr.isNativeHarmony;
    this.at("body/sv_playtype").active = this.hasTabs;
    this.at("body").setSize(...sizeFor(this.hasTabs));
    this.part("body/lb_txt", Label).text = keptText();
    const tabs = this.part("body/sv_playtype", Tabs<Kind>);
    tabs.show(KINDS, (kind) => this.show(kind));
    tabs.choose(KINDS.find((kind) => kind.from === from) ?? KINDS[0]!);
  }

  onClickCloseBtn() {
    this.close();
  }

  private get list() {
    return this.part("body/list", PagedList<LogEntry>);
  }

  private show({ from, title }: Kind) {
    this.part("body/title", Label).text = title;
    this.list.open(from === EPlayLog.eCasual ? this.loadGames : this.loadRooms);
  }

  private readonly loadGames = async (count: number) => {
    const last = count ? this.list.rows.items.at(-1) : undefined;
    const reply = this.asked.then(() =>
      replyTo({
        send: () => kl.NET.GOODPLAY_PROXY.gameZonePlayLogsReq(last?.kind === "game" ? last.log.playId : 0),
        answer: GoodPlay.gamezone_play_logs,
      }),
    );
    this.asked = reply;
    const { answer } = await reply;
    if (!answer) return undefined;
    const items = answer[0].playLogs.map((log): LogEntry => ({ kind: "game", log }));
    return { items, isLast: items.length < PAGE || count + items.length >= mostGames() };
  };

  private readonly loadRooms = async () => {
    const { answer } = await replyTo({
      send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReqRoomLogs),
      answer: Invite.room_play_logs,
    });
    if (!answer) return undefined;
    this.rooms = answer[0].roomLogs;
    return { items: entriesOf(this.rooms, this.openRooms), isLast: true };
  };

  /** An open room shows its deals, as far as there is room for them. */
  private readonly toggle = (log: GdBuddyRoomPlayLog) => {
    const { openRooms, rooms } = this;
    if (!openRooms.delete(log)) openRooms.add(log);
    const { rows } = this.list;
    rows.items = entriesOf(rooms, openRooms);
    if (!openRooms.has(log)) return;
    const at = rows.items.findIndex((entry) => "isOpen" in entry && entry.log === log);
    rows.reveal(at, at + dealsOf(log).length);
  };

  /** The table that shows a deal wants to see it as the other table of the room has played it. */
  private changeDesk(playId: number, way: EReplayFromWay) {
    const isOurs =
      way === EReplayFromWay.eDuplicateRoomLogReplay || way === EReplayFromWay.eDuplicateRoomLogReview;
    if (isOurs) watchOtherTable(way, otherPlayOf(this.rooms, playId));
  }
}

const mostGames = () =>
  kl.DATACENTER.USER_DATA.hasPrivilegeCard() ? KEPT_GAMES.withCard : KEPT_GAMES.withoutCard;

/** How many games this player finds here, and for how long. */
function keptText() {
  const { USER_DATA } = kl.DATACENTER;
  if (USER_DATA.isYearCardValid()) return "保留最近30天对局数据";
  if (USER_DATA.isMonthCardValid()) return "保留最近7天对局数据(购买年卡后可延长至30天)";
  return "保留最近10局对局数据，最多保留7天(购买月卡/年卡可延长最高30天)";
}
