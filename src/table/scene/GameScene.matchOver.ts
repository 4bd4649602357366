import { SEATS_AT_A_TABLE } from "../../cards/GameEnums";
import { openMatchEnd, openRound } from "../../common/game/matchRoad";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { DEALS_TOGETHER, EMatchNoticeType } from "../../wire/matches";
import type { RspGDMatchNotice } from "../../wire/messages";
import type { GameScene } from "./GameScene";

const { eIM_CurrentRank, eIM_Eliminate, eIM_NewGameStart, eIM_Over } = EMatchNoticeType;
const { im_game_over, im_round_over, im_round_statics } = PrefabConf.Hall;

/** The news may be of this round, or of one of the next, when other tables were faster. */
const ROUNDS_AHEAD = [0, 1, 2];

/** So long players see what a deal has brought where its result comes first. */
const DEAL_SECONDS = 3;

/** Leads on from a deal of a match, as soon as the server has told where. */
export function followMatch(scene: GameScene, hasSeenDeal = false) {
  const { overData, startData } = kl.DATACENTER.GAME_DATA;
  if (!overData || !startData) return undefined;
  const next = openNext(scene, hasSeenDeal);
  scene.awaitsMatch = !next;
  return next;
}

function openNext(scene: GameScene, hasSeenDeal: boolean) {
  const { GAME_DATA } = kl.DATACENTER;
  const { matchId, startData } = GAME_DATA;
  const { roundNum = 1, playNum = 0 } = startData?.matchPlayInfo ?? {};
  const find = (type: number, round?: number) => GAME_DATA.findMatchNotice(type, matchId, round);
  const end = find(eIM_Over) ?? find(eIM_Eliminate);
  const round = ROUNDS_AHEAD.map((ahead) => roundNum + ahead).find(
    (round) => find(eIM_CurrentRank, round) ?? find(eIM_NewGameStart, round),
  );
  if (round === undefined) return end && openMatchEnd(end);

  const currRank = find(eIM_CurrentRank, round);
  const isLast = !!startData?.endsRound;
  const dealsTogether = GAME_DATA.getZVMatchInfo(matchId)?.shuffle === DEALS_TOGETHER;
  const isSummed = GAME_DATA.findRoundStatics(matchId, roundNum)?.roundStatics.length === SEATS_AT_A_TABLE;
  if (dealsTogether && !hasSeenDeal && !isSummed && (isLast || !end)) return showDeal(scene, currRank);

  const told = openRound({ matchId, curRound: roundNum }, currRank);
  if (told) return told;
  if (currRank && isLast) return kl.POPLAYER_MGR?.open(im_round_over, { currRank });
  if (end) return openMatchEnd(end);
  if (dealsTogether) return currRank && kl.POPLAYER_MGR?.open(im_game_over, { currRank });
  const roundStatics = GAME_DATA.findRoundStatics(matchId, roundNum, playNum + 1);
  return GAME_DATA.isTuanTuan
    ? kl.POPLAYER_MGR?.open(im_round_statics, { currRank, roundStatics })
    : kl.POPLAYER_MGR?.open(PrefabConf.Guandan.game_result, GAME_DATA.overData!);
}

/** It stays until the next screen stands, or the next deal begins. */
async function showDeal(scene: GameScene, currRank: RspGDMatchNotice | undefined) {
  const { overData } = kl.DATACENTER.GAME_DATA;
  const result = await kl.POPLAYER_MGR?.open(im_round_statics, { currRank, overData });
  scene.scheduleOnce(async () => {
    if (result?.isValid === false) return;
    if ((await followMatch(scene, true)) && result?.isValid) result.destroy();
  }, DEAL_SECONDS);
}
