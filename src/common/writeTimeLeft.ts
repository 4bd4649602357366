import { countDown } from "../core/countDown";
import type { Component, Label } from "../engine";
import { remainingTime } from "./remainingTime";

/** Keeps a label up to date with how long something still lasts. What it returns ends that. */
export const writeTimeLeft = (owner: Component, label: Label, end: number) =>
  countDown(owner, end, (left) => {
    label.text = left === 0 ? "已过期" : remainingTime(left);
  });
