import { joinRoom } from "../common/game/joinRoom";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { platformSdk } from "../core/phone/platformSdk";
import type { EnterOptions } from "../core/phone/SdkFactory";
import { SystemMgr } from "../core/phone/SystemMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EPopNodeName } from "../core/TypeDefs";
import { isObject, parseJson } from "../core/utils/json";
import type { EnterParam } from "../net/records/UserData";
import { EBonusReqType } from "../wire/bonuses";
import { EUseMagicReq } from "../wire/items";
import type { HallScene } from "./HallScene";
import { toNormalMatchList, toPrizeMatchList } from "./HallScene.entries";
import { idIn, readLaunch } from "./launchParams";
import { claimLinkAwards } from "./linkAwards";

const { enter_options, watched_room } = StorageKeys.Global;

const isOptions = (value: unknown): value is EnterOptions => isObject(value);

/** Says whether the way in which the game was opened has led somewhere. */
export function onShow(scene: HallScene): boolean {
  const { USER_DATA } = kl.DATACENTER;
  const options = takeOptions();
  const param = Object.assign(USER_DATA.enterParam, readLaunch(options));
  if (options.scene) {
    if (SystemMgr.isWechatGame) claimLinkAwards();
    USER_DATA.inviteUserId = param.inviteUserId ?? 0;
  }
  if (param.reward)
    kl.NET.OTHERMSG_PROXY.otherBonusReq(EBonusReqType.eRegisterAward, { param1: param.reward });
  const hasLed = follow(scene, param);
  if (!hasLed) watchAgain();
  return hasLed;
}

/** Who has loaded the page anew in a room that he watched, or lost his session, is back there if it still exists. */
export function watchAgain() {
  const { buddyRoomInfo, roomVisit } = kl.DATACENTER.GAME_DATA;
  if (buddyRoomInfo || roomVisit.isOnTheWay) return;
  const roomNo = idIn(LocalStorageMgr.getItem(watched_room));
  LocalStorageMgr.removeItem(watched_room);
  if (roomNo) joinRoom(roomNo, { refused: "" });
}

/** A restart of the mini game hands on what it was opened with. */
function takeOptions(): EnterOptions {
  const stored = LocalStorageMgr.getItem(enter_options);
  LocalStorageMgr.removeItem(enter_options);
  return (
    parseJson(stored, isOptions, "HallScene safeJsonParse error") ??
    platformSdk()?.getEnterOptionsSync() ??
    {}
  );
}

type Route = (scene: HallScene, param: EnterParam) => unknown;

/** Between two rounds of a match the player can't go to a room or another match. */
function follow(scene: HallScene, param: EnterParam): boolean {
  const route = (isOpen(EPopNodeName.IMRoundOver) ? undefined : awayFromMatch(param)) ?? always(param);
  route?.(scene, param);
  return !!route;
}

function awayFromMatch({ roomNo, matchId, toScene }: EnterParam): Route | undefined {
  if (roomNo) return enterRoom;
  if (matchId) return signUp;
  if (toScene === "MatchList") return openNormalList;
  return toScene === "PrizeMatchList" ? openPrizeList : undefined;
}

function always({ toScene, launchSign }: EnterParam): Route | undefined {
  if (toScene === "QuickStart") return () => EventMgr.emit(EventDefs.Lobby.quick_start_game);
  return launchSign ? exchangeSign : undefined;
}

function enterRoom(_: HallScene, { roomNo = 0, inviteUserId }: EnterParam): void {
  if (!kl.DATACENTER.GAME_DATA.buddyRoomInfo) joinRoom(roomNo, { inviteUserId });
}

/** To the sign-up of a match: in a team, with its password, or plainly. */
async function signUp(_: HallScene, { matchId = 0, teamNo = 0, matchPwd, toScene }: EnterParam) {
  if (!(teamNo || matchPwd || toScene === "ToMatch")) return;
  const matchInfo = await findMatch(matchId);
  if (!matchInfo) return;
  if (matchPwd) kl.DATACENTER.GAME_DATA.putMatchPwd(matchId, matchPwd);
  const team = kl.POPLAYER_MGR?.findPopComponentByName("IMTeamSignup");
  if (teamNo && team && Reflect.get(team, "matchId") === matchId) {
    kl.NET.GUANDAN_MATCH_PROXY.joinTeam(matchId, teamNo);
    return;
  }
  for (const name of ["IMSignup", "IMSingleSignup", "IMTeamSignup"])
    kl.POPLAYER_MGR?.removePopNodeByName(name);
  kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo, teamNo });
}

/** Of those that players have built the hall knows only the next ones. */
async function findMatch(matchId: number) {
  const known = kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId);
  if (known) return known;
  const { answer } = await ask({
    send: () => kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId),
    answer: EventDefs.Match.match_detail,
    fits: ({ matchInfo }) => matchInfo?.matchId === matchId,
  });
  return answer?.[0].matchInfo;
}

function openNormalList(scene: HallScene, { launchMatchId }: EnterParam): void {
  if (!isOpen("IMInfoList")) toNormalMatchList(scene, launchMatchId);
}

function openPrizeList(scene: HallScene, { launchMatchId }: EnterParam): void {
  if (!isOpen("IMPrizeMatchList")) toPrizeMatchList(scene, launchMatchId);
}

/** A partner's sign is worth a ticket, whose match the list then brings forward. */
async function exchangeSign(scene: HallScene, param: EnterParam): Promise<void> {
  const { answer } = await ask({
    send: () => kl.NET.MAGIC_PROXY.useMagicReq(EUseMagicReq.eTesmo, 0, 1, param.launchSign),
    refused: "",
  });
  const launchTicketId = idIn(answer?.[0].reason);
  if (!launchTicketId) return;
  Object.assign(param, { launchSign: "", launchTicketId });
  openNormalList(scene, {});
}

const isOpen = (name: string) => !!kl.POPLAYER_MGR?.findPopNodeByName(name);
