/*
 * Runs the screen on which a player picks a play type and then a zone. A chosen tab leads to
 * showPlayType, which waits for the card prefab and then has updateGameZoneList lay out the cards,
 * the focus and the recommendation for currRoomType. While the list is enabled, a change of gold
 * only moves the focus and the recommendation, and arriving zones fill a list that has none yet.
 * Pop-ups go their own way through start, and onDestroy ends them and gives the prefab back.
 */
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { WayBack } from "../common/WayBack";
import { HallMgr } from "../common/zones/HallMgr";
import { replyTo } from "../core/ask";
import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { CommonDialogTitleText } from "../core/popups/CommonDialogTexts";
import { showSubject } from "../core/showSubject";
import { EPopUpScene, ERoomType } from "../core/TypeDefs";
import { getGameZoneLevel, getRoomType } from "../core/utils/rooms";
import { fitLayout, getAdaptScale } from "../core/utils/screen";
import { type TabEntry, Tabs } from "../core/widgets/Tabs";
import { Button, Label, Mask, type Node, type Prefab, ScrollView, tween } from "../engine";
import { ELobbyReqType, EPlayTypeMoment } from "../wire/hall";
import { ESubjectID } from "../wire/help";
import type { GameZoneInfo } from "../wire/messages";
import { span } from "./fitHall";
import { GameZoneIcon } from "./GameZoneIcon";
import { findZones } from "./HallScene.zones";
import { playTypeFlag, playTypeName } from "./playTypes";
import { QuickStartBtn } from "./QuickStartBtn";

const { Lobby, User } = EventDefs;
const { path: CARD } = PrefabConf.Hall.gamezone_icon;

/** From so many zones on the highest has a place of its own. */
const MANY = 4;
/**
 * A card of 300 and its gap of 19, as the prefab has them; the two must change together.
 */
const STEP = 319;
const AWAY = 400;
/** Rooms up to this level stand at the left end. */
const BEGINNERS = 1;

/**
 * With more cards than this in the row, it keeps its width and scrolls.
 */
const SMALL_PLACES = 3;

type PlayTypeTab = TabEntry & { type: ERoomType };

/** The zones of each play type, and the way into them. */
export class GameZoneList extends WayBack {
  private currRoomType: ERoomType = ERoomType.eInvalid;
  /**
   * Whether the last drawing had zones. It keeps a repeated zone event from building the row again
   * and sliding it in under the player's finger.
   */
  private hasZones = false;
  /**
   * Loaded once for the life of the list. A failed load becomes undefined, and then no cards are
   * drawn.
   */
  private readonly card = bundleMgr.loadPrefab(CARD).catch(() => undefined);

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  override onEnable() {
    listen(this, {
      [User.update_gold]: () => this.onUpdateGold(),
      // The player may be here before them.
      [Lobby.game_zone_list]: () => {
        if (!this.hasZones) this.showPlayType(this.currRoomType);
      },
    });
  }

  override async start() {
    findZones();
    const { USER_DATA } = kl.DATACENTER;
    // Read and cleared before anything is awaited, so that it counts for one opening only.
    const isBack = USER_DATA.isExitGameAndReturnGameZoneList;
    USER_DATA.isExitGameAndReturnGameZoneList = false;
    // After a game the pop-ups are asked for again each time; otherwise the ids already held for
    // this moment are enough.
    const isKnown = !isBack && USER_DATA.popUpIdsMap[EPopUpScene.eEnterGameZone].length > 0;
    if (!isKnown && !(await askForPopUps(isBack))) return;
    if (this.isValid)
      PopUpMgr.instance.startPop(isBack ? EPopUpScene.eReturnGameZone : EPopUpScene.eEnterGameZone);
  }

  /** No choice and no offer outlives the list. */
  override onDestroy() {
    const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
    PopUpMgr.instance.stopPop();
    // Goes through the promise, so a list closed while the prefab still loads gives it back as
    // well.
    this.card.then((prefab) => prefab?.release());
    HALL_DATA.clickZoneInfo = undefined;
    GAME_DATA.clearGamePopInfo();
  }

  /** A play type that the server doesn't offer leaves the choice to the player. */
  updateUI(type: number = ERoomType.eInvalid) {
    // Without a given type the classic room is wanted.
    const wanted = type === ERoomType.eInvalid ? ERoomType.eClassicRoom : type;
    const playTypes = kl.DATACENTER.HALL_DATA.playTypeMsgList.map((playType) => {
      const type = getRoomType(playType);
      return { type, text: playTypeName(type), flag: playTypeFlag(playType) };
    });
    const { tabs } = this;
    tabs.show(playTypes, ({ type }) => this.showPlayType(type));
    const chosen = playTypes.find(({ type }) => type === wanted);
    if (chosen) tabs.choose(chosen);
  }

  clickBtnRule() {
    showSubject(ESubjectID.eQuestionRule, CommonDialogTitleText.wanfaguize);
  }

  private get tabs() {
    return this.part("body/playTypeContent", Tabs<PlayTypeTab>);
  }

  /**
   * Covers the row and the big card alike, since both stand under body.
   */
  private get cards() {
    return this.at("body").inChildren(GameZoneIcon);
  }

  private fit() {
    fitLayout(this.at("body"));
    span(this.at("bottom"), getAdaptScale().adaptScale);
    // Comes last, because it measures the column's world box and the bar's scale, which the calls
    // above may change.
    if (!this.tabs.isRow) standUnder(this.tabs.node, this.at("bottom/btn_rule"));
  }

  private onUpdateGold() {
    const best = HallMgr.instance.getBestSuitZoneInfo(this.currRoomType);
    // Must not go on without a zone: restFoucs compares ids, and a card that has no zone yet would
    // match undefined and light up.
    if (!best) return;
    for (const card of this.cards) card.restFoucs(best);
    this.recommend(best);
  }

  /** Without zones there is nowhere to start. */
  private recommend(zone: GameZoneInfo | undefined) {
    const button = this.at("bottom/btn_quickstart");
    button.get(QuickStartBtn)!.updateZone(zone);
    button.get(Button)!.interactable = !!zone;
  }

  private async showPlayType(type: ERoomType) {
    this.currRoomType = type;
    this.part("topBar/title", Label).text = playTypeName(type);
    const card = await this.card;
    // During the wait the list may have closed or another tab been chosen. Choosing A and then B
    // while the prefab loads draws B alone.
    if (card && this.isValid && type === this.currRoomType) this.updateGameZoneList(card);
  }

  private updateGameZoneList(card: Prefab) {
    const zones = kl.DATACENTER.HALL_DATA.getGameZoneInfoList(this.currRoomType);
    this.hasZones = zones.length > 0;
    const best = HallMgr.instance.getBestSuitZoneInfo(this.currRoomType);
    // Takes the last zone as the highest, so the zones have to come in rising order. Four zones
    // make a row of three and the big card; three all stay in the row.
    const highest = zones.length >= MANY ? zones.at(-1) : undefined;
    const big = this.part("body/gamezone_icon", GameZoneIcon);
    big.node.active = !!highest;
    if (highest) big.init(highest, best, true);

    const list = this.part("body/sv_gameZone", ScrollView);
    const others = zones.filter((zone) => zone !== highest);
    // Two cards give 638, and three or more give 957. The mask is off while all of them fit, so it
    // can't trim the focus frame, which juts out 12 around its card.
    list.node.width = STEP * Math.min(others.length, SMALL_PLACES);
    list.view.get(Mask)!.enabled = others.length > SMALL_PLACES;
    list.content.removeAllChildren();
    for (const zone of others) {
      const node = list.content.addChild(card.make());
      node.y = -node.height / 2;
      node.get(GameZoneIcon)!.init(zone, best);
    }

    // The row starts at its left end only if there is a big card and the best zone has level 0 or
    // 1. Otherwise it starts at the right end, next to the higher zones.
    const fromLeft = !!highest && getGameZoneLevel(best) <= BEGINNERS;
    list.scrollTo({ x: fromLeft ? 0 : 1 });
    slideIn(list.content.children, fromLeft);
    this.recommend(best);
  }
}

/** Gives a node the left edge and the width of another one. */
function standUnder(column: Node, node: Node) {
  const { x, width } = column.worldBox;
  const bar = node.parent!;
  // World units are turned into the bar's own: 216 under a scale of 0.8 becomes 270. The width is
  // set first because the next line uses it, adding the anchor's share, as x marks the anchor and
  // not the left edge.
  node.width = width / bar.scale;
  node.x = bar.toLocal({ x, y: 0 }).x + node.anchorX * node.width;
}

/** The pop-ups come with the play types, as often as these are asked for. Says whether this moment's have. */
async function askForPopUps(isBack: boolean): Promise<boolean> {
  const moment = isBack ? EPlayTypeMoment.eBackFromGame : EPlayTypeMoment.eInHall;
  const { answer } = await replyTo({
    send: () => kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg, 0, moment),
    answer: Lobby.game_playtype_list,
    // The moment is sent along and compared with the answer's param, so the answer to a request
    // for another moment isn't taken for this one.
    fits: ({ param }) => param === moment,
  });
  // An answer counts even if it brought no pop-ups; only a missing one gives false.
  return !!answer;
}

/** One after another, the nearest to the end that is in sight first. */
function slideIn(cards: readonly Node[], fromLeft: boolean): void {
  for (const [index, card] of cards.entries()) {
    // From the right, the first of four cards starts at once and the last after 0.45 seconds. From
    // the left it is the other way round.
    const turn = fromLeft ? cards.length - 1 - index : index;
    // The resting place is kept before the card is moved aside, since the tween has to end there.
    const { x } = card;
    Object.assign(card, { x: x + (fromLeft ? -1 : 1) * AWAY, opacity: 0 });
    tween(card)
      .delay(0.15 * turn)
      .to(0.3, { x, opacity: 255 }, { ease: "quadOut" })
      .start();
  }
}
