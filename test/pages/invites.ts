/*
 * Opens the activity centre at the page for invited friends, with none, some or all of them
 * brought. `invite` puts its own answers in place of the server's requests before it opens the
 * popup, and finishes when the details have been delivered.
 */
import { activities, FRIENDS, forEachFriend, INVITES } from "../../server/activities/content";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { EPopUpScene } from "../../src/core/TypeDefs";
import { EActivityReqType, EActivityType, ETaskStatus } from "../../src/wire/activities";
import { RspActivityDetailSchema, RspActivityListSchema } from "../../src/wire/messages";
import { answered, receive } from "../unit/receive";
import { showAlone, startGame } from "./startGame";

await startGame();
Object.assign(kl.CONFIG, { USE_SHARE: true });

const activityInfo = activities.map((activity) => activity.activityInfo);
const subject = forEachFriend.count + forEachFriend.magicInfo.magicName;

/** The activity centre, with so many friends whom the player has brought. */
async function invite(friends: number, status: number = ETaskStatus.eOpen) {
  // The friends travel as JSON text: three give the user ids 20, 21 and 22, none gives an empty
  // list.
  const heads = Array.from({ length: friends }, (_, index) => ({ userId: 20 + index }));
  const taskInfo = [{ repeatCount: FRIENDS, subject, progressDetail: JSON.stringify(heads) }];
  const isFilled = new Promise<void>((resolve) => {
    kl.NET.USER_PROXY.activityInfoReq = answered((type) => {
      // The list request is answered without resolving; the promise waits for the request after
      // it, for details.
      if (type === EActivityReqType.eList) return receive(RspActivityListSchema, { activityInfo });
      // INVITES counts from 1, hence the - 1.
      receive(RspActivityDetailSchema, { activityInfo: activityInfo[INVITES - 1], status, taskInfo });
      return resolve();
    });
  });
  const jumpData = { activityType: EActivityType.eActivityType_Share };
  await kl.POPLAYER_MGR?.open(PrefabConf.Hall.activity, { from: EPopUpScene.eUserClick, jumpData });
  return isFilled;
}

showAlone({
  none: () => invite(0),
  some: () => invite(3),
  all: () => invite(FRIENDS, ETaskStatus.eReady),
  taken: () => invite(FRIENDS, ETaskStatus.eTaken),
});
