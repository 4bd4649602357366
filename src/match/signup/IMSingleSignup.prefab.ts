/*
 * Lays out the sign-up screen for players who enter alone, as a tree of parts made by shared
 * builders. Each call asks whether the screen is square, picks one of two tables of boxes and
 * hands the parts to `matchScreen`, together with the handler names for its buttons.
 * IMSingleSignup finds parts by the names given here, such as `my_player`, so the two have to
 * change together.
 */
import type { Edition } from "../../core/kit";
import { isSquare } from "../../core/utils/screen";
import { screen } from "../../engine";
import { matchPlayer } from "../MatchPlayer.prefab";
import { matchScreen } from "../matchScreen.prefab";
import { IMSingleSignup } from "./IMSingleSignup";
import { prizes, signedList, ways } from "./lobbyParts.prefab";
import { signupEntry, soonStrip, startTime } from "./signupParts.prefab";

const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", quit: "onClickQuitSignUp" };

/**
 * `ways` has a left and a top but no size, because that row grows with its buttons.
 */
const WIDE = {
  prize: { cup: [72, 236, 360, 320], rule: [44, 110, 400, 610] },
  player: [532, 130, 260, 226],
  time: [482, 462, 360, 98],
  entry: [502, 616, 320, 104],
  signed: { box: [880, 110, 700, 458], columns: 5, entryWidth: 124 },
  ways: [880, 622],
} as const;

/** The player stands over the list of the others. */
const SQUARE = {
  prize: { cup: [50, 180, 360, 320], rule: [44, 124, 372, 560] },
  player: [722, 124, 260, 226],
  time: [50, 710, 360, 98],
  entry: [70, 836, 320, 104],
  signed: { box: [448, 374, 808, 450], columns: 6, entryWidth: 120 },
  ways: [448, 842],
} as const;

export default ({ palette }: Edition) => {
  // `ways` becomes `row` here, since the builder called below has the same name.
  const { prize, player, time, entry, signed, ways: row } = isSquare() ? SQUARE : WIDE;
  return screen(
    IMSingleSignup,
    matchScreen("IMSingleSignup", WAYS, [
      ...prizes(prize.cup, prize.rule),
      matchPlayer("my_player", { box: player, head: 168, fontSize: 34, room: 6 }),
      startTime("time_node", { box: time, color: palette.cream }),
      signupEntry("entry", { box: entry }),
      signedList(signed.box, "参赛用户：", { columns: signed.columns, spacing: 8 }, () =>
        matchPlayer("player", { box: [0, 0, signed.entryWidth, 140], head: 98 }),
      ),
      ways(row),
      soonStrip("nd_start"),
    ]),
  );
};
