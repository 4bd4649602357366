import { openMatchEnd, openRound } from "../../common/game/matchRoad";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { EMatchNoticeType } from "../../wire/matches";
import type { GameScene } from "./GameScene";

const { eIM_CurrentRank, eIM_Eliminate, eIM_NewGameStart, eIM_Over } = EMatchNoticeType;
const { im_round_over, im_round_statics } = PrefabConf.Hall;

/** The news may be of this round, or of one of the next, when other tables were faster. */
const ROUNDS_AHEAD = [0, 1, 2];

/** Leads on from a deal of a match, as soon as the server has told where. */
export function followMatch(scene: GameScene): void {
  const { overData, startData } = kl.DATACENTER.GAME_DATA;
  if (!overData || !startData) return;
  scene.awaitsMatch = !openNext();
}

function openNext() {
  const { GAME_DATA } = kl.DATACENTER;
  const { matchId } = GAME_DATA;
  const { roundNum = 1, playNum = 0, allPlayNum = 0 } = GAME_DATA.startData?.matchPlayInfo ?? {};
  const find = (type: number, round?: number) => GAME_DATA.findMatchNotice(type, matchId, round);
  const end = find(eIM_Over) ?? find(eIM_Eliminate);
  const round = ROUNDS_AHEAD.map((ahead) => roundNum + ahead).find(
    (round) => find(eIM_CurrentRank, round) ?? find(eIM_NewGameStart, round),
  );
  if (round === undefined) return end && openMatchEnd(end);

  const currRank = find(eIM_CurrentRank, round);
  const told = openRound({ matchId, curRound: roundNum }, currRank);
  if (told) return told;
  if (currRank && allPlayNum === playNum + 1) return kl.POPLAYER_MGR?.open(im_round_over, { currRank });
  if (end) return openMatchEnd(end);
  const roundStatics = GAME_DATA.findRoundStatics(matchId, roundNum, playNum + 1);
  return GAME_DATA.isTuanTuan
    ? kl.POPLAYER_MGR?.open(im_round_statics, { currRank, roundStatics })
    : kl.POPLAYER_MGR?.open(PrefabConf.Guandan.game_result, GAME_DATA.overData!);
}
