import { edition, quietButton } from "../../core/kit";
import { Spinner } from "../../core/widgets/Spinner";
import { type Children, label, type Node, node, type Place, rows, sprite, use } from "../../engine";
import { PagedList } from "./PagedList";

interface PagedListOptions extends Place {
  box: readonly [left: number, top: number, width: number, height: number];
  columns?: number;
  spacing?: number;
  padding?: number;
  /** What the player reads when there is nothing: "暂无邮件". */
  empty: string;
  /** Whether a picture lies behind the list and not paper. */
  onPicture?: boolean;
}

const FOOT = 96;

/** A `PagedList`, whose rows are made by `row` and are all of one size. */
export function pagedList(name: string, options: PagedListOptions, row: () => Node): Node {
  const { columns, spacing, padding, empty, onPicture = false, ...place } = options;
  const { cream, faint } = edition().palette;
  const words = { fontSize: 30, color: onPicture ? cream : faint };
  const say = (text: string, children: Children = []) => {
    const plate = sprite("plate", "panels/toast", { box: [0, 212, 440, 72], active: onPicture });
    return [plate, label("txt", text, { box: [20, 222, 400, 52], ...words }), ...children];
  };
  return node(name, { ...place, with: [use(PagedList)] }, [
    rows("rows", { fill: true, columns, spacing, padding }, row),
    node("loading", { at: [place.box[2] / 2, place.box[3] / 2], active: false }, [spinner()]),
    node(
      "empty",
      { box: middle(place.box, 440, 284), active: false },
      say(empty, [sprite("cat", "empty/cat-asleep", { box: [55, 0, 330, 220] })]),
    ),
    node(
      "failed",
      { box: middle(place.box, 440, 384), active: false },
      say("加载失败，请稍后重试", [quietButton("btn_retry", "重试", { box: [110, 300, 220, 84] })]),
    ),
    node("foot", { box: [0, 0, 300, FOOT], active: false }, [
      node("loading", { box: [0, 0, 300, FOOT] }, [spinner()]),
      quietButton("btn_retry", "重试", { box: [50, 6, 200, 84], fontSize: 30 }),
    ]),
  ]);
}

const spinner = () => sprite("spinner", "icons/loading", { with: [use(Spinner)] });

const middle = ([, , width, height]: PagedListOptions["box"], w: number, h: number) =>
  [(width - w) / 2, (height - h) / 2, w, h] as const;
