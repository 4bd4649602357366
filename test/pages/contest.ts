import { create, type MessageInitShape } from "@bufbuild/protobuf";
import "../../src/services";
import { kl } from "../../src/core/kl";
import { renewPopLayer } from "../../src/core/PopLayerMgr";
import { PrefabConf } from "../../src/core/PrefabConf";
import { Component, clock, game, holdPictures, node, scenes, screen } from "../../src/engine";
import { EMatchScoreType, EMatchType } from "../../src/wire/matches";
import {
  type GDZVMatchInfoSchema,
  MatchPlayInfoSchema,
  RspGDMatchNoticeSchema,
  RspInstMatchDetailSchema,
} from "../../src/wire/messages";
import { startDeal } from "../deal";

class Hall extends Component {}

const MATCH = { matchId: 100, instMatchId: 9 };
const PLAYED = create(MatchPlayInfoSchema, { roundNum: 2, playNum: 1, allPlayNum: 4, roundName: "预选赛" });

await game.start();
await holdPictures([
  ...(["kit", "common", "cards", "table", "gameend", "match", "contest", "match/arena"] as const),
  ...(["table/result-back-win", "table/result-back-lose"] as const),
]);
kl.init();
await kl.getOnline();
scenes.show(screen(Hall, node("hall")));
await renewPopLayer();

const { GAME_DATA } = kl.DATACENTER;
const { Hall: Screens } = PrefabConf;

const prize = { matchName: "周末话费大奖赛", matchType: EMatchType.eESport };
const built = { matchName: "江淮十六字长名字的掼蛋邀请赛啊", matchType: EMatchType.eSelfBuild };

/** The match that the player is in. */
function enter(match: MessageInitShape<typeof GDZVMatchInfoSchema>) {
  const awards = [
    { beginRankNo: 1, endRankNo: 2, awardName: "50元话费券" },
    { beginRankNo: 3, endRankNo: 20, awardName: "20积分" },
  ];
  const matchInfo = {
    ...MATCH,
    individual: 1,
    roundCount: 5,
    playCount: 4,
    scoreType: EMatchScoreType.eRoundScore,
    ...(match as object),
  };
  GAME_DATA.putInstMatchDetail(create(RspInstMatchDetailSchema, { matchInfo, awards }));
  startDeal({ gdMatchId: MATCH.matchId, matchPlayInfo: PLAYED });
}

const notice = (fields: MessageInitShape<typeof RspGDMatchNoticeSchema>) =>
  create(RspGDMatchNoticeSchema, { ...MATCH, curRound: 2, ...(fields as object) });

/** How a match ends for a player in the place, with or without an award. */
const over = (place: number, isAwarded: boolean) =>
  kl.POPLAYER_MGR?.open(
    Screens.im_over,
    notice({ type: 27, param1: place, param2: place, param3: Number(isAwarded) }),
  );
const eliminate = (place: number, isAwarded: boolean) =>
  kl.POPLAYER_MGR?.open(Screens.im_eliminate, notice({ type: 25, param1: place, param3: Number(isAwarded) }));

const states: Record<string, () => unknown> = {
  champion() {
    enter(prize);
    return over(1, true);
  },
  second: () => over(2, true),
  unrewarded: () => over(128, false),
  certificate() {
    enter(built);
    return over(5, false);
  },
  cupOfFriends: () => over(3, false),
  eliminated() {
    enter(prize);
    return eliminate(12, true);
  },
  eliminatedEarly: () => eliminate(10_000, false),
};

declare global {
  interface Window {
    contest(state: string): Promise<void>;
  }
}
window.contest = async (state) => {
  kl.POPLAYER_MGR?.removeAllPopNode();
  await states[state]!();
  clock.advance(1);
};
