import { kl } from "../core/kl";
import { EActivityType } from "../wire/activities";
import type { ActivityInfo } from "../wire/messages";

const { eActivityType_Text, eActivityType_Share, eActivityType_QWKF, eActivityType_Code } = EActivityType;
const KINDS: readonly number[] = [
  eActivityType_Text,
  eActivityType_Share,
  eActivityType_QWKF,
  eActivityType_Code,
];

/** What the activity centre has a page for. Friends are invited only where the game can be shared. */
export const shownActivities = (activities: readonly ActivityInfo[]) =>
  activities.filter(
    ({ activityType }) =>
      KINDS.includes(activityType) && (kl.CONFIG.USE_SHARE || activityType !== eActivityType_Share),
  );
