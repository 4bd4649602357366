import { quietButton } from "../core/kit";
import { edition } from "../core/kit/Edition";
import { layoutSize } from "../core/utils/screen";
import { FittedPanel } from "../core/widgets/FittedPanel";
import {
  BlockInput,
  button,
  type Children,
  cornerRoom,
  DESIGN,
  Layout,
  label,
  type Node,
  node,
  type Place,
  sprite,
  use,
  visibleSize,
} from "../engine";
import { IMDownTime } from "./IMDownTime";
import { IMTopMenu } from "./IMTopMenu";

/** What the buttons of the bar call on the screen; a button without a method is left out. */
interface Ways {
  back: string;
  rule?: string;
  quit?: string;
  leaveTeam?: string;
  ranking?: string;
}

/** The base of all screens where players sign up: "body" for the children, and the bar. A `MatchScreen` fits both. */
export function matchScreen(name: string, ways: Ways, children: Children): Node {
  const { width, height } = layoutSize();
  const box = [(DESIGN.width - width) / 2, (DESIGN.height - height) / 2, width, height] as const;
  return overTown(name, node("body", { box }, children), topMenu(ways, width));
}

/** The same between the rounds of a match. The bar fills the screen, and "body" is as wide as its children want it. */
export function roundScreen(name: string, width: number, children: Children): Node {
  const box = [(DESIGN.width - width) / 2, 0, width, DESIGN.height] as const;
  const ways = { back: "onClickBtnClose", ranking: "onClickUserTopInfo" };
  return overTown(name, node("body", { box, with: [use(FittedPanel)] }, children), topMenu(ways));
}

const overTown = (name: string, ...children: Node[]) =>
  node(name, [
    sprite("bg", "match/arena", { fill: true, fit: "cover", with: [use(BlockInput)] }),
    ...children,
  ]);

const PLAQUE = 560;
/** Beside the way back. */
const PLAQUE_START = 148;
/** From there to the edge are the ranking and the tickets, which the bar has at its right end between rounds. */
const ROUND_WAYS = 400;

/** Where the plaque lies in a bar that fills the screen: in the middle, or as near to it as the others leave room. */
function plaqueOnScreen() {
  const { width } = visibleSize();
  const end = width - cornerRoom() - ROUND_WAYS;
  const length = Math.min(PLAQUE, end - PLAQUE_START);
  const start = Math.min((width - length) / 2, end - length);
  return { start: start + (DESIGN.width - width) / 2, length };
}

/** Fills the screen unless given a width. Where that is short, the plaque makes way for the buttons. */
function topMenu({ back, rule, quit, leaveTeam, ranking }: Ways, width?: number) {
  const { cream, faint } = edition().palette;
  const way = (name: string, text: string, width: number, click: string | undefined) =>
    !!click &&
    quietButton(name, text, { box: [0, 0, width, 74], fontSize: 28, active: false, click, guard: 1 });
  const length = width ?? DESIGN.width;
  const inLayout = { start: length < DESIGN.width ? PLAQUE_START : 532, length: PLAQUE };
  const plaque = width ? inLayout : plaqueOnScreen();
  return node(
    "im_topmenu",
    {
      box: [(DESIGN.width - length) / 2, 0, length, 104],
      anchor: [0.5, 1],
      hold: width ? "top" : "stretch",
      with: [use(IMTopMenu)],
    },
    [
      button("btn_back", "buttons/back", { box: [44, 14, 88, 72], hold: "left", click: back }),
      sprite("plaque", "panels/plaque", { box: [plaque.start, 12, plaque.length, 78] }, [
        label("title", "", {
          box: [36, 10, plaque.length - 72, 54],
          fontSize: 36,
          color: cream,
          tracking: 3,
        }),
      ]),
      !!rule &&
        button("btn_rule", "buttons/round-light", { box: [plaque.start + 576, 12, 78, 78], click: rule }, [
          sprite("icon", "icons/glyph-help", { box: [17, 16, 44, 44], color: faint }),
        ]),
      node(
        "ways",
        {
          box: [length - 44, 14, 0, 76],
          anchor: [1, 0.5],
          hold: width ? undefined : "right",
          with: [use(Layout, { spacingX: 18, resize: true })],
        },
        [
          way("btn_topInfo", "排名", 130, ranking),
          way("btn_leave_team", "离开队伍", 170, leaveTeam),
          way("btn_quit_signup", "退赛", 150, quit),
          tickets(cream),
        ],
      ),
    ],
  );
}

/** The bar itself knows what a tap on it does. */
function tickets(color: string) {
  return button("btn_ticket", undefined, { box: [0, 0, 190, 66], active: false }, [
    sprite("plate", "panels/counter", { box: [6, 7, 184, 52] }),
    sprite("icon", "icons/ticket", { box: [0, 1, 64, 64], fit: "contain" }),
    label("txt", "", { box: [66, 12, 74, 40], fontSize: 28, color }),
    sprite("plus", "hall/plus", { box: [142, 11, 44, 44] }),
  ]);
}

/** The boards of `IMDownTime`, 334 x 62. Colons are of the given colour. */
export function downTime(name: string, { color, ...place }: Place & { color: string }): Node {
  const { cream } = edition().palette;
  const board = (left: number) =>
    sprite("board", "match/digit", { box: [left, 0, 46, 62] }, [
      label("lb_time", "0", { box: [2, 4, 42, 52], fontSize: 40, color: cream }),
    ]);
  const colon = (left: number) =>
    node("colon", { box: [left, 0, 16, 62] }, [
      label("lb_time", ":", { box: [0, 0, 16, 54], fontSize: 38, color }),
    ]);
  const places = [
    board(0),
    board(52),
    colon(102),
    board(124),
    board(176),
    colon(226),
    board(248),
    board(300),
  ];
  return node(name, { box: [0, 0, 346, 62], ...place, with: [use(IMDownTime)] }, places);
}
