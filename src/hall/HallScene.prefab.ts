import { counter, type Edition } from "../core/kit";
import { label, node, screen, sprite } from "../engine";
import { HallScene } from "./HallScene";

export default ({ backdrop, palette }: Edition) =>
  screen(
    HallScene,
    node("HallScene", [
      sprite("bg", backdrop, { fill: true, fit: "cover" }),
      sprite("mascot", "hall/mascot", { at: [812, 430] }),
      sprite("user", "hall/user-plate", { box: [92, 18, 262, 80], hold: "top left" }, [
        label("lb_name", "", { box: [60, 8, 190, 36], align: "left", fontSize: 26, color: palette.cream }),
        label("lb_id", "", { box: [60, 42, 190, 30], align: "left", fontSize: 21, color: palette.cream }),
      ]),
      counter("gold", "icons/coin", "", { box: [412, 18, 262, 52], hold: "top" }),
      counter("diamond", "icons/diamond", "", { box: [717, 18, 232, 52], hold: "top" }),
    ]),
  );
