import { kl } from "./kl";
import type { ESubjectID } from "./TypeDefs";

/** Opens a help or legal text; the web service is asked once for each version of the game. */
export function showSubject(subjectId: ESubjectID, title: string) {
  const show = (contentText: string) => kl.POPLAYER_MGR?.showBigTextDialog({ title, contentText });
  const cached = kl.UTILS.getSubjectContent(subjectId);
  if (cached) return show(cached);
  kl.WAP_TOOLS.requestSubjectData(subjectId, (text) => {
    kl.UTILS.saveSubjectContent(subjectId, text);
    show(text);
  });
}
