/*
 * Builds the record that a new account begins with. The form of the name decides how: a guest's
 * name turns into a nickname made from its six characters and takes the gender of the random head,
 * while another name is shortened, checked, and goes with the gender that was told.
 */
import { EGender } from "../../src/wire/accounts";
import { shortened } from "../../src/wire/names";
import { passesForHouse } from "../players/passesForHouse";
import { genderOf, HEADS } from "../profile/content";
import { FRIENDS, MOODS, START } from "./content";

/** What a client calls a guest, whom nobody has asked who he is: six characters of chance. */
const GUEST = /^rzgd-([0-9a-z]{6})$/;

/** With what a player starts. */
export function newcomer(name: string, gender: number, now: number, random: () => number) {
  const guest = guestName(name);
  const icon = 1 + Math.floor(random() * HEADS);
  const told = gender === EGender.eFemale ? EGender.eFemale : EGender.eMale;
  return {
    registered: now,
    nickname: guest || ownName(name) || "牌友",
    gender: guest ? genderOf(icon) : told,
    icon,
    iconChanged: now,
    gold: START.gold,
    diamonds: START.diamonds,
    items: START.items.map((piece, index) => ({ id: index + 1, ...piece })),
  };
}

function guestName(name: string): string | undefined {
  const chance = Number.parseInt(GUEST.exec(name)?.[1] ?? "", 36);
  if (Number.isNaN(chance)) return undefined;
  // The remainder picks the mood and the quotient the friend: with 10 moods, chance 123 would take
  // mood 3 and friend 12, wrapped round the list.
  const mood = MOODS[chance % MOODS.length];
  return `${mood}的${FRIENDS[Math.floor(chance / MOODS.length) % FRIENDS.length]}`;
}

function ownName(name: string): string | undefined {
  // Shortened before the check, so that what is checked is what is kept.
  const own = shortened(name);
  return passesForHouse(own) ? undefined : own;
}
