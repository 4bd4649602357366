import { EMagicFid } from "../../src/wire/items";
import { amountOf, gold } from "../goods/catalogue";

/** What each video in the hall brings, so many times a day. */
export const dailyGoods = [gold(2000), amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 3)];
export const DAILY_VIDEOS = 3;

/** What a video brings after a deal, as a share of what was lost or won. */
export const SHARE_OF_LOSS = 0.5;
export const SHARE_OF_WIN = 0.3;
/** Wins and losses below so many stakes are nothing to speak of. */
export const GREAT = 4;

/** A share that a winner gets in any case, and so many times as much after a video. */
export const SHARE_AS_GIFT = 0.1;
export const BY_VIDEO = 3;

/** What comes with the gold of a surprise after a win, and of encouragement after a loss. */
export const surprise = [amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 1), amountOf(EMagicFid.eFid_Win_Dbl_Card, 1)];
export const encouragement = [amountOf(EMagicFid.eFid_Gd_JPQ_CNT, 1)];

export const TIMES_A_DAY = 5;
/** Who can go on as he is is not asked after every game, and not in his first ones. */
export const PAUSE_MS = 10 * 60_000;
export const FIRST_GAMES = 5;
