/*
 * Checks which texts paleIn blames, on small screens built from real nodes but with painted pixels
 * in place of a drawn canvas. Each case hands its nodes to judge, which puts them on the stage,
 * reads them with look and makes two photos: a bare white one, and one with grey boxes where texts
 * can be seen. The faults that come back are shortened to lines and compared, order included.
 */
import { expect, test } from "vitest";
import { secondaryButton } from "../../src/core/kit";
import { Button, type Children, label, node, sprite, stage } from "../../src/engine";
import { boxAround } from "../../src/engine/space";
import type { Photo } from "./contrast";
import { paleIn } from "./pale";
import { look, type SeenText } from "./seen";

const WHITE = 255;
/** 3.3:1 on white. */
const GREY = 141;

/** A white screen, with a grey box for each of these texts. */
function photo(texts: readonly SeenText[]): Photo {
  const { width, height } = stage;
  const pixels = new Uint8Array(4 * width * height).fill(WHITE);
  for (const { shape } of texts) {
    const box = boxAround(shape);
    for (let y = Math.ceil(box.y); y < box.y + box.height; y++) {
      // Four bytes a pixel. The left edge is rounded up and the right one down, so a box from 10.4
      // to 30.4 fills pixels 11 to 29 and no grey spills past the text.
      const row = 4 * width * y;
      pixels.fill(GREY, row + 4 * Math.ceil(box.x), row + 4 * Math.floor(box.x + box.width));
    }
  }
  return { width, height, pixels };
}

/** The faults of a screen on which all texts but "hidden" can be seen. */
function judge(children: Children): string[] {
  stage.addChild(node("screen", { box: [0, 0, 1624, 750] }, children)).setPosition(812, 375);
  const view = look();
  // A text named "hidden" leaves no trace in the full photo, which then equals the bare one at
  // that place.
  const shown = view.texts.filter(({ node }) => node.name !== "hidden");
  const faults = paleIn(view, { bare: photo([]), full: photo(shown) });
  return faults.map(({ kind, node, detail }) => `${kind} ${node.split("/").at(-1)}: ${detail}`);
}

const text = (name: string, x: number, fontSize: number) =>
  label(name, "江淮小王子", { at: [x, 300], fontSize });

/**
 * Grey on white gives 3.3:1, between the 3 that size 26 needs and the 3.5 for size 22, so only
 * "small" is blamed.
 */
const cases: Record<string, [children: Children, faults: string[]]> = {
  "large letters may be paler than small ones": [
    [text("large", 300, 26), text("small", 600, 22)],
    ['pale small: "江淮小王子" is 3.3:1, #8d8d8d on #ffffff'],
  ],
  "a text under a picture that is no panel": [
    [text("hidden", 300, 26), sprite("hat", "cat/head", { box: [200, 200, 200, 200] })],
    ['covered hidden: "江淮小王子" lies under stage/screen/hat'],
  ],
  "a text on a panel over another one": [
    [
      text("below", 300, 26),
      sprite("panel", "panels/toast", { box: [200, 250, 200, 100] }),
      text("b", 300, 26),
    ],
    ['covered below: "江淮小王子" lies under stage/screen/panel'],
  ],
  "a text as pale as its ground": [
    [text("hidden", 300, 26)],
    ['pale hidden: "江淮小王子" has the colour of its ground'],
  ],
  "a button that can't be pressed": [[disabled()], []],
};

function disabled() {
  const made = secondaryButton("off", "江淮小王子", { box: [200, 200, 250, 92], fontSize: 22 });
  // At size 22 this label would be as pale as "small"; being switched off is what spares it.
  made.get(Button)!.interactable = false;
  return made;
}

test.each(Object.entries(cases))("%s", (_, [children, faults]) => {
  expect(judge(children)).toEqual(faults);
});
