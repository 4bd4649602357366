import { type Component, digits, node, owned } from "../../engine";

/** The layout of an effect whose component brings all that is seen, but for what a bomb does to the stakes. */
export const effectNode = (type: new () => Component) => () =>
  owned(type, node("effect", { box: [0, 0, 0, 0] }, [digits("lbMultiple", "", { at: [0, 0], height: 84 })]));
