/*
 * Plays deals on a desk that `layTable` has laid, and reads the outcome off its nodes: which are
 * active, what their labels say and where they stand. Messages go in through the methods of the
 * desk or over `EventMgr`. What they open is loaded first, so a test awaits `arrivals` before it
 * looks, and moves `clock` by hand for whatever ends after some seconds. `start` is the data of
 * the running deal: tests change its fields before they call the desk, which reads them at that
 * moment. `begin` starts a further deal at the same table.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { PLAYERS } from "../../../test/unit/deal";
import { CardSprite } from "../../cards/CardSprite";
import { GameOverData } from "../../cards/GameOverData";
import { tremble } from "../../common/effects/shows/tremble";
import { tablePlaces } from "../../common/game/tablePlaces";
import { SeatDirection } from "../../common/players/SeatDirection";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { clock, Label, press, Sprite, touch, tween } from "../../engine";
import { overlap } from "../../engine/space";
import { fitStage } from "../../engine/stage";
import { cards } from "../../rules/cards.fixture";
import {
  GameZoneChatMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanPlayCardSchema,
  RspGamePlayTaskInfoSchema,
  RspGDBuddyRoomInfoSchema,
} from "../../wire/messages";
import { EDoubling, EGameState, EGuandanPlayType, ENoticeType } from "../../wire/table";
import { GameChatDialog } from "../talk/GameChatDialog";
import { arrivals, layTable } from "./desk.fixture";
import type { GameDesk } from "./GameDesk";

const { Guandan } = EventDefs;
/** What the game says at the table. */
const said = (desk: GameDesk) => desk.at("notice").children.filter(({ active }) => active);
/**
 * A line without a `body/txt` label is given by its node name, which is how a task banner comes to
 * read as "GameTask" further down.
 */
const textsOf = (desk: GameDesk) =>
  said(desk).map((line) => line.find("body/txt")?.get(Label)?.text ?? line.name);

/**
 * Shared by three tests, so its calls have to be cleared between them: the last one expects none,
 * after the first two have each counted one.
 */
const onLevelCardEnd = vi.fn();

const zone = (zoneAdaptID: number, tax: number, name: string) => ({
  gameZoneInfo: { zoneAdaptID, tax, name, zoneWin: 2, playType: 1, multiple: 1, pointBase: 100 },
});

test("what the players wear is fetched before the cards are dealt", async () => {
  const prepare = vi.spyOn(MultiCategoryResourceManager.instance, "prepare").mockResolvedValue();
  const clothes = [{ cardFrameId: 3001, clickId: 4001 }, {}, { chatFrameId: 2002 }, {}];
  await layTable({
    userInfo: clothes.map((worn, i) => ({ userInfo: { userID: PLAYERS[i], ...worn } })),
  });
  // Flattened, the calls leave open whether the ids are asked for one by one or together. What
  // counts is their order by seat, and that the two players who wear nothing add no entry.
  expect(prepare.mock.calls.flat()).toEqual([3001, 4001, 2002]);
});

test("a new room is greeted, and then told what a deal costs there, once a day", async () => {
  const { desk, begin, GAME_DATA } = await layTable(zone(1, 50, "初级房"));
  // Reads twice, 3.6 seconds apart. That is just over the 3.5 seconds for which a
  // `GameLevelUpDown` line stays, so the second reading finds what had to wait behind the
  // greeting.
  const read = async () => {
    await arrivals();
    const texts = textsOf(desk);
    clock.advance(3.6);
    return [...texts, ...textsOf(desk)];
  };
  expect(await read()).toEqual(["每局门票消耗 50金币"]);
  // The same zone again: it is no new room, and its price has been told.
  await begin();
  expect(await read()).toEqual([]);

  const start = await begin(zone(2, 200, "中级"));
  await arrivals();
  // Players may change seats.
  desk.onGameStart(start);
  // The same deal was started twice here, yet the greeting and the price each come once, the price
  // after the greeting.
  expect(await read()).toEqual(["成功进入中级房进行更高挑战", "每局门票消耗 200金币"]);
  clock.advance(3);
  expect(textsOf(desk)).toEqual([]);
  await begin(zone(1, 50, "初级房"));
  // Back in the first zone only the change of room is worth a word: its price of 50 was told at
  // the start of the test.
  expect(await read()).toEqual(["不幸跌入初级房"]);
  expect(GAME_DATA.gameTaxPrevixRoom).toBe(50);
});

test("a touch anywhere on the felt closes what is open and puts the raised cards down", async () => {
  const { desk, start } = await layTable();
  const own = desk.getMyPlayer()!;
  start.myUserData.card = Uint8Array.from(cards("KS 9C 4S"));
  own.initWithCards(start.myUserData);
  own.selectCard(own.cardSpriteArray.slice(0, 1));
  const menu = desk.gameTopUICom.at("topMenu/menuNode");
  // The menu is checked to be open before the touch, or a menu that never opened would pass as
  // closed.
  const openAndTouch = () => {
    press(desk.gameTopUICom.at("topMenu/btnMenu"));
    expect(menu.active).toBe(true);
    touch.down(560, 620);
    touch.up();
  };
  // During the search for a table `loading` lies over the felt and passes the touch on as
  // `touch_blank_screen`. That closes the menu, but the raised card stays up; only once the layer
  // is hidden does the same touch bring the count from 1 to 0.
  desk.showMatchingLayer(start.gameZoneInfo);
  openAndTouch();
  expect([menu.active, own.getSelectedCards().length]).toEqual([false, 1]);
  desk.hideMatchingLayer();
  openAndTouch();
  expect([menu.active, own.getSelectedCards().length]).toEqual([false, 0]);
});

test("the level card opens the deal, in the place of what the player has said about doubling", async () => {
  const { desk, sent, start } = await layTable();
  EventMgr.on(Guandan.ani_level_card_finish, onLevelCardEnd);
  start.myUserData.doubleFlag = EDoubling.eDoubled;
  const own = desk.getMyPlayer()!;
  own.onDoubleResult(ENoticeType.eDouble);
  expect(own.at("flag_double").active).toBe(true);
  await desk.showAniLevelCardAni();
  expect(own.at("flag_double").active).toBe(false);
  expect(sent.pauseMsgConsume).toHaveBeenCalledWith("levelCard");
  // The promise is settled as soon as the card is shown, not when its show is over. The end is
  // told by the event alone, which needs the clock to move.
  expect(onLevelCardEnd).not.toHaveBeenCalled();
  clock.advance(3);
  expect(onLevelCardEnd).toHaveBeenCalledOnce();
});

test("without its level card the deal goes on at once", async () => {
  const { desk } = await layTable();
  EventMgr.on(Guandan.ani_level_card_finish, onLevelCardEnd);
  vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockRejectedValue(new Error("offline"));
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  await desk.showAniLevelCardAni();
  // No time passes in this test: the failed load itself has to send the event, or the deal would
  // be left waiting for a card that cannot come.
  expect(onLevelCardEnd).toHaveBeenCalledOnce();
  expect(complaint).toHaveBeenCalled();
});

test("the level card of a deal that is over ends nothing", async () => {
  const { desk, begin } = await layTable();
  EventMgr.on(Guandan.ani_level_card_finish, onLevelCardEnd);
  await desk.showAniLevelCardAni();
  // Two cards are cut short here. The first is already up and goes with `clearGameDesk`; the
  // second is deliberately not awaited, so that the next deal begins while it is still loading.
  // Neither may report an end to the new deal.
  desk.clearGameDesk();
  const late = desk.showAniLevelCardAni();
  await begin();
  await late;
  clock.advance(3);
  expect(onLevelCardEnd).not.toHaveBeenCalled();
});

test("a play that finishes a hand shows its place; partners then see each other's cards", async () => {
  const { desk, start, sent } = await layTable();
  const [own, right, face] = start.userDatas.map(({ userId }) => desk.getPlayerByUserId(userId)!);
  const play = (seat: typeof own, fields: object) => {
    const playCard = Uint8Array.from(cards("5D"));
    const body = {
      playUserId: seat!.userId,
      playCard,
      playSrcCard: playCard,
      playCardType: 1,
      playCardValue: 5,
    };
    desk.onPlayCard(seat!, create(GuandanPlayCardSchema, { ...body, ...fields }));
  };
  // An opponent's finish shows his place and asks the server for nothing. The partner's finish
  // below is what sends `settleCardReq`, and the own finish brings the partner's cards along in
  // `faceCard`.
  play(right, { playUserRanking: 3 });
  expect([right!.node.find("items/rankIcon")?.active, sent.settleCardReq.mock.calls.length]).toEqual([
    true,
    0,
  ]);
  play(face, { playUserRanking: 1 });
  expect(sent.settleCardReq).toHaveBeenCalledOnce();
  play(own, { playUserRanking: 2, faceCard: Uint8Array.from(cards("6D")) });
  expect(start.myUserData.showFaceCard).toBe(true);
});

test("who has finished and comes back sees his partner's cards before himself only", async () => {
  const { desk, start } = await layTable();
  start.myUserData.currRanking = 1;
  start.faceUserData.card = Uint8Array.from(cards("6D"));
  desk.initPlayerCards();
  // The counts go by seat, the own first. The partner's single card is laid out in the own place,
  // and his own seat stays empty.
  expect(desk.playerList.map(({ cardSpriteArray }) => cardSpriteArray.length)).toEqual([1, 0, 0, 0]);
});

test("red jokers against the tribute are held up by those who have them", async () => {
  const { desk, start } = await layTable({ kangGong: 1, kgUserId1: 102 });
  const seat = desk.getPlayerByUserId(102)!;
  const mark = seat.at("items/flag_jingonging");
  const shown = () => [mark.active, seat.at("items/resultNode").inChildren(CardSprite).length];
  desk.showKangGong(start);
  expect(shown()).toEqual([true, 2]);
  expect(mark.get(Sprite)?.picture).toBe("table/mark-resist");
  clock.advance(3.1);
  expect(shown()).toEqual([false, 0]);

  // Shown a second time, the mark does not get its three seconds: the turn of that seat takes it
  // away at once, with no move of the clock.
  desk.showKangGong(start);
  seat.readyPlayCard(15);
  expect(mark.active).toBe(false);
});

test("a match that calls its players away from a friends' room begins without the room's seats and points", async () => {
  const { desk, begin, GAME_DATA } = await layTable({ roomId: 9 });
  const roomPlayers = PLAYERS.map((userId, i) => ({ userId, seatNo: i + 1, roomPoint: 3 }));
  const room = create(RspGDBuddyRoomInfoSchema, { mySeatNo: 1, roomPlayers });
  GAME_DATA.buddyRoomInfo = room;
  desk.onBuddyRoomInfo(room);
  await begin({ roomId: 9 });
  // Counts the visible seat badges, then the score labels that read 3, the `roomPoint` given to
  // every player above. Four players in the room make [4, 4].
  const told = () => [
    desk.node.inChildren(SeatDirection).filter((seat) => seat.at("badge").activeInHierarchy).length,
    desk.node.inChildren(Label).filter(({ node, text }) => node.name === "lb_score" && text === "3").length,
  ];
  expect(told()).toEqual([4, 4]);
  // No further room message follows, so the start of the match has to take the badges and points
  // off by itself.
  GAME_DATA.leaveRoom();
  await begin({ gdMatchId: 5 });
  expect(told()).toEqual([0, 0]);
});

test("what a deal has left on the table makes way for the rule of a room where somebody is missing", async () => {
  const { desk, start, GAME_DATA } = await layTable({ roomId: 9 });
  start.myUserData.card = Uint8Array.from(cards("5D"));
  desk.getMyPlayer()!.initWithCards(start.myUserData);
  desk.showReadyBtnDuplicate();
  const left = (guests: number) => {
    const roomPlayers = PLAYERS.slice(0, guests).map((userId, i) => ({ userId, seatNo: i + 1 }));
    GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { mySeatNo: 1, roomPlayers });
    desk.onBuddyRoomInfo(GAME_DATA.buddyRoomInfo);
    const hasButton = desk.at("foreNode/nd_btns_room/btn_ready").activeInHierarchy;
    return { cards: desk.getMyPlayer()!.cardSpriteArray.length, hasButton };
  };
  // With all four in the room the old hand may stay. With three, the table is cleared of the card
  // and the button. When the fourth returns, the button comes back but the card does not.
  expect([4, 3, 4].map(left)).toEqual([
    { cards: 1, hasButton: true },
    { cards: 0, hasButton: false },
    { cards: 0, hasButton: true },
  ]);
});

test("a result that comes after the next deal has begun changes nothing", async () => {
  const { desk, start } = await layTable();
  const over = new GameOverData(
    create(GuandanGameOverMsgSchema, { players: [{ userId: 102, result: { ranking: 3, fortune: -50 } }] }),
  );
  const placeOf = () => desk.getPlayerByUserId(102)!.currRanking;
  // While the running deal is not over, `onGameOver` returns before it touches a seat, so the
  // place stays 0. With the status set to 9 the very same result is let in and gives place 3.
  desk.onGameOver(over);
  expect(placeOf()).toBe(0);
  start.status = 9;
  desk.onGameOver(over);
  expect(placeOf()).toBe(3);
});

test("what the partner has won stands alone, also where it was told whose bombs still count", async () => {
  const { desk, start } = await layTable({
    gameZoneInfo: { playType: EGuandanPlayType.eBombSeq, zoneWin: 2 },
  });
  // A player who has finished makes the back bar tell whose bombs still count. That hint stands
  // where the partner's result will be, so `onGameOver` has to hide it.
  const play = create(GuandanPlayCardSchema, { playUserId: 102, playUserRanking: 1 });
  desk.gameBackUICom.onPlayCard(play);
  start.status = EGameState.eGameOver;
  const players = [{ userId: 103, result: { ranking: 3, fortune: -50 } }];
  desk.onGameOver(new GameOverData(create(GuandanGameOverMsgSchema, { players })));
  // Called directly, in place of a frame, so that everything is arranged before the boxes are
  // compared.
  desk.tick();
  const { worldBox: place } = desk.getPlayerByUserId(103)!.at("items/lb_result");
  const texts = desk.node.inChildren(Label).filter(({ node }) => node.activeInHierarchy);
  // The product is the shared area. It is 0 where two boxes merely touch or lie apart, and such
  // labels are dropped.
  const there = texts.filter(
    ({ node }) => overlap(node.worldBox, place).width * overlap(node.worldBox, place).height,
  );
  expect(there.map(({ text }) => text)).toEqual(["金币-50"]);
});

test("each seat has one speech bubble, and it goes after a while", async () => {
  const { desk } = await layTable();
  const say = async (userId: number, content: string, msgType = 1) => {
    EventMgr.emit(
      Guandan.game_chat_msg_response,
      create(GameZoneChatMsgSchema, { userId, content, msgType }),
    );
    await arrivals();
  };
  // Of the six lines only two leave a bubble: the second of player 102 replaces his first, 999 has
  // no seat, and an empty text or a message of type 2 is not spoken.
  const texts = () => desk.node.inChildren(GameChatDialog).map((bubble) => bubble.part("lbTxt", Label).text);
  await say(102, "快点吧");
  await say(102, "打得好");
  await say(104, "合作愉快，再来一局");
  await say(999, "看客");
  await say(103, "");
  await say(103, "礼物", 2);
  // What needs two lines breaks at its pause.
  expect(texts()).toEqual(["打得好", "合作愉快，\n再来一局"]);
  const gold = desk.at("bottomNode/nd_left/ndGold");
  // The own bubble takes the place of the gold, which is hidden meanwhile. Speaking twice must
  // neither leave a second bubble nor keep the gold hidden after the last one has gone.
  await say(101, "别急");
  await say(101, "让我想一想");
  expect([texts().length, gold.opacity]).toEqual([3, 0]);
  clock.advance(5.1);
  expect([texts(), gold.opacity]).toEqual([[], 255]);
});

test("an open task stays as a tab until the deal is over, a finished one shows above all", async () => {
  const { desk, start, layer } = await layTable();
  const task = (status: number) =>
    create(RspGamePlayTaskInfoSchema, { status, taskName: "打出炸弹", targetValue: 3 });
  await arrivals();
  // Lets the line about the price run out, so that the task is the only thing said at the table.
  clock.advance(4);
  desk.onGamePlayTaskInfo(task(1));
  desk.onGamePlayTaskInfo(task(2));
  await arrivals();
  expect(layer.findPopNodeByName("GameTask")).toBeDefined();
  // Long enough for both: the open task has shrunk to its tab, and the finished one has left the
  // pop layer.
  clock.advance(12);
  const [banner] = said(desk);
  const tab = banner?.find("body/nd_hide");
  expect([tab?.active, tab?.find("lb_taskName")?.get(Label)?.text]).toEqual([true, "打出炸弹(0/3)"]);
  expect(layer.findPopNodeByName("GameTask")).toBeUndefined();
  start.status = 9;
  // The result is heeded only because the status was set first; `removeTasks` then takes the tab.
  desk.onGameOver(new GameOverData(create(GuandanGameOverMsgSchema)));
  expect(said(desk)).toEqual([]);
});

test("a task that comes as its table is left goes with it", async () => {
  const { desk } = await layTable();
  await arrivals();
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  // The banner's arrival under `notice` queues the end of the whole desk, which thus falls into
  // the time `onGamePlayTaskInfo` spends awaiting the banner. Its `isValid` check has to stop it
  // there, as `init` would otherwise work on a destroyed node.
  desk.at("notice").on("childrenChanged", () => queueMicrotask(() => desk.node.destroy()));
  desk.onGamePlayTaskInfo(create(RspGamePlayTaskInfoSchema, { status: 1 }));
  await arrivals();
  expect([desk.isValid, complaint.mock.calls]).toEqual([false, []]);
});

test("a task that takes two lines stays within the own bar", async () => {
  const { desk } = await layTable();
  await arrivals();
  clock.advance(4);
  desk.onGamePlayTaskInfo(
    create(RspGamePlayTaskInfoSchema, { status: 1, taskTips: "打3局金币场，奖励在大厅的“任务”里" }),
  );
  await arrivals();
  clock.advance(1);
  const task = said(desk).find(({ name }) => name === "GameTask")!;
  expect(task.find("body/nd_show")!.worldBox.height).toBeLessThanOrEqual(desk.at("notice").worldBox.height);
});

test("what is said stands alone, and a task waits behind it, but nothing that was said before", async () => {
  const { desk } = await layTable();
  const tellTask = async () => {
    desk.onGamePlayTaskInfo(create(RspGamePlayTaskInfoSchema, { status: 1 }));
    await arrivals();
  };
  // What the deal costs has been told.
  await arrivals();
  clock.advance(4);
  await tellTask();
  // The second toast destroys the first, which still had its 5 seconds to go. It must not return
  // when the second ends after 2.
  kl.POPLAYER_MGR?.sayInScene?.("没有选中牌", 5);
  kl.POPLAYER_MGR?.sayInScene?.("请选择一张牌", 2);
  expect(textsOf(desk)).toEqual(["请选择一张牌"]);
  await tellTask();
  expect(textsOf(desk)).toEqual(["请选择一张牌"]);
  clock.advance(2.1);
  // Two task messages have come by now, one before the toasts and one during them, but a single
  // banner is left waiting.
  expect(textsOf(desk)).toEqual(["GameTask"]);
});

test("seats that arrive one after the other all get their places, also on another screen", async () => {
  const { desk } = await layTable();
  // Not awaited at once, so that frames pass while seats are still loading. `arrange` may then
  // have noted its moment as done with some seats absent, which is why `initAllPlayer` empties
  // `arrangedFor` before it arranges again.
  const arrival = desk.initAllPlayer();
  clock.advance(0.1);
  await arrival;
  for (const width of [1624, 1000]) {
    fitStage({ width, height: 750 });
    clock.advance(0.1);
    const { seats } = tablePlaces({ width, phase: "wait" });
    const heads = desk.playerList.map((seat) => seat.getHeadIcon()!.worldBox);
    expect(heads.map((head, pos) => overlap(head, seats[pos]!.seat).width > 0)).toEqual(Array(4).fill(true));
  }
});

test("whatever gets its place while a bomb shakes the table stands there afterwards", async () => {
  const { desk } = await layTable();
  const places = () =>
    desk.playerList.map((seat) => Object.values(seat.getHeadIcon()!.worldBox).map(Math.round));
  const turn = () => {
    desk.getMyPlayer()!.readyPlayCard(15);
    clock.advance(0.1);
  };
  turn();
  // Taken during a turn. The turn is then cleared, so that the second one has to place the seats
  // anew, this time on a shaking table.
  const still = places();
  desk.getMyPlayer()!.clearTurn();
  clock.advance(0.1);
  const shake = tremble(desk.node).start();
  turn();
  // In mid-shake the world boxes are off, which shows that the tremor is really running. If a
  // place were worked out from such a box and kept, the seats would still be off after the shake.
  expect(places()).not.toEqual(still);
  clock.advance(1);
  await shake.done;
  expect(places()).toEqual(still);
});

test("the frame that first asks for tribute has everything in its place", async () => {
  const { desk } = await layTable();
  const own = desk.getMyPlayer()!;
  const [button, turn] = [own.at("opts/jingonBtnNode"), own.at("clockNode")];
  own.readyPlayCard(15);
  clock.advance(1);
  own.clearTurn();
  // Asks for tribute from within a frame, as a tween's call, after an ordinary turn has left the
  // clock in its place for playing cards.
  tween({ x: 0 })
    .delay(0.1)
    .call(() => own.readyJingong(15, EGameState.eTribute))
    .start();
  // Goes frame by frame and stops at the first one that shows the button. A larger step could skip
  // a single frame in which button and clock overlap.
  while (!button.active) clock.advance(1 / 60);
  expect(overlap(button.worldBox, turn.worldBox).width).toBe(0);
});
