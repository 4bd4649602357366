/*
 * Builds the dialog with one table's standings: the common standings layout, topped by a row of
 * tabs named `tables`.
 */
import { tabRow } from "../../core/kit";
import { screen } from "../../engine";
import { standings } from "../InviteStandings.prefab";
import { InviteStandingsDuplicate } from "./InviteStandingsDuplicate";

export default () =>
  screen(
    InviteStandingsDuplicate,
    standings("invite_standings_duplicate", [
      tabRow("tables", { box: [28, 14, 320, 68], fontSize: 28, look: "chip" }),
    ]),
  );
