/*
 * Fetches the two texts of a figure, reads them into a rig and builds a node with one sprite for
 * each place in the slots' lists of pictures. The rig is shared by address, while each call draws
 * a node of its own. A movement is a tween that changes nothing itself but calls show, which takes
 * the slots' looks from lookAt and puts them on the sprites. A figure is handed out only when all
 * its pictures have loaded.
 */
import { Node, Sprite, tween } from "../../engine";
import { request } from "../utils/http";
import { Skeleton } from "../widgets/Skeleton";
import { readDragonBones } from "./dragonBones";
import { lookAt, type Movement, type Rig, type Tint } from "./Rig";
import { readSpine } from "./spine";

interface Format {
  /** How the names of its files end. */
  skeleton: string;
  atlas: string;
  picture: string;
  read: (skeleton: string, atlas: string, where: string) => Rig | undefined;
}

/** By the editors that export them. */
const FORMATS = {
  dragonBones: {
    ...{ skeleton: "_ske.json", atlas: "_tex.json", picture: "_tex.png" },
    read: readDragonBones,
  },
  spine: { skeleton: ".json", atlas: ".atlas", picture: ".png", read: readSpine },
} satisfies Record<string, Format>;
export type FigureKind = keyof typeof FORMATS;

/** By their addresses. All cards of a hand wear the same one, and each that is played once more. */
const rigs = new Map<string, Promise<Rig | undefined>>();

/** A figure from elsewhere, by what the addresses of its files have in common. Its first movement goes on for ever. */
export async function loadFigure(url: string, kind: FigureKind): Promise<Node | undefined> {
  const format: Format = FORMATS[kind];
  const reading = rigs.get(url) ?? readRig(url, format);
  // The promise is kept before it is awaited, so calls that come meanwhile share one reading.
  rigs.set(url, reading);
  const rig = await reading;
  const figure = rig && (await draw(rig, url + format.picture));
  // What a bad line has kept back is fetched again.
  if (!figure) rigs.delete(url);
  const [first] = Object.keys(rig?.movements ?? {});
  if (first) figure?.get(Skeleton)?.play(first);
  return figure;
}

async function readRig(url: string, { skeleton, atlas, read }: Format): Promise<Rig | undefined> {
  return read(...(await Promise.all([fetchText(url + skeleton), fetchText(url + atlas)])), url);
}

async function fetchText(url: string): Promise<string> {
  const [status, reply] = await request(url);
  return status === 200 ? reply : "";
}

async function draw(rig: Rig, url: string): Promise<Node | undefined> {
  const figure = new Node();
  figure.setSize(rig.width, rig.height);
  const loading: Promise<boolean>[] = [];
  const slots = rig.slots.map(({ pictures }) =>
    pictures.map((picture) => {
      // A picture that could not be read gets an empty sprite too, because `shown` counts places
      // in the whole list.
      const sprite = figure.addChild(new Node()).add(Sprite, { fit: "natural" });
      if (picture) loading.push(sprite.setRemote(url, picture.region));
      return sprite;
    }),
  );
  const show = (movement?: Movement, time?: number) => {
    for (const [slot, { shown, tint, pose }] of lookAt(rig, movement, time).entries()) {
      for (const [index, sprite] of slots[slot]!.entries()) {
        sprite.node.active = index === shown;
        // Hidden sprites keep an old pose, which does no harm: the call that shows one also places
        // it.
        if (index !== shown) continue;
        Object.assign(sprite.node, pose, { opacity: 255 * tint.alpha });
        sprite.color = colorOf(tint);
      }
    }
  };
  const movements = Object.entries(rig.movements).map(([name, movement]) => [
    name,
    (node: Node) =>
      tween(node).to(
        movement.seconds,
        {},
        { onUpdate: (_, fraction) => show(movement, fraction * movement.seconds) },
      ),
  ]);
  figure.add(Skeleton, { movements: Object.fromEntries(movements) });
  // Gives the rest pose, in which a figure without movements stays.
  show();
  const shown = await Promise.all(loading);
  // `every` also holds for an empty list, so a figure with nothing to load needs the check of the
  // length.
  if (shown.length > 0 && shown.every(Boolean)) return figure;
  figure.destroy();
  return undefined;
}

/**
 * Each part goes from 0 to 1 and becomes two hex digits: 1, 0.5 and 0 give "#ff8000". Alpha is
 * left to the node's opacity.
 */
const colorOf = ({ red, green, blue }: Tint) =>
  `#${[red, green, blue]
    .map((part) =>
      Math.round(255 * part)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("")}`;
