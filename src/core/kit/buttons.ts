import {
  Button,
  button,
  type Children,
  Label,
  label,
  type Node,
  type PictureName,
  type Place,
  Sprite,
  sprite,
} from "../../engine";
import { outlined } from "./outlined";

export interface ButtonOptions extends Place {
  /** A method of the screen's component. */
  click?: string;
  data?: string;
  /** Seconds in which a second tap is none, for what may be done only once. */
  guard?: number;
  fontSize?: number;
  /** Stands before the text. */
  icon?: PictureName;
}

/** How each kind of button writes. */
const LETTERS = {
  primary: { color: "#6A2E05" },
  secondary: { color: "#FFFFFF", ...outlined("green") },
  info: { color: "#FFFFFF", ...outlined("blue") },
  danger: { color: "#FFFFFF", ...outlined("red") },
  quiet: { color: "#7A4A1E" },
  disabled: { color: "#FFFFFF", outline: { color: "#857A6C", width: 4 } },
} as const;

type Kind = keyof typeof LETTERS;

/** The lower lip makes the middle of a button's face lie higher than that of its picture. */
const LIP = 5;
const ICON_GAP = 10;

function textButton(kind: Kind) {
  return (
    name: string,
    text: string,
    { fontSize = 34, icon, ...options }: ButtonOptions,
    children: Children = [],
  ): Node => {
    const [, , width, height] = options.box ?? [0, 0, 250, 92];
    const letters = { ...LETTERS[kind], fontSize, tracking: 2 };
    const middle = height / 2 - LIP;
    const side = fontSize * 1.35;
    const made = button(name, `buttons/${kind}`, { box: [0, 0, width, height], ...options }, [
      icon
        ? label("txt", text, { at: [(width + side + ICON_GAP) / 2, middle], ...letters }, [
            sprite("icon", icon, { box: [-side - ICON_GAP, 0, side, side], hold: "left" }),
          ])
        : label("txt", text, { box: [24, middle - 30, width - 48, 60], ...letters }),
      ...children,
    ]);
    dressAs(made, kind);
    return made;
  };
}

/** Gives a button the look of a kind, which it has whenever it can be pressed. */
export function dressAs(made: Node, kind: Kind): void {
  made.get(Button)!.dress = (on) => dress(made, on ? kind : "disabled");
  dress(made, kind);
}

/** Without its icon a button's text stands in the middle. */
export function showIcon(made: Node, on: boolean): void {
  const text = made.child("txt")!;
  const icon = text.child("icon")!;
  icon.active = on;
  text.x = on ? (icon.width + ICON_GAP) / 2 : 0;
}

function dress(made: Node, kind: Kind): void {
  made.get(Sprite)!.picture = `buttons/${kind}`;
  Object.assign(made.child("txt")!.get(Label)!, { outline: undefined, ...LETTERS[kind] });
}

/** The one that the eye should find first: at most one on a screen. */
export const primaryButton = textButton("primary");
export const secondaryButton = textButton("secondary");
export const infoButton = textButton("info");
/** Only where something is lost. */
export const dangerButton = textButton("danger");
/** To cancel, pass or leave. */
export const quietButton = textButton("quiet");
