import { Node, Sprite, tween } from "../../engine";
import { request } from "../utils/http";
import { type Check, parseJson } from "../utils/json";
import { Skeleton } from "../widgets/Skeleton";
import { isAtlas, isSkeleton, toRig } from "./dragonBones";
import { type Movement, posesAt, type Rig } from "./Rig";

/** A figure from elsewhere, by what the addresses of its files have in common. Its first movement goes on for ever. */
export async function loadFigure(url: string): Promise<Node | undefined> {
  const [skeleton, atlas] = await Promise.all([
    fetchJson(`${url}_ske.json`, isSkeleton),
    fetchJson(`${url}_tex.json`, isAtlas),
  ]);
  const rig = skeleton && atlas && toRig(skeleton, atlas);
  const figure = rig && (await draw(rig, `${url}_tex.png`));
  const [first] = Object.keys(rig?.movements ?? {});
  if (first) figure?.get(Skeleton)?.play(first);
  return figure;
}

async function fetchJson<T>(url: string, check: Check<T>): Promise<T | undefined> {
  const [status, reply] = await request(url);
  return status === 200 ? parseJson(reply, check, url) : undefined;
}

async function draw(rig: Rig, url: string): Promise<Node | undefined> {
  const figure = new Node();
  figure.setSize(rig.width, rig.height);
  const parts = rig.parts.map(({ region }) => {
    const part = figure.addChild(new Node());
    return { part, shown: part.add(Sprite, { fit: "natural" }).setRemote(url, region) };
  });
  const place = (movement: Movement, time: number) => {
    for (const [index, pose] of posesAt(rig, movement, time).entries())
      Object.assign(parts[index]!.part, pose);
  };
  const movements = Object.entries(rig.movements).map(([name, movement]) => [
    name,
    (node: Node) =>
      tween(node).to(
        movement.seconds,
        {},
        { onUpdate: (_, fraction) => place(movement, fraction * movement.seconds) },
      ),
  ]);
  figure.add(Skeleton, { movements: Object.fromEntries(movements) });
  place({ seconds: 0, tracks: [] }, 0);
  const shown = await Promise.all(parts.map(({ shown }) => shown));
  if (shown.length > 0 && shown.every(Boolean)) return figure;
  figure.destroy();
  return undefined;
}
