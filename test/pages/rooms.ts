/*
 * Shows the waiting room of a friends' game and the results that follow from it, with made-up
 * players. The room is put into the shared game data before the scene is loaded, and the page is
 * ready once `InviteUI` has opened. From then on a step either renews that data and emits it, or
 * opens a popup of standings or results besides.
 */
import { create } from "@bufbuild/protobuf";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { scenes } from "../../src/engine";
import { MODES } from "../../src/rooms/roomRule";
import {
  RspGDBuddyRoomDismissInfoSchema,
  type RspGDBuddyRoomInfo,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingsSchema,
  RspGDBuddyStandingsSchema,
} from "../../src/wire/messages";
import { PLAYERS } from "../unit/deal";
import { endDeal } from "../unit/ending";
import { answered, receive } from "../unit/receive";
import { HEADS, LONG_NAMES, NAMES, VIP_GRADES } from "./guests";
import { begin, deal } from "./moments";
import { showAlone, startTable } from "./startGame";

const ROOM = 205867;

await startTable();
const { GAME_DATA, USER_DATA } = kl.DATACENTER;
Object.assign(USER_DATA, { userID: PLAYERS[0], nickname: NAMES[0] });

/** The own player is its master. */
function room(names: readonly string[], fields: Partial<RspGDBuddyRoomInfo> = {}) {
  const roomRule = { ...MODES.classic, overNum: 14, overAReset: 3, allowAI: true };
  // An empty name leaves its seat free without moving the others: in `friends` the four entries
  // give seats 1, 3 and 4. `fields` come last and replace whole values, so the `roomRule` of
  // `practice` carries nothing over from the one made here.
  GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, {
    roomNo: ROOM,
    roomRule,
    masterId: USER_DATA.userID,
    mySeatNo: 1,
    roomPlayers: names.flatMap((nickname, i) =>
      nickname
        ? {
            userId: PLAYERS[i],
            seatNo: i + 1,
            nickname,
            icon: HEADS[i],
            vipGrade: VIP_GRADES[i],
            readyStatus: i % 2,
            onlineStatus: 1,
          }
        : [],
    ),
    ...(fields as object),
  });
  return GAME_DATA.buddyRoomInfo;
}

room(NAMES.slice(0, 1));
await scenes.load("GameScene");
while (!kl.POPLAYER_MGR?.findPopNodeByName("InviteUI")) await new Promise(requestAnimationFrame);

/**
 * The argument is evaluated first, so `GAME_DATA` already holds the new room when the listeners of
 * the event run.
 */
const waitIn = (...of: Parameters<typeof room>) => EventMgr.emit(EventDefs.Invite.room_info, room(...of));

/** The four played so many deals. */
function standings(count: number, names = NAMES) {
  // The newest deal comes first. With a count of 4, deal 4 gives the first seat 3 points and a
  // total of 3 × 4 = 12, deal 3 gives it −3 and −9. Opposite seats share the sign, and their
  // neighbours get the reverse.
  const playResult = Array.from({ length: count }, (_, i) => ({
    playId: count - i,
    progress: i % 4 ? `升${1 + (i % 3)}级` : "未过A",
    resultUser: PLAYERS.map((userId, seat) => {
      const won = (seat + i) % 2 ? -3 : 3;
      return {
        userId,
        seatNo: seat + 1,
        nickname: names[seat],
        vipGrade: VIP_GRADES[seat],
        ranking: ((seat + i) % 4) + 1,
        addScore: won,
        totalScore: won * (count - i),
      };
    }),
  }));
  return kl.POPLAYER_MGR?.open(
    PrefabConf.Guandan.invite_standings,
    create(RspGDBuddyRoomStandingsSchema, { playResult }),
  );
}

function end(results: readonly number[], names = NAMES) {
  deal();
  room(names);
  GAME_DATA.overData = endDeal({ places: [1, 3, 2, 4], gold: [0, 0, 0, 0] });
  // A result of 2 means lost here: it goes with −12 points and the level 打Q, any other with 12 and
  // 过A.
  const roomPlayers = PLAYERS.map((userId, i) => ({
    userId,
    seatNo: i + 1,
    nickname: names[i],
    vipGrade: VIP_GRADES[i],
    result: results[i],
    roomPoint: results[i] === 2 ? -12 : 12,
    progress: results[i] === 2 ? "打Q" : "过A",
  }));
  const dismissInfo = create(RspGDBuddyRoomDismissInfoSchema, {
    masterUserId: USER_DATA.userID,
    roomPlayers,
  });
  return kl.POPLAYER_MGR?.open(PrefabConf.Guandan.invite_result, {
    dismissInfo,
    progress_info: "本局已过A，对局结束",
  });
}

const steps: Record<string, () => unknown> = {
  alone: () => waitIn(NAMES.slice(0, 1)),
  friends: () =>
    waitIn(["江淮小王子", "", "淮安老李", "清风徐来"], { playNum: 3, playLevel13: 5, playLevel24: 12 }),
  longNames: () => waitIn(LONG_NAMES, { playNum: 3, playLevel13: 10, playLevel24: 14 }),
  practice: () => waitIn(["江淮小王子"], { roomRule: { ...MODES.casual, trainMode: 1 } as never }),
  playing() {
    waitIn(NAMES);
    begin(undefined, { roomId: ROOM, roomMultiple: 1, gameZoneInfo: { playType: 1, zoneWin: 1 } });
  },
  standings: () => standings(4),
  manyStandings: () => standings(60, LONG_NAMES),
  noStandings: () => standings(0),
  ownStandings() {
    const buddyStandings = [1, 2, 3, 101].map((playType, i) => {
      const progress = playType === 1 ? "打Q" : `${4 * i}`;
      return { playType, playTime: Date.now() - i * 3_600_000, progress, roomPoint: 12 - 8 * i };
    });
    // Put in place before the popup opens, so that its request gets the list above.
    kl.NET.GUANDAN_INVITE_PROXY.roomActionReq = answered(() =>
      receive(RspGDBuddyStandingsSchema, { buddyStandings }),
    );
    return kl.POPLAYER_MGR?.open(PrefabConf.Hall.invite_mystandings);
  },
  won: () => end([1, 2, 1, 2]),
  lost: () => end([2, 1, 2, 1], LONG_NAMES),
};

// `InviteUI` is spared because `waitIn` only emits an event and doesn't open it again.
showAlone(steps, "InviteUI");
