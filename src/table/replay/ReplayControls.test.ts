/*
 * Drives a whole watch table through its replay controls and checks what can be seen of the seats,
 * the buttons and the toasts. Each test gets a new table, loads a record into it and taps controls
 * by their path. The records come from seeded games, and time is moved by hand through the
 * engine's clock, so movements are finished before the seats are compared.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { seeded } from "../../../server/random";
import { playTypes } from "../../../server/zones/content";
import { newPopLayer } from "../../../test/unit/popLayer";
import { CardSprite } from "../../cards/CardSprite";
import { EReplayFromWay } from "../../cards/GameEnums";
import { ReplayData } from "../../cards/ReplayData";
import { bytesOf } from "../../cards/slots";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { clock, type Node, ProgressBar, press, scenes } from "../../engine";
import { GamePlayDataMsgSchema } from "../../wire/messages";
import { selectCard } from "../hand/handSelection";
import type { WatchPlayer } from "../watch/WatchPlayer";
import { WatchUI } from "../watch/WatchUI";
import layout from "../watch/WatchUI.prefab";
import type { ManualModePanel } from "./ManualModePanel";
import { type Game, gamesOf } from "./record.fixture";

let table: WatchUI;
let toast: ReturnType<typeof vi.spyOn>;

beforeEach(async () => {
  const { layer } = await newPopLayer();
  // The toast is replaced by a stub, whose calls the tests read afterwards.
  toast = vi.spyOn(layer, "showToast").mockResolvedValue();
  const root = layout(edition());
  scenes.show(root);
  table = root.get(WatchUI)!;
});

const control = (path: string) => table.at(`bars/replay/${path}`);
const tap = (path: string) => press(control(path));
const cardsOn = (node: Node) => bytesOf(node.inChildren(CardSprite)).join();

/** What one sees of a seat once everything has come to rest. */
const seen = (seat: WatchPlayer) => ({
  hand: bytesOf(seat.cardSpriteArray).join(),
  played: cardsOn(seat.at("playCardNode")),
  marks: seat
    .at("marks")
    .children.filter(({ active }) => active)
    .map(({ name }) => name),
  isBright: seat
    .at("playCardNode")
    .inChildren(CardSprite)
    .some(({ isEnable }) => isEnable),
  type: seat.at("cardType").active,
  place: seat.userData?.currRanking,
});

/** The table when all has come to rest. */
function look() {
  // This button is a toggle: it stops the replay only if that is running when look is called.
  tap("steps/btn_pause");
  clock.advance(1.5, 0.1);
  return table.playerList.map(seen);
}

/** Of some games the one in which most cards are given away before the play. */
function gameWithTributes(games: Generator<Game, never>) {
  const tributes = ({ messages }: Game) => messages.filter(({ tribute }) => tribute).length;
  // The generator never ends, so each next() surely holds a game.
  const some = Array.from({ length: 9 }, () => games.next().value);
  return some.reduce((best, game) => (tributes(game) > tributes(best) ? game : best));
}

test.each(playTypes)(
  "a replay of play type $playType shows each step as before, from wherever it comes",
  ({ playType }) => {
    // One source of chance makes the games and later chooses the steps, so drawing more games
    // would also change the walk below.
    const random = seeded(playType);
    const { record, messages } = gameWithTributes(gamesOf(playType, random));
    table.initReplay(new ReplayData(EReplayFromWay.eNormal, record));
    const progress = table.part("bars/replay/steps/ProgressBar", ProgressBar);
    // Progress runs from 0 to 1 over the messages: with 41 of them, 0.5 is step 20.
    const stepNow = () => Math.round(progress.progress * (messages.length - 1));
    const views = [look()];
    // The views cover steps 0 to messages.length - 2; 41 messages give 40 views, and the last step
    // is left out.
    while (views.length < messages.length - 1) {
      tap("steps/btn_forward");
      views.push(look());
    }
    let index = views.length - 1;
    // The chance of a step forward: first straight back to the beginning, then mostly forward,
    // then mostly back.
    for (const forward of [0, 0.8, 0.2]) {
      for (let i = 0; i < views.length; i++) {
        const step = random() < forward ? 1 : -1;
        // Beyond either end there is no view to compare with, so that step is skipped.
        if (!views[index + step]) continue;
        tap(step > 0 ? "steps/btn_forward" : "steps/btn_rewind");
        index += step;
        expect(look()).toEqual(views[index]);
        expect(stepNow()).toBe(index);
      }
    }

    tap("tools/ToggleSpeed/Toggle8");
    for (const share of [0.3, 0.6, 0.9]) {
      // The last look left the replay stopped, so this tap sets it going, and the look below stops
      // it again.
      tap("steps/btn_pause");
      // The limit of 1000 rounds, 100 seconds on the clock, ends the loop if the replay stands
      // still.
      for (let i = 0; stepNow() < share * views.length && i < 1000; i++) clock.advance(0.1);
      const reached = stepNow();
      expect(look()).toEqual(views[reached]);
    }
  },
);

test("the viewer plays on for whoever is to play, and takes it back", async () => {
  const { record } = gamesOf(1, seeded(3)).next().value;
  table.initReplay(new ReplayData(EReplayFromWay.eDuplicateRoomLogReview, record));
  for (let i = 0; i < 2; i++) tap("steps/btn_forward");
  tap("tools/btn_manual");
  // The second half of a double tap.
  tap("tools/btn_autogame");
  // This button shows only in manual mode, so the second tap has changed nothing. No time was let
  // pass between the two taps.
  expect(control("tools/btn_autogame").active).toBe(true);
  const before = table.playerList.map(seen);
  const mover = table.getPlayerByUserId(table.startData!.nextPlayUserId)!;
  const other = table.getPlayerByPos((mover.playerPos + 1) % 4)!;
  press(other.at("name/bg"));
  expect(toast).toHaveBeenLastCalledWith(expect.stringContaining(`』${mover.nickname}`));

  press(mover.at("name/bg"));
  // The panel unlocks its cards half a second after it is filled, so each try has to move the
  // clock on.
  const panel = await vi.waitFor(() => {
    clock.advance(0.1);
    const open = kl.POPLAYER_MGR?.findPopComponentByName("ManualModePanel") as ManualModePanel;
    expect(open.isSelectable).toBe(true);
    return open;
  });
  const hint = kl.CARD_UTILS.playTipsNew()!;
  const names = hint.srcCards.map(({ name }) => name);
  selectCard(
    panel,
    panel.cardSpriteArray.filter(({ cardName }) => names.includes(cardName)),
  );
  press(panel.at("body/playCardBtnNode/btn_play_card"));
  expect(panel.isValid).toBe(false);
  // The bytes are joined with commas, so splitting them counts the cards on the table.
  expect(cardsOn(mover.at("playCardNode")).split(",")).toHaveLength(names.length);

  tap("tools/btn_goback");
  expect(table.playerList.map(seen)).toEqual(before);
});

test("a tap on the table takes the controls away, and another one brings them back", () => {
  const { record } = gamesOf(1, seeded(3)).next().value;
  table.initReplay(new ReplayData(EReplayFromWay.eNormal, record));
  for (const shown of [false, true]) {
    press(table.at("body"));
    expect(control("steps").active).toBe(shown);
  }
});

test("the music, which ends with the deal, plays again when the viewer steps back", () => {
  const { record, messages } = gamesOf(1, seeded(3)).next().value;
  let plays = false;
  vi.spyOn(kl.AUDIO_MGR, "resumeMusic").mockImplementation(() => (plays = true));
  vi.spyOn(kl.AUDIO_MGR, "stopMusic").mockImplementation(() => (plays = false));
  table.initReplay(new ReplayData(EReplayFromWay.eNormal, record));
  expect(plays).toBe(true);
  // The first position shows from the start, so one tap for each message is enough to reach the
  // end.
  for (const _ of messages) tap("steps/btn_forward");
  expect(plays).toBe(false);
  tap("steps/btn_rewind");
  expect(plays).toBe(true);
});

// A reader that throws and a record without a position end the same way in open: a toast, and the
// table destroyed.
test("a damaged record closes the table and says so", () => {
  table.initReplay(
    new ReplayData(EReplayFromWay.eNormal, create(GamePlayDataMsgSchema, { playMsgs: Uint8Array.of(9) })),
  );
  expect(toast).toHaveBeenCalledWith("这局录像已损坏，无法回放");
  expect(table.isValid).toBe(false);
});
