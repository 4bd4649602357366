/*
 * Sends the fixed award as a gift through `exchange`; the account must have reached the new grade
 * before the call, since `eventId` is read from it.
 */
import { EMagicIssueType } from "../../src/wire/items";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import { gradeOf } from "../players/profile";
import { award } from "./content";

/** Celebrates the grade that a player has just reached. */
export function awardGrade(player: Player) {
  const eventId = gradeOf(player.account);
  exchange(player, free, award, { issueType: EMagicIssueType.eGradeUpMIT, eventId });
}
