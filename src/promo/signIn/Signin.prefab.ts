/*
 * Lays out the sign-in page: the month's badge, the count of make-ups, a sideways list of days and
 * a bar with four streak rewards on it. Signin finds the nodes by these names and paths, so a
 * renamed node has to be renamed there too. The page starts with opacity 0, and Signin turns it
 * visible when it draws its first answer.
 */
import { edition } from "../../core/kit";
import { label, node, owned, progressBar, scrollView, sprite, template } from "../../engine";
import { Signin } from "./Signin";
import { signinConItem } from "./SigninConItem.prefab";
import { signinItem } from "./SigninItem.prefab";

/** 1118 x 530 */
export function signin(name: string) {
  const { faint } = edition().palette;
  // The four slots start at 110, 382, 654 and 926. Signin reads their positions to work out the
  // bar's length and shows no more rewards than there are slots, so moving or adding one here
  // changes both.
  return owned(
    Signin,
    node(name, { opacity: 0 }, [
      sprite("nd_month", "panels/badge", { box: [24, 14, 100, 38] }, [
        label("month", "", { box: [8, 2, 84, 34], fontSize: 25, color: "#FFFFFF" }),
      ]),
      label(
        "lb_buqian",
        "本月可补签:",
        { box: [780, 16, 250, 36], fontSize: 26, color: faint, align: "right" },
        [label("lb_num", "", { box: [254, 0, 60, 36], fontSize: 26, color: faint, align: "left" })],
      ),
      scrollView(
        "dayScrollView",
        {
          box: [14, 48, 1090, 280],
          direction: "horizontal",
          layout: { spacingX: 7, padding: 6 },
        },
        [template("signin_item", signinItem)],
      ),
      node("nd_contsignin", { box: [0, 330, 1118, 200] }, [
        progressBar("progress", { box: [38, 80, 1044, 30], margin: 4 }),
        ...[0, 1, 2, 3].map((slot) => signinConItem(`nd_${slot}`, [110 + 272 * slot, 4, 140, 180])),
      ]),
    ]),
  );
}
