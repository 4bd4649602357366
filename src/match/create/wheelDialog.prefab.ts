/*
 * Makes the screen for any wheel dialog from its class, a title and one heading for each wheel.
 * The wheels share the width evenly and are named `wheel0`, `wheel1` and so on, the names under
 * which `WheelDialog` looks for them. Pressing the confirm button only closes the dialog, as each
 * choice has been sent already.
 */
import { dialog, type Edition, primaryButton } from "../../core/kit";
import { button, label, screen, scrollView, sprite, template, use } from "../../engine";
import { ROW_HEIGHT, Wheel } from "./Wheel";
import type { WheelDialog } from "./WheelDialog";

const WIDTH = 480;
/**
 * Five rows of 72 make 360. The number is odd so that one row lies exactly in the middle.
 */
const INSET = { left: 32, top: 150, height: 5 * ROW_HEIGHT };

/** A dialog with a wheel for each heading; five rows show, and the middle one is chosen. */
export const wheelDialog =
  <T extends WheelDialog>(leader: new () => T, title: string, headings: readonly string[]) =>
  ({ palette }: Edition) => {
    const { faint, ink } = palette;
    // 480 less 32 on both sides leaves 416, so two wheels are 208 wide each and the second starts
    // at 240.
    const room = WIDTH - 2 * INSET.left;
    const width = room / headings.length;
    return screen(
      leader,
      dialog(leader.name, { size: [WIDTH, INSET.top + INSET.height + 136], title }, [
        label("lbTitle", "", { box: [INSET.left, 102, room, 44], fontSize: 28, color: ink }),
        sprite("inset", "panels/inset", { box: [INSET.left, INSET.top, room, INSET.height] }),
        sprite("currSelected", "panels/row-own", {
          box: [INSET.left + 8, INSET.top + 2 * ROW_HEIGHT - 4, room - 16, ROW_HEIGHT + 8],
        }),
        ...headings.flatMap((heading, index) => {
          const left = INSET.left + width * index;
          return [
            label("heading", heading, { box: [left, 102, width, 44], fontSize: 26, color: faint }),
            wheel(`wheel${index}`, left, width, faint),
          ];
        }),
        primaryButton("btn_ok", "确认", {
          box: [130, INSET.top + INSET.height + 24, 220, 80],
          fontSize: 32,
          click: "close",
        }),
      ]),
    );
  };

/**
 * Two rows of padding let the first and last row reach the middle. They also make the scroll
 * offset equal to index times `ROW_HEIGHT`, on which `Wheel` relies when it settles.
 */
function wheel(name: string, left: number, width: number, color: string) {
  return scrollView(
    name,
    {
      box: [left, INSET.top, width, INSET.height],
      layout: { padding: 2 * ROW_HEIGHT },
      with: [use(Wheel)],
    },
    [
      template("row", () =>
        button("row", undefined, { box: [0, 0, width, ROW_HEIGHT] }, [
          label("txt", "", { box: [4, 2, width - 8, ROW_HEIGHT - 4], fontSize: 28, color }),
        ]),
      ),
    ],
  );
}
