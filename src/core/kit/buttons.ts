import { button, label, type Node, type PictureName, type Place, sprite } from "../../engine";

export interface ButtonOptions extends Place {
  /** A method of the screen's component. */
  click?: string;
  data?: string;
  fontSize?: number;
  /** Stands before the text. */
  icon?: PictureName;
}

/** How each kind of button writes. */
const LETTERS = {
  primary: { color: "#6A2E05" },
  secondary: { color: "#FFFFFF", outline: { color: "#0B5A43", width: 4 } },
  info: { color: "#FFFFFF", outline: { color: "#14508C", width: 4 } },
  danger: { color: "#FFFFFF", outline: { color: "#8A1A12", width: 4 } },
  quiet: { color: "#7A4A1E" },
} as const;

/** The lower lip makes the middle of a button's face lie higher than that of its picture. */
const LIP = 5;

function textButton(kind: keyof typeof LETTERS) {
  return (name: string, text: string, { fontSize = 34, icon, ...options }: ButtonOptions): Node => {
    const [, , width, height] = options.box ?? [0, 0, 250, 92];
    const letters = { ...LETTERS[kind], fontSize, tracking: 2 };
    const middle = height / 2 - LIP;
    const side = fontSize * 1.35;
    return button(name, `buttons/${kind}`, { box: [0, 0, width, height], ...options }, [
      icon
        ? label("txt", text, { at: [(width + side + 10) / 2, middle], ...letters }, [
            sprite("icon", icon, { box: [-side - 10, 0, side, side], hold: "left" }),
          ])
        : label("txt", text, { box: [24, middle - 30, width - 48, 60], ...letters }),
    ]);
  };
}

/** The one that the eye should find first: at most one on a screen. */
export const primaryButton = textButton("primary");
export const secondaryButton = textButton("secondary");
export const infoButton = textButton("info");
/** Only where something is lost. */
export const dangerButton = textButton("danger");
/** To cancel, pass or leave. */
export const quietButton = textButton("quiet");
