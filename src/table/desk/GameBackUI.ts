/*
 * Keeps the layer behind the players in step with the deal. Events of the deal enter through
 * gameStart, onPlayCard, onGuandanNotice and onGameOver, while news of a room or a match may come
 * in between. The running total lives in GameMgr.instance.multiple, not here: the handlers compute
 * it with the functions of totalMultiple, store it there and let scrollMultiple draw it. The deal,
 * its result and the room are read from GAME_DATA, which has to be up to date before a handler is
 * called.
 */
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import { effectPoint } from "../../common/effects/effectPoint";
import { GameMgr } from "../../common/game/GameMgr";
import { addBomb, multipleAtEnd, multipleOf } from "../../common/game/totalMultiple";
import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { exchangeMoneyNum } from "../../core/utils/money";
import { changeLevelToString, numberToChineseDigits } from "../../core/utils/numbers";
import { getRoomType, getRoomTypeName } from "../../core/utils/rooms";
import { Component, escapeRichText, Label, RichText, stopTweens, tween } from "../../engine";
import { ECardNumber } from "../../rules";
import { EMatchScoreType } from "../../wire/matches";
import type {
  GameZoneInfo,
  GDZVMatchInfo,
  GuandanNotice,
  GuandanPlayCard,
  MatchPlayInfo,
  RspGDBuddyRoomInfo,
  RspInstMatchDetail,
} from "../../wire/messages";
import { ENoticeType } from "../../wire/table";
import { duplicateRules } from "./duplicateRules";
import { TimesCardFloat } from "./TimesCardFloat";

const { Guandan } = EventDefs;

/**
 * The event carries no number, so a listener has to fetch the total itself.
 */
declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.notify_total_multiple": [];
  }
}

/** What only some deals show. */
const BLOCKS = ["nd_imTopInfo", "nd_BasePoint", "lb_bomb_tip", "nd_rule_info_duplicate", "times_card"];

/** The multiple has so much, until the button beside it begins. */
const MULTIPLE_ROOM = 58;

/** How high the name and the round of a match stand in their panel. */
const LINES = { alone: [16, -16], aboveThird: [25, 1] } as const;

/** What lies on the table behind the players: the stake and its multiple, the levels, and what is being played. */
export class GameBackUI extends Component {
  /**
   * Stays set after it has been called, so clear, onGameOver and the next countRoundDown may each
   * call the same function again.
   */
  private stopClock: (() => void) | undefined;

  override onLoad() {
    this.clear();
  }

  /**
   * Resets what is drawn, not the total in GameMgr. The multiple goes back to ×1 without a spring.
   */
  clear() {
    this.updateLevelNum();
    this.hideBlocks();
    this.part("nd_imTopInfo/lb_match_name", Label).text = "";
    // A blank, because an empty text would return early and leave the old watermark standing.
    this.showNormalWatermark(" ");
    this.stopClock?.();
    this.scrollMultiple(0, 1);
  }

  /** While a table is being looked for. */
  showMatchingLayer(zone: GameZoneInfo) {
    this.showNormalWatermark(zoneTitle(zone));
  }

  /**
   * May be called again for the same deal, for instance after seats were swapped: the total is
   * computed from the deal and not from what was shown before.
   */
  gameStart(start: GameStartData) {
    const total = multipleOf(start);
    GameMgr.instance.multiple = total;
    this.at("levelNode").active = true;
    // A seat that is already known is kept. Otherwise it is that of the player ranked first, or 0
    // while nobody has finished; showBombTip below relies on this 0.
    start.win1SeatId ||= start.getUserDataByRanking(1)?.seatId ?? 0;
    const basePoint = kl.DATACENTER.GAME_DATA.getBasePoint();
    // In a friends' room those who only watch don't see the stake. Elsewhere it is hidden just in
    // a match whose base point is 0.
    this.at("nd_BasePoint").active = start.isInviteRoom
      ? !start.isWatch
      : start.matchId === 0 || basePoint > 0;
    this.showBasePoint(basePoint);
    this.scrollMultiple(total > 1 ? 1 : 0, total);
    this.showBombTip(start);
    for (const name of ["icon_watermark", "nd_roll"]) this.at(name).active = !start.showScore;
    // Comes last, because in a friends' room it may run onBuddyRoomInfo, which hides nd_roll again
    // and writes the stake and the multiple itself.
    this.showGameKind(start);
  }

  /** A player who still gets gold some times when his own is gone sees how often. */
  readyGame({ isGold, matchId, myUserData: { gdPlayer } }: GameStartData) {
    // With 3 times granted and 3 used nothing is left, and the card stays away.
    const isLeft = gdPlayer.benefitsTimes > gdPlayer.userBenefitsCount;
    const isHelped = isGold && matchId === 0 && isLeft;
    this.at("times_card").active = isHelped;
    if (!isHelped) return;
    // The card takes the place of the watermark.
    this.at("watermark").active = false;
    this.part("times_card", TimesCardFloat).updateCard(gdPlayer);
  }

  onPlayCard(play: GuandanPlayCard) {
    const start = kl.DATACENTER.GAME_DATA.startData;
    if (!start) return;
    const bomb = GameMgr.instance.getBombMultiple(play, start);
    // The bomb is counted before the seat of the first finisher is noted below. A player who goes
    // out with a bomb thus still has it counted as one played while nobody had finished, and the
    // tip appears with that same play.
    if (bomb > 0) this.raiseTo(addBomb(start, bomb, GameMgr.instance.multiple));
    if (play.playUserRanking === 1) {
      start.win1SeatId = start.getUserDataByUserId(play.playUserId)?.seatId ?? 0;
    }
    this.showBombTip(start);
  }

  /** Somebody has doubled. */
  onGuandanNotice({ type }: GuandanNotice) {
    if (type !== ENoticeType.eDouble) return;
    // Computed anew from the deal, which must already contain the doubling. The total is stored in
    // any case, but springs up just when it exceeds the base multiple.
    const total = multipleOf(kl.DATACENTER.GAME_DATA.startData);
    GameMgr.instance.multiple = total;
    if (total > kl.DATACENTER.GAME_DATA.baseMultiple) this.scrollMultiple(1, total);
  }

  onGameOver(over: GameOverData) {
    this.stopClock?.();
    // There stands what the partner has won.
    this.at("nd_rule_info_duplicate").active = false;
    this.raiseTo(multipleAtEnd(over));
  }

  /** In a duplicate room also tells by which rules it plays. Between the deals the room itself tells the levels. */
  onBuddyRoomInfo(room: RspGDBuddyRoomInfo) {
    const { GAME_DATA } = kl.DATACENTER;
    const { overData, startData } = GAME_DATA;
    this.at("levelNode").active = !!startData;
    // News of the room can arrive after the deal has ended; the total of the end is then kept
    // instead of falling back to the one before it.
    const total = overData ? multipleAtEnd(overData) : multipleOf(startData);
    GameMgr.instance.multiple = total;
    this.at("nd_roll").active = false;
    this.showBasePoint(room.basePoint);
    // The 0 suppresses the spring, since the same room may be told several times. Before the first
    // deal the room's own base multiple is shown.
    this.scrollMultiple(0, startData ? total : room.baseMultiple);
    const rules = this.at("nd_rule_info_duplicate");
    rules.active = GAME_DATA.isDuplicateMatch && !overData;
    if (!rules.active) return;
    // The keys of duplicateRules are the names of the labels, so a new rule needs a label of the
    // same name under this node.
    for (const [name, text] of Object.entries(duplicateRules(room))) {
      this.part(`nd_rule_info_duplicate/${name}`, Label).text = text;
    }
  }

  onInstMatchDetail({ matchInfo }: RspInstMatchDetail) {
    if (matchInfo) this.nameMatch(matchInfo);
  }

  /** Which round of the match this is, and how long it lasts. */
  updateBackMatchInfo(start = kl.DATACENTER.GAME_DATA.startData) {
    const round = start?.matchPlayInfo;
    this.at("nd_imTopInfo/lb_match_info").active = !!round;
    if (round) this.part("nd_imTopInfo/lb_match_info", Label).text = roundText(round);
  }

  /** How long the round still lasts, and who drops out. */
  updateIMInfo(start = kl.DATACENTER.GAME_DATA.startData) {
    if (!start?.matchPlayInfo) return;
    const { eliminate, roundInSec } = start.matchPlayInfo;
    const match = kl.DATACENTER.GAME_DATA.getZVMatchInfo(start.matchId);
    if (match) this.nameMatch(match);
    const line = this.part("nd_imTopInfo/lb_im_eliminate", Label);
    // Has to be settled before the lines are placed below, which move up if either the clock or
    // this line needs the third place.
    line.node.active = eliminate > 0 && match?.scoreType === EMatchScoreType.eBaseScore;
    line.text = `本局淘汰分:${eliminate}`;
    this.countRoundDown(roundInSec);
    const [name, round] = roundInSec > 0 || line.node.active ? LINES.aboveThird : LINES.alone;
    this.at("nd_imTopInfo/lb_match_name").y = name;
    this.at("nd_imTopInfo/lb_match_info").y = round;
  }

  /** Levels that nobody has told yet are "?". */
  updateLevelNum(own = 0, other = 0) {
    const { buddyRoomInfo, startData } = kl.DATACENTER.GAME_DATA;
    this.showLevel("nd_selfLevel", own, startData?.selfLevelATry);
    this.showLevel("nd_otherLevel", other, startData?.otherLevelATry);
    const flag = this.at("levelNode/level_flag");
    flag.active = own > 0;
    // The flag moves sideways to the side whose level is being played.
    flag.x = this.at(`levelNode/${startData?.isSelfLevel ? "nd_selfLevel" : "nd_otherLevel"}`).x;
    // The room has the last word, as onBuddyRoomInfo hides the levels again while there is no
    // deal.
    if (own > 0 && buddyRoomInfo) this.onBuddyRoomInfo(buddyRoomInfo);
  }

  getlevelNodePos() {
    return effectPoint(this.at("levelNode"));
  }

  /** A text may bring its own colour; an empty one changes nothing. */
  showNormalWatermark(text: string) {
    if (!text) return;
    const color = kl.CONFIG.isNoctar ? "#0a0a0a" : "#323232";
    this.at("watermark").active = !!text.trim();
    // Plain text is escaped, so that a "<" in the name of a room isn't taken for markup. Text that
    // begins with a colour tag goes in unchanged.
    this.part("watermark/lb_watermark", RichText).text = text.startsWith("<color")
      ? text
      : `<color=${color}>${escapeRichText(text)}</c>`;
  }

  /** What a match wants to be called at its tables may come in a colour for another ground. */
  private nameMatch({ matchName, watermark }: GDZVMatchInfo) {
    // "<color=#323232>头奖500钻石</c>" becomes "头奖500钻石". If nothing is left without the tags, the
    // plain name of the match is used.
    const name = watermark.replace(/<[^>]*>/g, "") || matchName;
    this.part("nd_imTopInfo/lb_match_name", Label).text = name;
  }

  /** The new multiple springs up, as far as there is room before the button beside it. */
  scrollMultiple(previous: number, current: number) {
    if (current <= 0) return;
    const label = this.part("nd_BasePoint/lb_multiple", Label);
    label.text = `×${current}`;
    label.fontSize = current < 100 ? 28 : 20;
    // Measured after text and font size are set, since both change the width. A width of 40 allows
    // a scale of 1.45, so the spring stops short of 1.5; a width of 116 shrinks the number to 0.5
    // and it can't spring at all.
    const widest = MULTIPLE_ROOM / label.node.width;
    const scale = Math.min(1, widest);
    // A spring still running would go on writing the scale that is set next.
    stopTweens(label.node);
    label.node.scale = scale;
    if (previous === 0) return;
    tween(label.node)
      .to(0.5, { scale: Math.min(1.5, widest) }, { ease: "backOut" })
      .to(0.5, { scale }, { ease: "backOut" })
      .start();
    this.nextFrame(() => EventMgr.emit(Guandan.notify_total_multiple));
  }

  /**
   * Stores the total even when it hasn't grown, but draws it only when it has. The old value must
   * be read before it is overwritten.
   */
  private raiseTo(total: number) {
    const before = GameMgr.instance.multiple;
    GameMgr.instance.multiple = total;
    if (total > before) this.scrollMultiple(before, total);
  }

  private hideBlocks() {
    for (const name of BLOCKS) this.at(name).active = false;
  }

  private showBasePoint(points: number) {
    this.part("nd_BasePoint/lb_baseScore", Label).text = exchangeMoneyNum(points);
  }

  /** Once a player has finished, bombs count no more, or in consecutive bombs only those of his partner. */
  private showBombTip({ isBomb, isBombSeq, win1SeatId }: GameStartData) {
    const tip = this.part("lb_bomb_tip", Label);
    tip.node.active = isBomb && win1SeatId > 0;
    tip.text = isBombSeq ? "头游已出，仅头游方炸弹加倍" : "头游已出，炸弹倍数锁定";
  }

  /**
   * A match goes before a friends' room, and a friends' room before a zone. Without room data
   * nothing is drawn in the second case.
   */
  private showGameKind(start: GameStartData) {
    const { buddyRoomInfo } = kl.DATACENTER.GAME_DATA;
    this.at("nd_imTopInfo").active = start.matchId > 0;
    if (start.matchId > 0) {
      this.at("watermark").active = false;
      this.updateIMInfo(start);
      this.updateBackMatchInfo(start);
    } else if (start.isInviteRoom) {
      if (buddyRoomInfo?.roomRule?.roomType === 0) this.onBuddyRoomInfo(buddyRoomInfo);
    } else {
      this.showNormalWatermark(zoneTitle(start.gameZoneInfo));
    }
  }

  private countRoundDown(seconds: number) {
    // The old clock must stop first, or two of them would write into the same labels.
    this.stopClock?.();
    this.at("nd_imTopInfo/nd_timedown").active = seconds > 0;
    if (seconds === 0) return;
    // Counts towards a fixed moment in milliseconds, while what is left comes back in seconds: 65
    // gives "0 1" and "0 5".
    this.stopClock = countDown(this, kl.DATACENTER.COMMON_DATA.nowTime + seconds * 1000, (left) => {
      this.part("nd_imTopInfo/nd_timedown/lb_min", Label).text = spacedDigits(Math.floor(left / 60));
      this.part("nd_imTopInfo/nd_timedown/lb_sec", Label).text = spacedDigits(left % 60);
    });
  }

  private showLevel(name: string, level: number, tries = 0) {
    this.part(`levelNode/${name}/lb_level`, Label).text = level > 0 ? changeLevelToString(level) : "?";
    // The tries matter at A alone: a side at K with two tries shows none.
    const isTrying = level === ECardNumber.eRA && tries > 0;
    this.at(`levelNode/${name}/try`).active = isTrying;
    this.part(`levelNode/${name}/try/lb_try`, Label).text = `${tries}`;
  }
}

const zoneTitle = (zone: GameZoneInfo) => `${getRoomTypeName(getRoomType(zone))} ${zone.name}`;

function roundText({ roundNum, roundAllSec, playNum, allPlayNum }: MatchPlayInfo): string {
  const round = `第${numberToChineseDigits(roundNum)}轮`;
  // A round with a fixed length tells its minutes, rounded down, so 90 seconds are 1. Otherwise
  // playNum counts from 0, and 0 of 4 reads "打1/4副牌".
  if (roundAllSec > 0) return `${round} 时长:${Math.floor(roundAllSec / 60)}分钟`;
  return `${round} 打${playNum + 1}/${allPlayNum}副牌`;
}

/** 5 is "0 5". */
const spacedDigits = (n: number) => [...`${n}`.padStart(2, "0")].join(" ");
