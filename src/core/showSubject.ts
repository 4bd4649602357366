import { kl } from "./kl";
import type { ESubjectID } from "./TypeDefs";
import { getSubjectContent, saveSubjectContent } from "./utils/subjects";

/** Opens a help or legal text; the web service is asked once for each version of the game. */
export function showSubject(subjectId: ESubjectID, title: string) {
  const show = (contentText: string) => kl.POPLAYER_MGR?.showBigTextDialog({ title, contentText });
  const cached = getSubjectContent(subjectId);
  if (cached) return show(cached);
  kl.WAP_TOOLS.requestSubjectData(subjectId, (text) => {
    saveSubjectContent(subjectId, text);
    show(text);
  });
}
