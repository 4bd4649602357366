import { expect } from "vitest";
import { offers } from "../../../server/matches/content";
import { openFor, playToTheEnd } from "../../../server/matches/play/match.fixture";
import { logIn, newStart, test as online, pass, until } from "../../../test/unit/online";
import { kl } from "../../core/kl";
import { CommonDialog1 } from "../../core/popups/CommonDialog1";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { type Component, type ComponentType, Label, type Node, press, scenes } from "../../engine";

const test = online.extend("options", { hurries: true });

const opened = <T extends Component>(type: ComponentType<T>) => kl.POPLAYER_MGR?.node.inChildren(type) ?? [];

/** The match's name, and the place. */
const textsIn = (end: Node) =>
  ["lb_match_name", "outcome/wreath/lbCurRank"].map((path) => end.find(`body/${path}`)!.get(Label)!.text);

/** Opens the app, and waits until the hall has nothing more to say. */
async function enterHall() {
  await newStart();
  await renewPopLayer();
  await logIn();
  await scenes.load("HallScene");
  await pass(3);
}

test("who was away when his matches ended hears of each in the hall, once", async ({ server, net }) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  const places = offers.slice(0, 2).map(({ plan: { matchId, name } }) => {
    const contest = openFor(server, [userID], { matchId, rounds: 1 });
    playToTheEnd(server, contest);
    return [name, `第${contest.play!.contenders[0]!.place}名`];
  });

  await enterHall();
  for (const place of places) {
    const end = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMOver"));
    await until(() => `${textsIn(end)}` === `${place}`);
    press(end.find("body/buttons/btn_sure")!);
    press((await until(() => opened(CommonDialog1)[0])).node.find("body/btn_left")!);
    await pass(2);
  }
  await enterHall();
  expect(kl.POPLAYER_MGR!.findPopNodeByName("IMOver")).toBeUndefined();
});
