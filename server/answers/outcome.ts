import { EResult } from "../../src/wire/results";

/** How a request ended that has no answer of its own: it goes to the client as the general result. */
export interface Outcome {
  result: number;
  reason: string;
  /** What the request was about, if its own kind doesn't say it. */
  reasonType?: number;
}

export const done = (reason = ""): Outcome => ({ result: EResult.eDone, reason });
/** The reason is shown to the player. */
export const refused = (reason: string): Outcome => ({ result: EResult.eRefused, reason });
export const tooLittleGold: Outcome = { result: EResult.eTooLittleGold, reason: "金币不足" };
export const notOpenYet = refused("暂未开放");
export const tooOften = refused("操作过于频繁，请稍后再试");
