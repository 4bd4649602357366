const LINES = { green: "#0B5A43", blue: "#14508C", red: "#8A1A12" } as const;

/** Lets white and golden letters stand out from a ground of this colour. Small ones take a thinner line. */
export const outlined = (ground: keyof typeof LINES, width = 4) => ({
  outline: { color: LINES[ground], width },
});
