import { execFileSync } from "node:child_process";

/** The tests play what players get: the current production build. */
export default function build() {
  execFileSync("node", ["scripts/run.mjs", "build"], { stdio: "inherit" });
}
