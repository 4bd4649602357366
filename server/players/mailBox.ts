import { randomUUID } from "node:crypto";
import { NewMsgReceiveSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { type Amount, amountOf, findItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { type Letter, letters } from "../mail/content";
import type { Player } from "./Player";

interface SentLetter extends Letter {
  id: string;
  sent: number;
  /** The player has it in his list. */
  isListed?: boolean;
}

/** What a player hasn't read or emptied yet, the newest first, and the names of the letters to everybody that he has had. */
const mailBox = accountPart("mail", () => ({ letters: [] as SentLetter[], had: [] as string[] }));

export function sendLetter(player: Player, letter: Letter) {
  const id = randomUUID();
  mailBox.of(player.account).letters.unshift({ ...letter, id, sent: player.clock.now() });
  player.save();
  player.send(NewMsgReceiveSchema, { newUserMsg: { msgID: id, subject: letter.subject } });
}

/** With those to everybody that have come since he last looked. */
export function lettersOf(player: Player): readonly SentLetter[] {
  const box = mailBox.of(player.account);
  for (const [name, letter] of Object.entries(letters)) {
    if (box.had.includes(name)) continue;
    box.had.push(name);
    sendLetter(player, letter);
  }
  return box.letters;
}

/** The part of his letters that a player sees at once. */
export function listLetters(player: Player, count: number): readonly SentLetter[] {
  const letters = lettersOf(player);
  for (const [index, letter] of letters.entries()) letter.isListed = index < count;
  player.save();
  return letters.slice(0, count);
}

/** What is in a letter for the player to take, as far as there still are such goods. */
export const goodsIn = ({ goods = [] }: Letter): Amount[] =>
  goods.filter(({ item }) => findItem(item)).map(({ item, count }) => amountOf(item, count));

export const isFull = (letter: Letter) => goodsIn(letter).length > 0;

/** Gives the player all that is in these letters, which are done with then. */
export function empty(player: Player, full: readonly SentLetter[]) {
  const counts = new Map<number, number>();
  for (const { magicInfo, count } of full.flatMap(goodsIn)) {
    counts.set(magicInfo.magicID, (counts.get(magicInfo.magicID) ?? 0) + count);
  }
  putAway(player, full);
  exchange(
    player,
    free,
    [...counts].map(([item, count]) => amountOf(item, count)),
  );
}

export function putAway(player: Player, done: readonly SentLetter[]) {
  const box = mailBox.of(player.account);
  box.letters = box.letters.filter((letter) => !done.includes(letter));
  player.save();
}
