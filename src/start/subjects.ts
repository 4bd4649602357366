import { showSubject } from "../core/showSubject";
import { button, label, type Node } from "../engine";
import { ESubjectID } from "../wire/help";

/** What a player agrees to. */
const SUBJECTS: readonly [title: string, id: ESubjectID][] = [
  ["服务协议", ESubjectID.eServiceagree],
  ["隐私政策", ESubjectID.ePrivacypolicy],
  ["个人信息收集清单", ESubjectID.ePersonalInfo],
  ["儿童隐私保护指引", ESubjectID.ePrivacypolicyChild],
  ["第三方信息共享清单", ESubjectID.eThirdPartSDKInfos],
];

/** A finger needs more room than letters. */
export const LINK_HEIGHT = 72;

/** A link to each of the texts. The screen's `clickBtnSubject` hands them to `openSubject`. */
export function subjectLinks(fontSize: number, color: string): Node[] {
  return SUBJECTS.map(([title, id]) =>
    button(
      `subject_${id}`,
      undefined,
      { box: [0, 0, title.length * fontSize, LINK_HEIGHT], click: "clickBtnSubject", data: String(id) },
      [label("txt", title, { fontSize, color, underline: true })],
    ),
  );
}

export function openSubject(data: string) {
  const subject = SUBJECTS.find(([, id]) => String(id) === data);
  if (subject) showSubject(subject[1], subject[0]);
}
