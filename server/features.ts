/*
 * Puts the request handlers and web pages of the feature folders into one record, keyed by folder
 * name. Building that record is all that happens, once, when the module loads. Most folders bring
 * answers alone; help, dressUp and pictures bring pages alone, and profile, shop and mall bring
 * both. The lists go in as their folders export them, except the pages of shop and the answers of
 * matches, which are joined from several lists into new arrays in the order written here. A folder
 * that isn't entered in the record adds nothing to what a reader of it finds.
 */
import { activityAnswers } from "./activities/answers";
import type { Handler } from "./answers/handler";
import { bagAnswers } from "./bag/answers";
import { clubAnswers } from "./club/answers";
import { connectionAnswers } from "./connection/answers";
import { dressUpPages } from "./dressUp/pages";
import { gameAnswers } from "./games/answers";
import { hallAnswers } from "./hall/answers";
import { helpPages } from "./help/pages";
import type { Page } from "./http/page";
import { loginAnswers } from "./login/answers";
import { lotteryAnswers } from "./lottery/answers";
import { mailAnswers } from "./mail/answers";
import { mallAnswers } from "./mall/answers";
import { mallPages } from "./mall/pages";
import { matchAnswers } from "./matches/answers";
import { boardAnswers } from "./matches/boardAnswers";
import { builtMatchAnswers } from "./matches/builtAnswers";
import { playAnswers } from "./matches/playAnswers";
import { signUpAnswers } from "./matches/signUpAnswers";
import { teamAnswers } from "./matches/teamAnswers";
import { newsAnswers } from "./news/answers";
import { picturePages } from "./pictures/pages";
import { profileAnswers } from "./profile/answers";
import { headPages } from "./profile/pages";
import { questionAnswers } from "./questions/answers";
import { reliefAnswers } from "./relief/answers";
import { roomAnswers } from "./rooms/answers";
import { sharingAnswers } from "./sharing/answers";
import { shopAnswers } from "./shop/answers";
import { balancePages } from "./shop/balancePages";
import { shopPages } from "./shop/pages";
import { signInAnswers } from "./signIn/answers";
import { socialAnswers } from "./social/answers";
import { tableAnswers } from "./table/answers";
import { taskAnswers } from "./tasks/answers";
import { videoAnswers } from "./videos/answers";
import { vipAnswers } from "./vip/answers";
import { wheelAnswers } from "./wheel/answers";
import { zoneAnswers } from "./zones/answers";

/** What a folder adds to the server. */
interface Feature {
  /**
   * Both lists may be absent, so whoever walks through the record has to allow for undefined: help
   * has no answers, and hall has no pages. The readonly types keep readers from adding to a list
   * or swapping an entry. Joined lists are copies made at load time, so a handler pushed onto
   * signUpAnswers later wouldn't turn up under matches.
   */
  answers?: readonly Handler[];
  /** What the web service shows. */
  pages?: readonly Page[];
}

/** All that the server can do, by the names of the folders. */
export const features: Readonly<Record<string, Feature>> = {
  connection: { answers: connectionAnswers },
  login: { answers: loginAnswers },
  profile: { answers: profileAnswers, pages: headPages },
  help: { pages: helpPages },

  hall: { answers: hallAnswers },
  news: { answers: newsAnswers },
  mail: { answers: mailAnswers },
  questions: { answers: questionAnswers },
  activities: { answers: activityAnswers },
  tasks: { answers: taskAnswers },
  signIn: { answers: signInAnswers },
  lottery: { answers: lotteryAnswers },
  wheel: { answers: wheelAnswers },
  sharing: { answers: sharingAnswers },
  videos: { answers: videoAnswers },
  relief: { answers: reliefAnswers },

  bag: { answers: bagAnswers },
  shop: { answers: shopAnswers, pages: [...shopPages, ...balancePages] },
  club: { answers: clubAnswers },
  vip: { answers: vipAnswers },
  mall: { answers: mallAnswers, pages: mallPages },
  dressUp: { pages: dressUpPages },
  pictures: { pages: picturePages },

  zones: { answers: zoneAnswers },
  table: { answers: tableAnswers },
  social: { answers: socialAnswers },
  games: { answers: gameAnswers },
  matches: {
    answers: [
      ...matchAnswers,
      ...signUpAnswers,
      ...teamAnswers,
      ...builtMatchAnswers,
      ...playAnswers,
      ...boardAnswers,
    ],
  },
  rooms: { answers: roomAnswers },
};
