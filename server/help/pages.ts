import { json, type Page } from "../http/page";
import { helpTexts } from "./content";

/** Help and legal texts, each as a web form would write it. */
export const helpPages: Page[] = [
  [
    /^\/help\/helpapi\.jsp$/,
    (_, { query }) => {
      const text = helpTexts[Number(query.get("subjectid"))];
      return text === undefined ? undefined : json({ content: encodeURIComponent(text) });
    },
  ],
];
