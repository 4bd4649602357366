import { WayBack } from "../common/WayBack";
import { checkRoomInfo } from "../common/zones/checkRoomInfo";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import type { OpenArgs, ScreenEntry } from "../core/Screens";
import { ERoomType } from "../core/TypeDefs";
import { EHallMiddleIconType, EHallModuleId, ELobbyReqType } from "../wire/hall";
import type { GamePlayTypeInfo } from "../wire/messages";
import { EInviteRoomAction } from "../wire/rooms";
import type { HallScene } from "./HallScene";
import { askForGame } from "./HallScene.zones";

const { Hall } = PrefabConf;
const { eMatchNormal, eMatchPrize, eMatchSelfBuild } = EHallModuleId;

/** The hall hears when the player comes back from the screen. */
async function open<Entry extends ScreenEntry>(scene: HallScene, entry: Entry, ...args: OpenArgs<Entry>) {
  const node = await kl.POPLAYER_MGR?.open(entry, ...args);
  node?.get(WayBack)?.setBtnBack(() => scene.clickBackBtn());
}

const OPENINGS: Record<EHallMiddleIconType, (scene: HallScene, playType?: GamePlayTypeInfo) => unknown> = {
  [EHallMiddleIconType.eDefault]: () => {},
  [EHallMiddleIconType.eMatchIcon]: onClickMatchIcon,
  [EHallMiddleIconType.eInviteIcon]: onClickInviteIcon,
  [EHallMiddleIconType.eClassicIcon]: onClickClassicIcon,
};

export function openMiddleEntry(
  scene: HallScene,
  type: EHallMiddleIconType,
  playType?: GamePlayTypeInfo,
): void {
  OPENINGS[type](scene, playType);
}

/** The zones of a play type. */
function onClickClassicIcon(scene: HallScene, playType?: GamePlayTypeInfo): void {
  if (!checkRoomInfo()) return;
  open(scene, Hall.gamezone_list, playType?.playType || ERoomType.eClassicRoom);
}

/** Back into the player's room or game, if he has one, else to make a room. */
async function onClickInviteIcon(scene: HallScene): Promise<void> {
  const { GAME_DATA, HALL_DATA } = kl.DATACENTER;
  const { refusal: noGame } = await askForGame(ELobbyReqType.eResumeGame);
  if (!noGame || HALL_DATA.clickZoneInfo) return;
  const { refusal: noRoom } = await ask({
    send: () => kl.NET.GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eReturnMyRoomInfo),
    answer: EventDefs.Invite.room_info,
    refused: "",
  });
  // He may have begun to watch one meanwhile, where he needs no seat.
  if (!noRoom || !scene.isValid || GAME_DATA.buddyRoomInfo?.mySeatNo === 0) return;
  GAME_DATA.leaveRoom();
  open(scene, Hall.invite_create_room);
}

/** The list of the only kind of matches that there is, else all kinds. */
function onClickMatchIcon(scene: HallScene): void {
  const kinds = kl.DATACENTER.HALL_DATA.getMatchEntryModuleIds();
  if (kinds.length > 1) open(scene, Hall.im_zone, {});
  else if (kinds[0] === eMatchPrize) toPrizeMatchList(scene);
  else if (kinds[0] === eMatchSelfBuild) toSelfBuildMatchList(scene);
  else toNormalMatchList(scene);
}

/** With a match's id that match comes first. */
export const toNormalMatchList = (scene: HallScene, matchId = 0) => toMatchZone(scene, eMatchNormal, matchId);
export const toPrizeMatchList = (scene: HallScene, matchId = 0) => toMatchZone(scene, eMatchPrize, matchId);

function toMatchZone(scene: HallScene, kind: number, matchId: number): void {
  if (!kl.DATACENTER.HALL_DATA.hasMatchEntryInfo(kind)) return;
  open(scene, Hall.im_zone, { matchId });
}

function toSelfBuildMatchList(scene: HallScene): void {
  if (kl.DATACENTER.HALL_DATA.hasMatchEntryInfo(eMatchSelfBuild)) open(scene, Hall.im_self_build_list);
}
