/**
 * The game as a table plays it, without sockets, clocks or gold: `startDeal` deals the cards, `double`, `give` and
 * `play` are the players' moves, `climb` takes the series on to the next deal and `settle` tells who pays what.
 */
export type { Deal, Gift, Phase, Top, TrumpCard } from "./Deal";
export { double } from "./double";
export { hasPlayed, without } from "./hand";
export { dealLesson } from "./lesson";
export { climb } from "./levels";
export { shuffle } from "./pack";
export { nextInPlay, play, type Turn } from "./play";
export { beginAgain, newSeries, nextLevelOf, type Series, startDeal } from "./Series";
export { nextTo, partnerOf, SEATS, type Seat, sideOf } from "./seats";
export { doublesOf, settle } from "./stakes";
export { cardsToGive, give } from "./tribute";
export { changeSeats, seatedIn } from "./trumpCard";
export { mustMove } from "./turns";
export { type View, viewOf } from "./view";
export { type Win, winOf } from "./win";
