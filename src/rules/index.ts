export { beats } from "./beats";
export { cardOf, DECK, ECardNumber, ECardSuit, rankOf, suitOf } from "./cards";
export { type Deal, isWild, worth } from "./deal";
export { hints, type Layout } from "./hints";
export { ECardType, type Play, type PlayCard, type Strength } from "./play";
export { recognise, recogniseTable } from "./recognise";
