/*
 * Shows matches by zone: the hot tab at once, then the zones that the server names, and a tab that
 * leads to the page of player-built matches if the hall has an entry for it. Choosing a zone
 * switches between the poster list and the row list and fills the visible one from a cache kept by
 * zone id, or from the server. A zone or match to jump to is only noted by updateUI, and followed
 * once the tabs or a list can serve it.
 */
import type { Page } from "../../common/lists/PagedList";
import { replyTo } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { NetAddress } from "../../core/NetAddress";
import { PrefabConf } from "../../core/PrefabConf";
import { type TabEntry, Tabs } from "../../core/widgets/Tabs";
import { ScrollView } from "../../engine";
import { EHallModuleId } from "../../wire/hall";
import { EInstMatchReqType, EMatchListType, EMatchType } from "../../wire/matches";
import type { GDZVMatchInfo, InstMatchZoneInfo } from "../../wire/messages";
import { MatchPage } from "./MatchPage";
import { MatchRows } from "./MatchRows";

const { Match, Net } = EventDefs;
const { Hall } = PrefabConf;

type Zone = TabEntry & { id: number };

const HOT: Zone = { id: 0, text: "火热专区", icon: "match/hot" };
/** Leads to the matches that players build. */
const OWN: Zone = { id: -99, text: "自建专区", icon: "match/icon-own" };

/** From tab to tab. */
const TAB_STEP = 104;

/** What is hot now may not be so in a moment. */
const HOT_MS = 15_000;

interface KnownList {
  /**
   * The time at which the list was asked for, not when it arrived.
   */
  time: number;
  items: readonly GDZVMatchInfo[];
}

/** All matches, by their zones. */
export class IMZone extends MatchPage {
  private zones: readonly Zone[] = [];
  private zone: Zone | undefined;
  private readonly lists = new Map<number, KnownList>();
  /** Chosen as soon as the server has told of it. */
  private jumpZoneId = 0;
  /** Its sign-up opens as soon as any list has told of it. */
  private jumpMatchId = 0;

  override onLoad() {
    super.onLoad();
    // Both lists refresh through this page's reload. Their own would only call findList again,
    // which would hand back the same cached matches.
    for (const rows of this.node.inChildren(MatchRows)) rows.reload = () => this.reload();
  }

  override onEnable() {
    listen(this, {
      [Match.djs_top_info]: ({ instMatchTopInfo }) => {
        this.at("body/btn_rank").active = instMatchTopInfo.length > 0;
      },
      [Match.match_zone_list]: ({ matchZoneInfo }) => this.onZones(matchZoneInfo),
      [Net.reconnect_succ]: () => this.askForZones(),
    });
  }

  updateUI({ matchId = 0, matchZoneID = 0 }: { matchId?: number; matchZoneID?: number }) {
    this.jumpMatchId = matchId;
    this.jumpZoneId = matchZoneID;
  }

  /** The hot zone doesn't wait for the others, which all come at once. */
  override start() {
    // A wanted zone isn't among the tabs yet, so this falls back to the hot one. The wish itself
    // is kept for onZones.
    this.showTabs([HOT]);
    this.askForZones();
  }

  onClickBtnMatchStandings() {
    kl.POPLAYER_MGR?.open(Hall.im_standings);
  }

  /** Prize matches have boards of their own. */
  onClickBtnRank() {
    const { ePrizeMatchList, eInstMatchList } = EMatchListType;
    const { items } = this.list.rows;
    // The length is checked because every() is true of an empty list, which should get the
    // ordinary board.
    const isPrize = items.length > 0 && items.every(({ matchType }) => matchType === EMatchType.eESport);
    kl.POPLAYER_MGR?.open(Hall.im_rank, { listType: isPrize ? ePrizeMatchList : eInstMatchList });
  }

  onClickBtnCreateMatch() {
    kl.POPLAYER_MGR?.open(Hall.im_creatematch);
  }

  private get tabs() {
    return this.part("body/sv_zoneList/view/content/tabs", Tabs<Zone>);
  }

  private get list() {
    // The getter depends on the current zone, so choose must set the zone before it reads the
    // list.
    const part = this.zone === HOT ? "sv_hotmatch" : "sv_common_match";
    return this.part(`body/${part}`, MatchRows).list;
  }

  private askForZones() {
    const { GUANDAN_MATCH_PROXY } = kl.NET;
    GUANDAN_MATCH_PROXY.instMatchDataReq(EInstMatchReqType.eMatchArea);
    GUANDAN_MATCH_PROXY.instMatchDataReq(EInstMatchReqType.eDjsTopInfo, {
      Param1: String(EMatchType.eInstMatch),
    });
  }

  private onZones(zones: readonly InstMatchZoneInfo[]) {
    const hasOwn = kl.DATACENTER.HALL_DATA.hasMatchEntryInfo(EHallModuleId.eMatchSelfBuild);
    this.showTabs([HOT, ...zones.map(toZone), ...(hasOwn ? [OWN] : [])]);
    // Cleared only after the tabs have used it, so that zones arriving again, as after a
    // reconnect, leave the player where he is.
    this.jumpZoneId = 0;
  }

  private showTabs(zones: readonly Zone[]) {
    this.zones = zones;
    this.tabs.show(zones, (zone) => this.choose(zone));
    // Six tabs need 624, more than the 622 for which the column is laid out, so from there on it
    // scrolls.
    this.part("body/sv_zoneList", ScrollView).content.height = TAB_STEP * zones.length;
    // A jump goes before the zone already open. If neither is among the new tabs, the hot zone is
    // chosen.
    const wanted = this.jumpZoneId || this.zone?.id;
    this.tabs.choose(zones.find(({ id }) => id === wanted) ?? HOT);
  }

  private choose(zone: Zone) {
    if (zone === OWN) return this.openOwn();
    // Compared by id, because each answer of the server makes new zone objects. Rebuilding the
    // tabs thus doesn't reopen the list that is on show.
    if (zone.id === this.zone?.id) return;
    this.zone = zone;
    this.at("body/sv_hotmatch").active = zone === HOT;
    this.at("body/sv_common_match").active = zone !== HOT;
    this.list.open(() => this.findList(zone));
  }

  /** The hot zone stands behind it when the player comes back. */
  private openOwn() {
    kl.POPLAYER_MGR?.open(Hall.im_self_build_list);
    this.tabs.choose(HOT);
  }

  private reload() {
    // Must come before the list reloads, or findList would still find the old entry.
    if (this.zone) this.lists.delete(this.zone.id);
    this.list.reload();
  }

  private async findList(zone: Zone): Promise<Page<GDZVMatchInfo> | undefined> {
    const { nowTime } = kl.DATACENTER.COMMON_DATA;
    const known = this.lists.get(zone.id);
    // A hot list asked for at 100,000 serves until 114,999 and is asked for anew at 115,000. Other
    // zones keep theirs until a reload drops it.
    if (known && (zone !== HOT || nowTime - known.time < HOT_MS)) return { items: known.items, isLast: true };
    const items = await askForList(zone.id);
    // A missing answer isn't stored, so the next try asks the server again.
    if (!items) return undefined;
    this.lists.set(zone.id, { time: nowTime, items });
    // Comes after the list is stored, because jump looks through the stored lists for the zone of
    // its match.
    this.jump();
    return { items, isLast: true };
  }

  private jump() {
    const matchInfo = kl.DATACENTER.GAME_DATA.getZVMatchInfo(this.jumpMatchId);
    // The match isn't known yet; the id stays for the next list that arrives.
    if (!matchInfo) return;
    this.jumpMatchId = 0;
    kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo });
    const isListed = ({ matchId }: GDZVMatchInfo) => matchId === matchInfo.matchId;
    // The first tab that lists the match wins, so a match that is also hot opens in the hot zone.
    const zone = this.zones.find(({ id }) => this.lists.get(id)?.items.some(isListed));
    if (zone) this.tabs.choose(zone);
  }
}

/** Without a picture of its own a zone has one that suits all. */
const toZone = ({ matchZoneID, name, icon }: InstMatchZoneInfo): Zone => ({
  id: matchZoneID,
  text: name,
  icon: "icons/trophy",
  iconUrl: icon && NetAddress.instance.matchZoneUrl(icon),
});

async function askForList(zoneId: number) {
  const { answer } = await replyTo({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.matchAreaList(zoneId),
    answer: Match.match_list,
    // Lists of other zones and of player-built matches come through the same event and are passed
    // over. The zone id comes back as text.
    fits: ({ matchType, Param1 }) => matchType !== EMatchType.eSelfBuild && Number(Param1) === zoneId,
  });
  return answer?.[0].matchInfo;
}
