/** Every object uses the four tones of one hue. */
export const palette = {
  gold: { light: "#FFE994", base: "#FFC233", shade: "#EE8F1B", line: "#8F4A0B" },
  cinnabar: { light: "#FF9A73", base: "#E8492F", shade: "#BE2A1C", line: "#741310" },
  jade: { light: "#8CE8B4", base: "#2FB57F", shade: "#16855F", line: "#0A4A3C" },
  sky: { light: "#A3E0FF", base: "#3DA2E6", shade: "#1D6FB8", line: "#103F70" },
  plum: { light: "#DDB5FF", base: "#9A62DC", shade: "#6C3CB0", line: "#3B1D6B" },
  paper: { light: "#FFFDF7", base: "#FFF3DA", shade: "#EBD2A2", line: "#9C6B35" },

  /** What is read on paper, what matters less there, and gains and warnings. */
  ink: "#4A2816",
  faint: "#8A5F3C",
  alert: "#C4301F",

  /** What is read on dark ground, and money there. */
  cream: "#FFF3D0",
  money: "#FFD978",

  /** Lies over everything behind a dialog. */
  dim: "#1E0B06",
} as const;

export type Palette = { readonly [Name in keyof typeof palette]: Tones<(typeof palette)[Name]> };

type Tones<Value> = Value extends string ? string : { readonly [Tone in keyof Value]: string };
