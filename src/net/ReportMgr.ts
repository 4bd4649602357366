import { nothing, Outline } from "../core/Outline";

/** Reports of what the player sees and does. */
export class ReportMgr extends Outline {
  report: (key: string, params?: (string | number)[]) => void = nothing;
}
