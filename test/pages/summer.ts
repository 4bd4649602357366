/*
 * Opens the lottery screen of a summer event and feeds it made-up replies in a fixed order. `open`
 * sends the list of activities, then the details of both, then the prizes and the winners, with
 * waits between so that the screen can build itself and ask. Tasks, purchases and prizes come from
 * the server's own tables. Each state is an `open` with other numbers, and `drawn` goes on to
 * press the button and deliver a prize.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { prizes, purchases, tasks } from "../../server/lottery/content";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { clock } from "../../src/engine";
import { HappySummer } from "../../src/promo/lottery/HappySummer";
import { EActivityType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import { CAME, EMagicIssueType } from "../../src/wire/items";
import {
  type ActTaskInfoSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
  RspLotteryUserListSchema,
  RspMagicIssueNotifySchema,
  RspOtherBonusListSchema,
  UseMagicNotifySchema,
} from "../../src/wire/messages";
import { showAlone, startGame } from "./startGame";

await startGame();

const { Magic, Other, User } = EventDefs;
const { eActivityLotteryList, eActivityToLottery } = EBonusReqType;
const activityType = EActivityType.eActivityType_HGYX;
const issueType = EMagicIssueType.eTaskLotteryMIT;
const [DAILY, PURCHASES] = [1, 2];
const layer = kl.POPLAYER_MGR!;

type TaskInfo = MessageInitShape<typeof ActTaskInfoSchema>[];

function tell(activityID: number, taskInfo: TaskInfo) {
  const activityInfo = { activityID, activityType };
  // Dates without a time are read as UTC; taking 1000 ms off the end leaves the last second of the
  // day before.
  const days = { beginTime: Date.parse("2026-07-01"), endTime: Date.parse("2026-08-01") - 1000 };
  EventMgr.emit(User.activity_detail, create(RspActivityDetailSchema, { activityInfo, ...days, taskInfo }));
}

async function open(draws: number, paid: number, names: readonly string[]) {
  await layer.open(PrefabConf.Hall.happy_summer);
  await clock.wait(100);
  const ids = [DAILY, PURCHASES].map((activityID) => ({ activityID, activityType }));
  EventMgr.emit(User.activity_list, create(RspActivityListSchema, { activityInfo: ids }));
  // The screen asks for both of them now.
  await clock.wait(100);
  // The index doubles as the status: the first task stands at 0 with status 0, the second is full
  // with status 1, the third full with status 2, and then the statuses start over.
  const daily = tasks.map(({ type, name, target, draws }, status) => {
    const progress = status === 0 ? 0 : target;
    return {
      taskType: type,
      name,
      subject: `抽奖次数+${draws}`,
      progress,
      targetValue: target,
      status: status % 3,
    };
  });
  tell(DAILY, daily);
  const steps = purchases.map(({ yuan, draws }) => ({ name: `${yuan}元`, subject: `+${draws}次`, yuan }));
  // Progress stops at the step's own target: with 150 paid, a step of 100 would show 100 of 100
  // and one of 200 would show 150 of 200.
  tell(
    PURCHASES,
    steps.map(({ yuan, ...step }) => ({ ...step, progress: Math.min(yuan, paid), targetValue: yuan })),
  );
  // Prizes are numbered from 1, and `drawn` relies on it: `prizes[4]` has the `magicIssueId` 5
  // that it reports.
  const item = prizes.map(({ text, odds, goods }, index) => {
    const { magicID } = goods.magicInfo;
    return { desc: text, rate: odds, magicId: magicID, magicData: goods.count, magicIssueId: index + 1 };
  });
  const list = { reqType: eActivityLotteryList, prospect: draws, item };
  EventMgr.emit(Other.bonus_list, create(RspOtherBonusListSchema, list));
  const lotteryUser = names.map((nickname, index) => ({ nickname, point: [88, 188, 888][index % 3] }));
  EventMgr.emit(User.lottery_user_list, create(RspLotteryUserListSchema, { lotteryUser }));
}

const NAMES =
  "江淮小王子 淮安老李 清风徐来 <b>好运连连 温柔的月亮照大江 勇敢的河豚 机灵的麻雀 爱笑的汤圆 快乐 悠闲的白鹭".split(
    " ",
  );

const states: Record<string, () => Promise<unknown>> = {
  quiet: () => open(0, 0, []),
  busy: () => open(128, 150, NAMES),
  async drawn() {
    await open(3, 400, NAMES);
    layer.getCurPopNode()!.get(HappySummer)!.clickBtnLottery();
    const { goods } = prizes[4]!;
    const notice = { eventType: CAME, issueType, info: goods };
    EventMgr.emit(Magic.magic_notify, create(UseMagicNotifySchema, notice));
    const place = { reqType: eActivityToLottery, magicIssueId: 5, issueType };
    EventMgr.emit(Other.magic_issue_notify, create(RspMagicIssueNotifySchema, place));
  },
};

showAlone(states);
