/*
 * Shows the matches that players have built under two tabs, everybody's and the player's own.
 * Choosing a tab opens the paged list from its start, and a search puts what was found in place of
 * the rows. All answers arrive through one event, so each request takes only an answer whose list
 * type is its own. Notices, match details and sign-up counts that come in meanwhile decide whether
 * the rows are out of date; asking anew then goes through the spaced refresh of MatchRows, so a
 * burst of them doesn't flood the server.
 */
import type { Page } from "../../common/lists/PagedList";
import { partAfter } from "../../common/lists/partAfter";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { type TabEntry, Tabs } from "../../core/widgets/Tabs";
import { EditBox } from "../../engine";
import {
  EInstMatchReqType,
  EMatchListType,
  EMatchNoticeType,
  EMatchType,
  LONGEST_PAGE,
} from "../../wire/matches";
import type {
  GDZVMatchInfo,
  RspGDMatchNotice,
  RspGDZVMatchList,
  RspInstMatchSignCount,
} from "../../wire/messages";
import { isBuilt } from "./cellState";
import { enterMatch } from "./enterMatch";
import { MatchPage } from "./MatchPage";
import { MatchRows } from "./MatchRows";

const { Match } = EventDefs;
const { eIM_NewSignUp, eIM_QuitSignUp, eIM_QuitSignUp_Team, eIM_Dismiss_SelfMatch } = EMatchNoticeType;

/** The records know these, and no list has to come anew. */
const SIGN_UPS: readonly number[] = [eIM_NewSignUp, eIM_QuitSignUp, eIM_QuitSignUp_Team];

/** What to ask for, and the kind of the answer. */
interface ListKind {
  request: EInstMatchReqType;
  listType: EMatchListType;
}

interface Side extends TabEntry {
  all: ListKind;
  search: ListKind;
}

const SIDES: readonly [Side, Side] = [
  {
    text: "全部比赛",
    all: { request: EInstMatchReqType.eSBMatchList, listType: EMatchListType.eSBMatchList },
    search: { request: EInstMatchReqType.eSBSearchMatchList, listType: EMatchListType.eSBSearchResult },
  },
  {
    text: "我的比赛",
    all: { request: EInstMatchReqType.eMySBMatchList, listType: EMatchListType.eMySBMatchList },
    search: { request: EInstMatchReqType.eMySBSearchMatchList, listType: EMatchListType.eMySBSearchResult },
  },
];

const PAGE = 10;

/** The matches that players have built, everybody's or the player's own. */
export class IMSelfMatchList extends MatchPage {
  private side = SIDES[0];
  /** What was searched for, while the list shows what was found. */
  private searched = "";
  /** Of the own matches. */
  private newest = 0;

  override onLoad() {
    super.onLoad();
    this.at("body/btn_create_match").active = !SystemMgr.isWechatGame;
    this.part("body/search", EditBox).on("end", (text) => this.search(text.trim()), this);
    this.tabs.show(SIDES, (side) => this.show(side));
  }

  override onEnable() {
    listen(this, {
      [Match.match_detail]: ({ matchInfo }) => matchInfo && this.onDetail(matchInfo),
      [Match.notice]: (notice) => this.onNotice(notice),
      [Match.sign_count]: (counts) => this.onCounts(counts),
    });
  }

  override start() {
    // Choosing runs the callback that onLoad gave to the tabs, so the tabs must have been shown
    // before.
    this.tabs.choose(SIDES[0]);
  }

  onClickBtnCreateMatch() {
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_creatematch);
  }

  onClickBtnStandings() {
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.im_mystandings);
  }

  private get tabs() {
    return this.part("body/tabs", Tabs<Side>);
  }

  private get rows() {
    return this.part("body/sv_match_list", MatchRows);
  }

  private get matches() {
    return this.rows.list.rows.items;
  }

  private show(side: Side) {
    this.side = side;
    this.searched = "";
    this.part("body/search", EditBox).text = "";
    this.rows.list.open((count) => this.findPage(count));
  }

  /** The first page comes with all that the player has seen already. */
  private async findPage(count: number): Promise<Page<GDZVMatchInfo> | undefined> {
    // A start at 0 is a first opening or a refresh. With 25 rows on show a refresh asks for 25,
    // not 10, so that the list doesn't shrink under the player, but never for more than
    // LONGEST_PAGE. Later pages ask for 10.
    const wanted = count ? PAGE : Math.min(Math.max(PAGE, this.matches.length), LONGEST_PAGE);
    const { all } = this.side;
    const list = await partAfter(count, {
      ask: (startNo) => kl.NET.GUANDAN_MATCH_PROXY.selfBuildMatchList(all.request, startNo, wanted),
      answer: Match.match_list,
      fits: (list) => isOf(list, all),
    });
    // Undefined means that no answer came, which is not the same as an empty page.
    if (!list) return undefined;
    const items = list.matchInfo;
    enterLaunched(items);
    // A page shorter than asked for ends the list: 7 of 10 is the last one, while 10 of 10 may
    // have more behind it.
    return { items, isLast: items.length < wanted };
  }

  private async search(text: string) {
    // Leaving the box with its text unchanged must not ask again. This also covers an empty box
    // when nothing had been searched for.
    if (text === this.searched) return;
    const { side } = this;
    if (!text) return this.show(side);
    const { search } = side;
    const { answer } = await ask({
      send: () => kl.NET.GUANDAN_MATCH_PROXY.instMatchDataReq(search.request, { Param1: text }),
      answer: Match.match_list,
      // The server sends the text back, so a late answer to an earlier search isn't taken for this
      // one.
      fits: (list) => isOf(list, search) && list.Param1 === text,
    });
    const found = answer?.[0].matchInfo;
    // While the answer was on its way the player may have changed tabs or closed the page, and the
    // rows found would land in the wrong list.
    if (!found || side !== this.side || !this.isValid) return;
    if (!found.length) {
      kl.POPLAYER_MGR?.showToast("未找到比赛，请确认信息是否有误");
      // The old rows stay, and so does the old searched text, so the same words can be tried
      // again.
      return;
    }
    this.searched = text;
    this.rows.list.show(found);
    this.rows.list.rows.scroll.scrollToTop();
  }

  /** A match that the player has just built is not in the list yet. */
  private onDetail({ matchId, creator }: Pick<GDZVMatchInfo, "matchId" | "creator">) {
    // The newest match is remembered because its detail can arrive again before the list contains
    // it, and each time would ask for a refresh.
    if (matchId === this.newest || this.matches.some((match) => match.matchId === matchId)) return;
    if (!kl.DATACENTER.USER_DATA.isMyUserId(creator)) return;
    this.newest = matchId;
    this.rows.refresh();
  }

  private onNotice({ type, content }: RspGDMatchNotice) {
    if (SIGN_UPS.includes(type)) return;
    // The toast is for a player who is looking at this page, not at something opened above it. The
    // refresh below happens either way.
    const isOnTop = kl.POPLAYER_MGR?.getCurPopNode() === this.node;
    if (type === eIM_Dismiss_SelfMatch && isOnTop) kl.POPLAYER_MGR?.showToast(content);
    this.rows.refresh();
  }

  /** Matches that have been called off are counted no more. The zone behind the list has others counted. */
  private onCounts({ matchSignCount }: RspInstMatchSignCount) {
    const { GAME_DATA } = kl.DATACENTER;
    // One known match that players haven't built marks the whole answer as meant for another list.
    const isOthers = matchSignCount.some(({ matchId }) => {
      const match = GAME_DATA.getZVMatchInfo(matchId);
      return match && !isBuilt(match);
    });
    if (isOthers) return;
    const counted = new Set(matchSignCount.map(({ matchId }) => matchId));
    // With rows 5, 6 and 7 and counts for 5 and 7 only, match 6 is gone and the list is asked for
    // anew.
    if (this.matches.some(({ matchId }) => !counted.has(matchId))) this.rows.refresh();
  }
}

const isOf = (list: RspGDZVMatchList, { listType }: ListKind) =>
  list.matchType === EMatchType.eSelfBuild && list.listType === listType;

/** The link or the ticket with which the game was opened may lead to one of these matches. */
function enterLaunched(matches: readonly GDZVMatchInfo[]) {
  const { enterParam } = kl.DATACENTER.USER_DATA;
  const { launchMatchId, launchTicketId } = enterParam;
  const byId = matches.find(({ matchId }) => matchId === launchMatchId);
  // The launch ticket is set to 0 once used, and without the check for a positive id it would then
  // fit any match whose ticketId is 0.
  const byTicket = matches.find(({ ticketId }) => ticketId > 0 && ticketId === launchTicketId);
  // Cleared before the match is entered, or the next page or refresh that contains it would lead
  // the player there again. The match id goes before the ticket.
  if (byId) enterParam.launchMatchId = 0;
  else if (byTicket) enterParam.launchTicketId = 0;
  const wanted = byId ?? byTicket;
  if (wanted) enterMatch(wanted);
}
