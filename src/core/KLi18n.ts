const TEXTS = {
  /** The coin that is an item. */
  STR_ZENT: "金豆",
};

/** The string table: texts that several screens show by their key. */
export class KLi18n {
  getString(key: keyof typeof TEXTS) {
    return TEXTS[key];
  }
}
