/*
 * Builds the `body` and `txt` nodes that NoticeLine fills and resizes. A subclass such as
 * GameTaxTip passes its own type and name; the defaults give the plain toast.
 */
import { BAR_HEIGHT } from "../../common/game/tablePlaces";
import { edition } from "../../core/kit";
import { EPopNodeName } from "../../core/TypeDefs";
import { label, node, owned, sprite } from "../../engine";
import { NoticeLine } from "./NoticeLine";

export const noticeLine = (type: new () => NoticeLine = NoticeLine, name: string = EPopNodeName.Toast) =>
  owned(
    type,
    node(name, { at: [0, 0] }, [
      sprite("body", "panels/toast", { box: [0, 0, 300, BAR_HEIGHT] }, [
        label("txt", "", { fontSize: 26, color: edition().palette.cream }),
      ]),
    ]),
  );
