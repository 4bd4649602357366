import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { answer, type NewsOf } from "../net/answers";
import { MessageProxy } from "../net/MessageProxy";
import {
  type GamePlayListMsg,
  GamePlayListMsgSchema,
  ReqGoodPlayMsgSchema,
  RspCasualPlayLogMsgSchema,
} from "../wire/messages";
import { EGoodPlayReqType, RECORDED_GAMES } from "../wire/table";
import { EReplayFromWay } from "./GameEnums";
import { ReplayData } from "./ReplayData";

const { GoodPlay } = EventDefs;

const answers = { [GoodPlay.gamezone_play_logs]: answer(RspCasualPlayLogMsgSchema) };

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {
    "GoodPlay.replay_playdata": [replay: ReplayData];
  }
}

/** Recorded games, and the history of those played in gold rooms. */
export class GoodPlayProxy extends MessageProxy {
  /** Of the replay asked for last: an earlier one comes too late. */
  private currReplayPlayId = -1;

  constructor() {
    super();
    this.tell(answers);
    this.hear(GamePlayListMsgSchema, this.onGamePlayList);
  }

  /** What somebody has shared is open to whoever knows from whom it comes. */
  replayReq(fromWay: EReplayFromWay, playId: number, sharerId = 0) {
    this.currReplayPlayId = playId;
    return this.goodPlayReq(EGoodPlayReqType.eSpecificPlayBack, { param: String(fromWay), playId, sharerId });
  }

  /** One page: the first for 0, each further one for the last game of the page before. */
  gameZonePlayLogsReq(lastPlayId: number) {
    return this.goodPlayReq(EGoodPlayReqType.eGameZonePlayLogs, { lastObjID: String(lastPlayId) });
  }

  private goodPlayReq(
    reqType: EGoodPlayReqType,
    about: { param?: string; playId?: number; sharerId?: number; lastObjID?: string },
  ) {
    return this.send(ReqGoodPlayMsgSchema, { reqType, gameID: kl.CONFIG.GAME_ID, ...about });
  }

  private onGamePlayList({ type, transmit, PlayList }: GamePlayListMsg) {
    const game = PlayList.find(({ playID }) => playID === this.currReplayPlayId);
    if (type !== RECORDED_GAMES || !game) return;
    const fromWay = Object.values(EReplayFromWay).find((way) => String(way) === transmit);
    EventMgr.emit(GoodPlay.replay_data, new ReplayData(fromWay ?? EReplayFromWay.eUnknown, game));
  }
}
