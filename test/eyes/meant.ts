/** What the tour would blame, and is right all the same: words of its report, each with the reason. */
const meant: readonly [fault: RegExp, why: string][] = [
  [
    /^covered content\/.* under global_layer_mgr\/Toast/,
    "The entries of a list that comes while a toast stands lie under it until it goes.",
  ],
  [
    / under .*(topMenu\/menuNode|txt_tip_multiple|tip_score_detail|InviteMyStandings\/body\/menu)/,
    "They hang over the rest while the player looks at them.",
  ],
  [
    / under (.*(PlayerInfoNode|GameChat)\/|body\/about\/|body\/(singles|tens)\/prop|view\/content\/item)/,
    "They lie over the table until the player taps beside them.",
  ],
  [/ under chat\d\//, "What a player says lies over his own name, gold and grade."],
  [/ under .*((effect|prop)\/stage|props)\//, "What a play or a thrown thing stirs up has gone in a moment."],
  [/ under .*GameResult\/body\/multiple_info/, "The details lie over the result until they are tapped away."],
  [/headIcon: lies under .*gamedesk_ui\/loading/, "Nothing can be touched while players are sought."],
  [/ under .*LoadingLayer/, "Nothing can be touched while the game is busy."],
  [/ under gamedesk_ui\/card_record/, "The card recorder lies on the hand, and the player moves it."],
  [
    /^low .*ndPanel1\/flush_bomb/,
    "What the lit suits mean is looked up once, and the touch is only 11 too low.",
  ],
  [/ under body\/nd_start\/band/, "The last seconds before a match lie over everything."],
  [/^cut .*(mask\/lb_roll|nd_roll\/strip)/, "News roll, as does a name that is longer than its room."],
  [/^overlap .*"×\d+" overlap/, "What a bomb doubles flies from the cards to its counter."],
  [/^ending .*hall_left_menu\/column/, "It rolls by when the hall opens."],
  [/^ending body\/pages\/list/, "Dots and arrows tell of more pictures."],
  [/^ending .*Dialog\/body\/wheel/, "What is chosen stands between the others."],
  [/^ending .*\/sv_head/, "The heads only show that many have signed up."],
  [/^(overlap|cut) .*display\/(shrink|clip)/, "The gallery shows how a text is cut."],
];

/** Excuses that nothing needed may go. */
const used = new Set<RegExp>();

/**
 * The first fitting entry wins and it alone is marked as used. A fault with " under
 * chat1/effect/stage/" fits the entry for chat and the later one for effects, yet only the chat
 * entry is credited. So the order of the list decides what needless() reports, and a broad pattern
 * placed early can leave a narrower one looking unneeded.
 */
export function isMeant(fault: string): boolean {
  const excuse = meant.find(([words]) => words.test(fault));
  // The set holds the RegExp objects themselves, so needless() has to look up the same instances
  // from the list; an equal pattern written anew would not be found.
  if (excuse) used.add(excuse[0]);
  return !!excuse;
}

/**
 * Tells something only once all faults have gone through isMeant: before the first call it returns
 * the whole list. Marks add up and are not cleared between calls. Each pattern comes back as its
 * source with the slashes, such as "/ under .*LoadingLayer/".
 */
export const needless = () => meant.filter(([words]) => !used.has(words)).map(([words]) => String(words));
