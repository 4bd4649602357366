const TEXTS = {
  /** What players win. */
  STR_ZENT: "金币",
};

/** The string table: texts that several screens show by their key. */
export class KLi18n {
  getString(key: keyof typeof TEXTS) {
    return TEXTS[key];
  }
}
