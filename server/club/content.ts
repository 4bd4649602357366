interface Member {
  phone: string;
  level: number;
  /** What the level is called. */
  name: string;
  /** "2030-12-31": the last day. */
  until: string;
}

/** Those whom the partner club has told of. It knows them by their phones. */
export const members: readonly Member[] = [
  { phone: "13800138000", level: 3, name: "金牌会员", until: "2030-12-31" },
];

/** Whoever else binds a phone may look around for so many days. */
export const guest = { level: 1, name: "体验会员", days: 30 };

export const benefits = "以上功能由合作俱乐部提供，请在俱乐部使用。";
