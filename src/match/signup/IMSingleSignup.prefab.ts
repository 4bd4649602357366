import type { Edition } from "../../core/kit";
import { screen } from "../../engine";
import { matchPlayer } from "../MatchPlayer.prefab";
import { matchScreen } from "../matchScreen.prefab";
import { IMSingleSignup } from "./IMSingleSignup";
import { prizes, signedList, ways } from "./lobbyParts.prefab";
import { signupEntry, soonStrip, startTime } from "./signupParts.prefab";

const WAYS = { back: "onClickBtnClose", rule: "onClickBtnRule", quit: "onClickQuitSignUp" };

export default ({ palette }: Edition) =>
  screen(
    IMSingleSignup,
    matchScreen("IMSingleSignup", WAYS, [
      ...prizes([72, 236, 360, 320], [44, 110, 400, 610]),
      matchPlayer("my_player", { box: [532, 130, 260, 226], head: 168, fontSize: 34, room: 6 }),
      startTime("time_node", { box: [482, 462, 360, 98], color: palette.cream }),
      signupEntry("entry", { box: [502, 616, 320, 104] }),
      signedList([880, 110, 700, 458], "参赛用户：", { columns: 5, spacing: 8 }, () =>
        matchPlayer("player", { box: [0, 0, 120, 140], head: 98 }),
      ),
      ways(880, 622),
      soonStrip("nd_start"),
    ]),
  );
