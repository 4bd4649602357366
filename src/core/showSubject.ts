import type { ESubjectID } from "../wire/help";
import { kl } from "./kl";
import { getSubjectContent, saveSubjectContent } from "./utils/subjects";

/** Opens a help or legal text. */
export function showSubject(subjectId: ESubjectID, title: string) {
  readSubject(subjectId, (contentText) => kl.POPLAYER_MGR?.showBigTextDialog({ title, contentText }));
}

/** Gives a help or legal text, for which the web service is asked once for each version of the game. */
export function readSubject(subjectId: ESubjectID, take: (text: string) => void) {
  const cached = getSubjectContent(subjectId);
  if (cached) return take(cached);
  kl.WAP_TOOLS.requestSubjectData(subjectId, (text) => {
    saveSubjectContent(subjectId, text);
    take(text);
  });
}
