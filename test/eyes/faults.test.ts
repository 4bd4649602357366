/*
 * Builds small screens out of nodes and checks that exactly the expected faults are found in them.
 * `judge` hangs a screen on the stage, lets `look` gather what is seen there and asks `faultsIn`
 * and `falseEndings` about it. The table `cases` pairs the nodes with their faults, and the one
 * test at the end runs through it.
 */
import { expect, test } from "vitest";
import { button, type Children, label, mask, node, scrollView, sprite, stage } from "../../src/engine";
import { falseEndings } from "./endings";
import { type Fault, faultsIn } from "./faults";
import { look } from "./seen";

/** The faults of a screen with these nodes, by kind and name. */
function judge(children: Children): string[] {
  stage.addChild(node("screen", { box: [0, 0, 1624, 750] }, children)).setPosition(812, 375);
  // Keeps only the kind and the node's own name, so that a new wording of `detail` breaks no case.
  return [...faultsIn(look()), ...falseEndings()].map(
    ({ kind, node }: Fault) => `${kind} ${node.split("/").at(-1)}`,
  );
}

/**
 * Has to stand above `cases`, which calls it while the module loads; `card`, `turned` and `listOf`
 * are hoisted and may follow.
 */
const text = (name: string, x: number, y: number, more = {}) =>
  label(name, "江淮小王子", { at: [x, y], ...more });

/**
 * The order of the faults counts: texts, covered targets, places, low targets, endings. An overlap
 * goes by the name of the lower text.
 */
const cases: Record<string, [children: Children, faults: string[]]> = {
  "texts beside each other": [[text("a", 300, 300), text("b", 300, 330)], []],
  "texts on each other": [[text("a", 300, 300), text("b", 380, 310)], ["overlap a"]],
  "a turned text, whose box is over the other one and whose letters are not": [
    [text("a", 300, 300, { fontSize: 60 }), turned(text("b", 420, 420, { fontSize: 60 }))],
    [],
  ],
  "a text that fits its box, in a node that is made smaller": [
    [node("small", { box: [200, 200, 300, 60], scale: 0.7 }, [text("a", 150, 30)])],
    ["small a"],
  ],
  "a text that a mask cuts": [[mask("mask", { box: [200, 200, 80, 60] }, [text("a", 60, 30)])], ["cut a"]],
  "a row that is scrolled half out of its list": [
    [
      scrollView("list", { box: [200, 200, 300, 50] }, [
        text("a", 150, 0),
        text("b", 150, 0),
        text("c", 150, 0),
      ]),
    ],
    [],
  ],
  "a list whose room ends in the middle of a row": [listOf(250), []],
  "a list whose room ends between two rows": [listOf(200), ["ending list"]],
  "a list with room for all rows": [listOf(300), []],
  "a text that is too long for its list": [
    [scrollView("list", { box: [200, 200, 80, 50] }, [text("a", 40, 25)])],
    ["cut a"],
  ],
  "what a dialog darkens": [
    [text("a", 300, 300), text("b", 310, 300), sprite("dim", "panels/plain", { fill: true, opacity: 158 })],
    [],
  ],
  "a text on a panel over another text": [
    [
      text("a", 300, 300),
      sprite("panel", "panels/toast", { box: [200, 250, 200, 100] }),
      text("b", 300, 300),
    ],
    [],
  ],
  "a panel over half a text": [
    [text("a", 300, 300), sprite("panel", "panels/toast", { box: [300, 250, 200, 100] })],
    ["covered a"],
  ],
  "a button over a card's rank, and one over the rest of it": [
    [
      card("a", 300),
      card("b", 500),
      sprite("button", "buttons/primary", { box: [290, 300, 90, 80] }),
      sprite("button", "buttons/primary", { box: [490, 360, 90, 80] }),
    ],
    ["covered a"],
  ],
  "what lies off the screen, or where phones have their cameras": [
    [text("a", 20, 300), text("b", 90, 400)],
    ["off a", "notch b"],
  ],
  "a small button with room around it, and two that share theirs": [
    [
      button("free", "buttons/round", { box: [200, 200, 50, 50] }),
      button("upper", "buttons/round", { box: [400, 200, 50, 50] }),
      button("lower", "buttons/round", { box: [400, 250, 50, 50] }),
    ],
    ["low upper", "low lower"],
  ],
  "a button under another one": [
    [
      button("below", "buttons/round", { box: [200, 200, 76, 76] }),
      button("above", "buttons/round", { box: [190, 190, 96, 96] }),
    ],
    ["covered below"],
  ],
};

/**
 * For the card at 300 the rank spans 307 to 342 by 306 to 348, wholly under its button; a rank is
 * still judged when hidden like this, other texts are not. For the card at 500 the button begins
 * at 360, past the rank's end at 348.
 */
function card(name: string, x: number) {
  return sprite("face", "cards/face", { box: [x, 300, 119, 158] }, [
    sprite(name, "cards/rank-2", { box: [7, 6, 35, 42] }),
  ]);
}

/**
 * Five letters of size 60 turned by 45 degrees have a box of about 255 by 255, which reaches over
 * the other text while their own outline does not.
 */
function turned(made: ReturnType<typeof label>) {
  made.angle = 45;
  return made;
}

/** Three rows, and room for so much of them. */
function listOf(height: number): Children {
  // The third row spans 200 to 300. Room of 250 cuts it, which shows that more follows; room of
  // 200 ends just before it, so nothing tells; room of 300 leaves nothing out.
  const rows = [1, 2, 3].map(() => node("row", { box: [0, 0, 300, 100] }));
  return [scrollView("list", { box: [200, 200, 300, height] }, rows)];
}

test.each(Object.entries(cases))("%s", (_, [children, faults]) => {
  expect(judge(children)).toEqual(faults);
});
