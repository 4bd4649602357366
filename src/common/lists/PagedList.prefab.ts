import { edition, quietButton } from "../../core/kit";
import { Spinner } from "../../core/widgets/Spinner";
import {
  type Children,
  label,
  type Node,
  node,
  type PlaceBox,
  rows,
  type SizedPlace,
  sprite,
  use,
} from "../../engine";
import { PagedList } from "./PagedList";

interface PagedListOptions extends SizedPlace {
  columns?: number;
  spacing?: number;
  padding?: number;
  /** Where the rows are when they take only the left of the list; what it says stands in the middle of all of it. */
  rowsBox?: PlaceBox;
  /** What the player reads when there is nothing: "暂无邮件". */
  empty: string;
  /** Whether a picture lies behind the list and not paper. */
  onPicture?: boolean;
}

const FOOT = 96;
const CAT_ROOM = { width: 360, height: 240 };
/** Below the cat. */
const TEXT_MIDDLE = 248;

/** A `PagedList`, whose rows are made by `row`. Those of one kind are of one size. */
export function pagedList(name: string, options: PagedListOptions, row: (kind: string) => Node): Node {
  const { columns, spacing, padding, rowsBox, empty, onPicture = false, ...place } = options;
  const where = rowsBox ? ({ box: rowsBox, hold: "left" } as const) : { fill: true };
  return node(name, { ...place, with: [use(PagedList)] }, [
    rows("rows", { ...where, columns, spacing, padding }, row),
    node("loading", { at: [place.box[2] / 2, place.box[3] / 2], active: false }, [spinner()]),
    emptyNote(empty, place.box, onPicture),
    failedNote(place.box, { onPicture }),
    node("foot", { box: [0, 0, 300, FOOT], active: false }, [
      node("loading", { box: [0, 0, 300, FOOT] }, [spinner()]),
      quietButton("btn_retry", "重试", { box: [50, 6, 200, 84], fontSize: 30 }),
    ]),
  ]);
}

/** "empty", hidden, in the middle of a list: that there is nothing, and the sleeping cat where it has room. */
export function emptyNote(text: string, list: PlaceBox, onPicture = false) {
  const [, , width, height] = list;
  if (height < CAT_ROOM.height) {
    const box = [width / 2 - 220, height / 2 - TEXT_MIDDLE, 440, 284] as const;
    return node("empty", { box, active: false }, say(text, onPicture));
  }
  const scale = Math.min(1, width / CAT_ROOM.width);
  return node(
    "empty",
    { box: middle(list, 440, 284), scale, active: false },
    say(text, onPicture, [sprite("cat", "empty/cat-asleep", { box: [55, 0, 330, 220] })]),
  );
}

/** "failed", hidden, in the middle of its place: that nothing has come, and the button to ask again. */
export const failedNote = (
  place: PlaceBox,
  { onPicture = false, click }: { onPicture?: boolean; click?: string } = {},
) =>
  node(
    "failed",
    { box: middle(place, 440, 384), active: false },
    say("加载失败，请稍后重试", onPicture, [
      quietButton("btn_retry", "重试", { box: [110, 300, 220, 84], click }),
    ]),
  );

function say(text: string, onPicture: boolean, children: Children = []) {
  const { cream, faint } = edition().palette;
  return [
    sprite("plate", "panels/toast", { box: [0, 212, 440, 72], active: onPicture }),
    label("txt", text, { box: [20, 222, 400, 52], fontSize: 30, color: onPicture ? cream : faint }),
    ...children,
  ];
}

const spinner = () => sprite("spinner", "icons/loading", { with: [use(Spinner)] });

const middle = ([, , width, height]: PlaceBox, w: number, h: number) =>
  [(width - w) / 2, (height - h) / 2, w, h] as const;
