/*
 * Shows a room for eight players at two tables: the gathering, the play, and the standings during
 * and after it. `room` writes the room into GAME_DATA and `scores` makes up the deals, both using
 * `ids` and the same seat order, so that people match between the two. The first room must be
 * stored before GameScene loads, and the steps are offered once its invitation screen is up. Some
 * steps open a screen with its data, others send the data later as an event.
 */
import { create } from "@bufbuild/protobuf";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EDuplicateRoomFrom } from "../../src/core/TypeDefs";
import { scenes } from "../../src/engine";
import { MODES } from "../../src/rooms/roomRule";
import {
  type RspGDBuddyRoomInfo,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomStandingStaticsSchema,
  type RspGDBuddyRoomStandings,
  RspGDBuddyRoomStandingsSchema,
} from "../../src/wire/messages";
import { ROBOT } from "../../src/wire/rooms";
import { PLAYERS } from "../unit/deal";
import { EIGHT, HEADS, LONG_NAMES, VIP_GRADES } from "./guests";
import { begin } from "./moments";
import { showAlone, startTable } from "./startGame";

const ROOM = 205867;
const LONG = [...LONG_NAMES, ...EIGHT.slice(4)];
const ids = [...PLAYERS, 201, 202, 203, 204];

await startTable();
const { GAME_DATA, USER_DATA } = kl.DATACENTER;
// Has to precede the first call of `room`, which takes the master from USER_DATA.
Object.assign(USER_DATA, { userID: PLAYERS[0], nickname: EIGHT[0] });

/** The own player is its master. */
function room(names: readonly string[], fields: Partial<RspGDBuddyRoomInfo> = {}) {
  // An empty name leaves its seat free without moving the others: in `gathering` seat 4 is missing
  // and the next player still sits at 5. Seat 7 is a robot and ready, and seat 2 is offline.
  const made = create(RspGDBuddyRoomInfoSchema, {
    roomNo: ROOM,
    roomRule: MODES.duplicate,
    masterId: USER_DATA.userID,
    mySeatNo: 1,
    tableInfos: [1, 2].map((tableNo) => ({ tableNo })),
    roomPlayers: names.flatMap((nickname, i) =>
      nickname
        ? {
            userId: ids[i],
            seatNo: i + 1,
            nickname,
            icon: HEADS[i],
            vipGrade: VIP_GRADES[i],
            readyStatus: Number(i === 0 || i === 6),
            userType: i === 6 ? ROBOT : 0,
            onlineStatus: Number(i !== 1),
          }
        : [],
    ),
    ...(fields as object),
  });
  GAME_DATA.buddyRoomInfo = made;
  GAME_DATA.buddyRoomInfoDuplicate = made;
  return made;
}

room(EIGHT.slice(0, 1));
await scenes.load("GameScene");
// Looks once a frame, with no limit, so the page stops here if the screen does not come.
while (!kl.POPLAYER_MGR?.findPopNodeByName("InviteDuplicateUI")) await new Promise(requestAnimationFrame);

function gather(...of: Parameters<typeof room>) {
  room(...of);
  const from = EDuplicateRoomFrom.eWaiting;
  return kl.POPLAYER_MGR?.open(PrefabConf.Guandan.invite_duplicate_ui, { from });
}

/** So many deals at each table. */
function scores(first: number, second = first) {
  // Points of the two sides in four deals, repeated in turn. The second table starts one deal
  // later, so the two differ from the first deal on.
  const won = [
    [3, 0],
    [0, 2],
    [1, 0],
    [0, 3],
  ] as const;
  // In deal 0 of the first table, [3, 0] gives the seats ranks 1, 2, 3 and 4. With [0, 2] they get
  // 2, 1, 4 and 3. Trumps run from 2 to 14, so thirteen deals show each once.
  const tableStandings = [first, second].map((count, table) => ({
    tableNo: table + 1,
    playResult: Array.from({ length: count }, (_, deal) => ({
      playId: 100 * (table + 1) + deal,
      trump: 2 + (deal % 13),
      resultUser: [0, 1, 2, 3].map((seat) => ({
        seatNo: 4 * table + seat + 1,
        userId: ids[4 * table + seat],
        nickname: EIGHT[4 * table + seat],
        vipGrade: VIP_GRADES[seat],
        addScore: won[(deal + table) % won.length]![seat % 2],
        totalScore: 5 - 2 * (seat % 2),
        ranking: (won[(deal + table) % won.length]![seat % 2] ? 1 : 2) + (seat > 1 ? 2 : 0),
      })),
    })),
  }));
  return create(RspGDBuddyRoomStandingStaticsSchema, { redScore: 14, blueScore: 8, tableStandings });
}

function standings(...of: Parameters<typeof scores>) {
  room(EIGHT, { redTeamName: "江淮飞虎队", blueTeamName: "" });
  return kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_standing_duplicate, scores(...of));
}

const steps: Record<string, () => unknown> = {
  alone: () => gather(EIGHT.slice(0, 1)),
  gathering: () => gather([...EIGHT.slice(0, 3), "", ...EIGHT.slice(4, 7)]),
  guest: () => gather(LONG, { masterId: 201, redTeamName: "江淮第一飞虎队" }),
  async between() {
    const tableInfos = [1, 2].map((tableNo) => ({ tableNo, playNum: 2 }));
    // The argument is evaluated first, so GAME_DATA already holds the new room when the listeners
    // run.
    EventMgr.emit(EventDefs.Invite.room_info, room(EIGHT, { playNum: 2, tableInfos } as object));
  },
  playing() {
    room(EIGHT);
    begin(undefined, { roomId: ROOM, roomMultiple: 1, gameZoneInfo: { playType: 2, zoneWin: 1 } });
  },
  oneDeal: () => standings(1),
  unfinished: () => standings(3, 2),
  finished: () => standings(8),
  manyDeals: () => standings(13),
  async otherTable() {
    room(EIGHT);
    await kl.POPLAYER_MGR?.open(PrefabConf.Guandan.invite_standings_duplicate, { roomNo: ROOM, tableNo: 2 });
    await new Promise(requestAnimationFrame);
    // Takes the second table's deals, to agree with the tableNo asked for above.
    const [, { playResult }] = scores(3).tableStandings as [unknown, RspGDBuddyRoomStandings];
    EventMgr.emit(EventDefs.Invite.room_standings, create(RspGDBuddyRoomStandingsSchema, { playResult }));
  },
  review: () => kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_review_duplicate, scores(8)),
  async current() {
    // Seat 6 is at the second table, whose seats in `scores` are 5 to 8.
    room(LONG, { mySeatNo: 6 });
    await kl.POPLAYER_MGR?.open(PrefabConf.Guandan.buddyroom_review_duplicate);
    await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    // Unlike in `review`, the screen was opened without scores and gets them from this event two
    // frames later.
    EventMgr.emit(EventDefs.Invite.game_over_room_standingstatics, scores(3, 2));
  },
};

showAlone(steps, "InviteUI");
