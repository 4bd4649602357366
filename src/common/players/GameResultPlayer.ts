/*
 * Fills one line of the result from a finished deal. The flag is worked out first, because the
 * badge, the amount, the layout and the bankruptcy scene all depend on it, and it is handed back
 * to the caller. The amount is then counted up by a tween, and the scene follows on timers, so
 * both go on after the update has returned.
 */
import { create } from "@bufbuild/protobuf";
import type { GameOverData } from "../../cards/GameOverData";
import type { GameStartData } from "../../cards/GameStartData";
import type { GameUserData } from "../../cards/GameUserData";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { exchangeMoneyNum } from "../../core/utils/money";
import { isAnonymous } from "../../core/utils/rooms";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { Skeleton } from "../../core/widgets/Skeleton";
import { Component, Digits, Label, Sprite, tween } from "../../engine";
import { type GuandanOverPlayer, type GuandanOverResult, GuandanOverResultSchema } from "../../wire/messages";
import { ROBOT } from "../../wire/rooms";
import { EDoubling, EFortuneFlag } from "../../wire/table";
import { fortuneFlagOf } from "./fortuneFlag";
import { nameOnPaper } from "./nameOnPaper";
import { PlayerHead } from "./PlayerHead";
import { RankIcon } from "./RankIcon";

/**
 * A flag that is missing here, such as that of a doubled amount, shows no badge.
 */
const BADGES: Partial<Record<EFortuneFlag, string>> = {
  [EFortuneFlag.eTop]: "封顶",
  [EFortuneFlag.eMax]: "赢满",
  [EFortuneFlag.eBankrupt]: "破产",
  [EFortuneFlag.eNewcomer]: "免输",
  [EFortuneFlag.eProtected]: "免输",
};

/** How high the digits are, and how wide they may become. */
const DIGITS = { width: 206, height: 62 };
const COUNT_UP_SECONDS = 0.6;
const HIGHEST = 1e12;

/** A player of a deal that is over, and what his line shows beside his gold. */
export interface ResultRow {
  start: GameStartData;
  over: GameOverData;
  seat: GameUserData;
  player: GuandanOverPlayer;
  showUpLevel: boolean;
  showMatchScore?: boolean;
}

/** One player's line of the result. */
export class GameResultPlayer extends Component {
  /** Gives what is special about the gold that the player has won or lost. */
  updateResult({ start, over, seat, player, showUpLevel, showMatchScore }: ResultRow): EFortuneFlag {
    // A player without a result gets a message with default values, so the line can still be
    // drawn.
    const result = player.result ?? create(GuandanOverResultSchema);
    const flag = fortuneFlagOf(start, over, seat, result);
    // The levels belong to the winning side; a loser counts as having gained 0.
    const levels = over.isWin(seat.userId) ? over.upLevelNum : 0;
    this.part("", Sprite).picture = seat.isMe ? "panels/row-own" : "panels/row";
    this.part("rank_icon", RankIcon).updateRank(result.ranking, false);
    this.at("flag_double").active = seat.doubleFlag === EDoubling.eDoubled;
    this.showPlayer(start, seat);
    if (showUpLevel) this.showLevels(levels);
    else this.closeUp(flag);
    // In a match the amount stays out unless the caller asks for it.
    if (start.matchId === 0 || showMatchScore) this.showAmount(amountOf(start, result), flag);
    this.showFlag(flag);
    // The scene plays for the opponents at the left and right, not for the own line or the
    // partner's. Their badge still tells of it.
    if (flag === EFortuneFlag.eBankrupt && !seat.isMe && !seat.isFacePlayer) this.playBankruptcy();
    return flag;
  }

  private showPlayer(start: GameStartData, seat: GameUserData) {
    const { GAME_DATA } = kl.DATACENTER;
    const { userId, iconId, headFrameId, updateTime, playerPos, vipGrade } = seat;
    const guest = GAME_DATA.buddyRoomInfo?.roomPlayers.find((player) => player.userId === userId);
    // The own line keeps its name and picture even where the others are hidden.
    const isHidden = !seat.isMe && isAnonymous(GAME_DATA.getZVMatchInfo(start.matchId));
    this.part("head_icon", PlayerHead).updateHeadIcon({
      userId,
      iconId,
      headFrameId,
      updateTime,
      isAnonymous: isHidden,
      isOwner: start.isInviteRoom && GAME_DATA.buddyRoomInfo?.masterId === userId,
      isRoomRobot: guest?.userType === ROBOT,
      isChecking: !!seat.userInfo?.iconChecking,
    });
    // The style is spread last, so what it sets wins over the values above it.
    this.part("nd_nickname", HorizontalScrollLabel).updateContent({
      content: isHidden ? `玩家${playerPos}` : seat.nickname,
      fontSize: 26,
      ...nameOnPaper(edition().palette.ink, vipGrade, userId),
    });
  }

  private showLevels(gained: number) {
    const { alert, faint } = edition().palette;
    const levels = this.part("lb_uplevel", Label);
    levels.text = gained > 0 ? `升${gained}级` : "-";
    levels.color = gained > 0 ? alert : faint;
  }

  /** Without levels the badge takes their place below the name, which otherwise has the line for itself. */
  private closeUp(flag: EFortuneFlag) {
    const [name, badge] = [this.at("nd_nickname"), this.at("nd_fortuneFlag")];
    // Half the badge's width is added because its x is that of its centre: at a width of 68 it
    // moves 34 to the right, and its left edge meets the start of the name.
    if (BADGES[flag]) badge.x = name.x + badge.width / 2;
    else name.y = 0;
  }

  /** Counts up to the amount, in digits no wider than their room. */
  private showAmount(amount: number, flag: EFortuneFlag) {
    // A notice about the protection is shown instead of a number.
    if (flag === EFortuneFlag.eProtected) return;
    const digits = this.part("lb_gold", Digits);
    const isSpared = flag === EFortuneFlag.eNewcomer;
    // A spared newcomer gets a minus before a zero, whatever the amount says. An amount of 0
    // otherwise counts as a gain and gets a plus.
    const sign = amount < 0 || isSpared ? "-" : "+";
    const size = isSpared ? 0 : Math.abs(amount);
    const show = (part: number) => {
      // The last step takes the size itself, so rounding cannot change the final amount. For 1000,
      // a part of 0.25 shows 250.
      digits.text = sign + textOf(part < 1 ? Math.round(size * part) : size);
    };
    digits.set = sign === "+" ? "gold" : "silver";
    // The full amount is set before the count starts, because the width measured next must be that
    // of the final text.
    show(1);
    // Text 412 wide gives 206 / 412 = 0.5 and so a height of 31; text of 206 or less keeps the
    // full 62.
    digits.height = DIGITS.height * Math.min(1, DIGITS.width / digits.node.width);
    // This copies the full amount, so it has to run before the tween puts smaller numbers into the
    // digits.
    this.part("lb_gold_double", Label).text = flag === EFortuneFlag.eDoubled ? `额外${digits.text}` : "";
    // The tween changes no property and serves as a clock for the count.
    tween(digits)
      .to(COUNT_UP_SECONDS, {}, { onUpdate: (_, fraction) => show(fraction) })
      .start();
  }

  private showFlag(flag: EFortuneFlag) {
    // Without a text the badge is switched off and emptied, so nothing remains from an earlier
    // update.
    const text = BADGES[flag];
    this.at("nd_fortuneFlag").active = !!text;
    this.part("nd_fortuneFlag/txt", Label).text = text ?? "";
    this.at("nd_loss_protection").active = flag === EFortuneFlag.eProtected;
  }

  /** A blade strikes, and a seal says what it has done. */
  private playBankruptcy() {
    this.scheduleOnce(() => {
      kl.AUDIO_MGR.playBankruptEffect();
      this.part("ani_daoguang", Skeleton).play("strike", 1);
    }, 0.8);
    // Both delays run from the same moment, so the seal comes a second after the blade, whose
    // movement is over by then.
    this.scheduleOnce(() => {
      kl.AUDIO_MGR.playBankruptStampEffect();
      this.part("ani_gaizhang", Skeleton).play("stamp", 1);
    }, 1.8);
  }
}

/**
 * Gold is asked about first, so a match played for gold shows gold and not match points.
 */
function amountOf(start: GameStartData, { fortune, matchPoint, score }: GuandanOverResult) {
  if (start.isGold) return fortune;
  return start.matchId > 0 ? matchPoint : score;
}

/** The digits know no unit above 亿. */
function textOf(amount: number) {
  // From 1e12 on the amount is written in whole units of 1e8: 2.5e12 becomes 25000亿.
  return amount < HIGHEST ? exchangeMoneyNum(amount) : `${Math.round(amount / 1e8)}亿`;
}
