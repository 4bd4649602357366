import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { setTimeZone } from "../core/utils/dates";
import { type GameEvent, GameEventConf } from "../wire/app";
import { wrap } from "../wire/envelope";
import {
  AppLifeCycleEventSchema,
  type HandShake,
  HandShakeSchema,
  HeartSchema,
  SysTimeSchema,
} from "../wire/messages";
import { MessageProxy } from "./MessageProxy";
import { NetMgr } from "./NetMgr";
import { NetMsgAssembler } from "./NetMsgAssembler";

const { Net } = EventDefs;

/** The handshake, the server's clock and the beacons of the app's life. */
export class CommCenterProxy extends MessageProxy {
  constructor() {
    super();
    EventMgr.on(Net.connect_open, this.onConnectOpen, this);
    this.hear(HandShakeSchema, this.onHandShake);
    this.hear(HeartSchema, () => console.info("tabo-h5 : recvHeart"));
    this.hear(SysTimeSchema, ({ systime, minutesAhead }) => {
      kl.DATACENTER.COMMON_DATA.nowTime = systime;
      setTimeZone(minutesAhead);
    });
  }

  /** Tells of a moment in the app's life. Each answer sets the clock. */
  serverTimeReq({ type, name }: GameEvent, suffix?: string) {
    this.send(SysTimeSchema, { type, name: suffix ? `${name}:${suffix}` : name });
  }

  /** Asks for the channel that the client had, or for a new one. All else waits for the answer. */
  shakeHandReq(resumes: boolean) {
    const { OP: op, SP: sp, GAME_LANGUAGE: lang, GAME_HALLID: hallID } = kl.CONFIG;
    const handshake = wrap(HandShakeSchema, {
      sucess: resumes,
      channelId: resumes ? NetMgr.instance.channelId : 0,
      userId: resumes ? kl.DATACENTER.USER_DATA.userID : 0,
      serverId: NetMsgAssembler.instance.serverMsgId,
      msgversion: 4,
      ...{ op, sp, lang, hallID },
    });
    NetMgr.instance.greet(handshake);
  }

  sendLifeCycleEvent(type: number) {
    this.sendNow(AppLifeCycleEventSchema, { type });
  }

  /** Only a channel with a login can go on. */
  private onConnectOpen() {
    const net = NetMgr.instance;
    const resumes = net.channelId > 0 && kl.DATACENTER.USER_DATA.userID > 0;
    if (!resumes) {
      net.channelId = 0;
      net.clearMessageQueue();
    }
    this.shakeHandReq(resumes);
  }

  private onHandShake(answer: HandShake) {
    const resumes = NetMgr.instance.channelId > 0;
    // The channel's id would let others take the session over: it stays out of the log.
    console.info(`tabo-h5 : handshake resumes=${resumes} sucess=${answer.sucess}`);
    if (answer.sucess) {
      kl.DATACENTER.USER_DATA.user_ip = answer.ip;
      kl.NET.USER_PROXY.clientActionKeywordsReq();
    }
    if (resumes) this.resume(answer);
    else this.begin(answer);
  }

  private resume({ sucess, channelId }: HandShake) {
    const net = NetMgr.instance;
    net.channelId = sucess ? channelId : 0;
    if (!sucess) {
      kl.DATACENTER.USER_DATA.userID = 0;
      return net.restartNetWork();
    }
    this.serverTimeReq(GameEventConf.reconnect);
    net.repairSendMsgQueue();
    net.endGreeting();
    EventMgr.emit(Net.reconnect_succ);
  }

  private begin({ channelId }: HandShake) {
    NetMgr.instance.channelId = channelId;
    NetMgr.instance.endGreeting();
    if (channelId > 0) {
      this.serverTimeReq(GameEventConf.shankhand);
      EventMgr.emit(Net.handshake_succ);
    } else {
      console.error("tabo-h5 : shankHand fail!");
      EventMgr.emit(Net.handshake_fail);
      EventMgr.emit(Net.connect_fail);
    }
  }
}
