/** What each step of an ad, an offer or a pop-up is called in its key. */
const AD = {
  show: "show",
  click: "click",
  loadsuccess: "loadsuccess",
  canceled: "fail",
  finished: "success",
  finishedbyadcard: "successadcard",
  fallbacksharepage: "fallbacksharepage",
} as const;
/**
 * As in AD, the code says "canceled" where the key ends in "fail". Callers use the step's name on
 * the left, so an ending can change without touching them.
 */
const CHARGE = {
  show: "show",
  close: "close",
  click: "click",
  success: "success",
  canceled: "fail",
} as const;
const POP_UP = { show: "show", jump: "jump", buy: "buy" } as const;

/**
 * Keeps the names of the steps, so a misspelt step fails to compile, while the values are plain
 * strings.
 */
type KeysOf<Steps> = Readonly<Record<keyof Steps, string>>;

/** The keys of one place: `keys("guandan.win.guanggao", AD).canceled` is "guandan.win.guanggao.fail". */
function keys<Steps extends Readonly<Record<string, string>>>(place: string, steps: Steps) {
  // Object.fromEntries forgets which keys went in, hence the cast. It holds because each step
  // gives exactly one entry under its own name.
  return Object.fromEntries(
    Object.entries(steps).map(([step, ending]) => [step, `${place}.${ending}`]),
  ) as KeysOf<Steps>;
}

/**
 * `ad("imsignup").finishedbyadcard` is "guandan.imsignup.guanggao.successadcard", which has the
 * four parts allowed.
 */
const ad = (name: string) => keys(`guandan.${name}.guanggao`, AD);
/**
 * `charge("store").canceled` is "guandan.store.charge.fail". Underscores in a name add no parts,
 * but a dot would make five.
 */
const charge = (name: string) => keys(`guandan.${name}.charge`, CHARGE);
/**
 * Here the name comes third, after the fixed "popup": `popUp("first_charge").buy` is
 * "guandan.popup.first_charge.buy".
 */
const popUp = (name: string) => keys(`guandan.popup.${name}`, POP_UP);

/**
 * Makes a table from a list of names, with the keys of each under that name: `each(["win"],
 * ad).win.show` is "guandan.win.guanggao.show". Property and place are the same word here, so an
 * entry where they differ has to be written out, as fast_charge_win_lose_protect_card is below.
 */
function each<Name extends string, Keys>(names: readonly Name[], keysOf: (name: Name) => Keys) {
  // The literal names survive in the type, so `ActionKeyDefs.ad.imsignup` is known to the compiler
  // and a name missing from the list is an error.
  return Object.fromEntries(names.map((name) => [name, keysOf(name)])) as Readonly<Record<Name, Keys>>;
}

/** `ReportMgr` treats these apart: a player with an ad card sees no ads. */
export const adKeys = each(
  [
    "win",
    "lose",
    "loseincentivefund",
    "winsurprise",
    "rewarddaily",
    "redailytask",
    "resignin",
    "luckydraw",
    "awardresult",
    "gameend",
    "windirection",
    "imsignup",
  ],
  ad,
);

/** What players do, in the words of the operator's statistics. Four parts at most. */
export const ActionKeyDefs = {
  login: {
    wxauth_show: "guandan.login.wxauth.show",
    wxauth_refuse_privacy: "guandan.login.wxauth.refuseprivacy",
    wxauth_refuse_userinfo: "guandan.login.wxauth.refuseuserinfo",
    wxauth_agree: "guandan.login.wxauth.agree",
  },
  hall: {
    close: "guandan.dt.tanchuang.cha",
    to_game: "guandan.dt.tanchuang.guanyiju",
  },
  game: {
    click_double: "guandan.yx.kaiju.jiabei",
    click_replay: "guandan.game.replay.click",
    sound_event: "guandan.game.sound.event",
    music_event: "guandan.game.music.event",
    deskbg_select: "guandan.game.deskbg.select",
    card_suit_select: "guandan.game.cardsuit.select",
    card_size_select: "guandan.game.cardsize.select",
    click_continue: "guandan.game.continue.click",
  },
  ad: {
    close_game_over_ad: "guandan.fjgg.ts.cha",
    click_game_over_ad: "guandan.fjgg.ts.kan",
    click_game_over_ad_coin: "guandan.zbgg.ts.kan",
    click_game_over_ad_coin_ing: "guandan.zbgg.ts.ling",
    click_game_win_ad_kan: "guandan.js.guanggao.kan",
    click_game_win_ad_bukan: "guandan.js.guanggao.bukan",
    ...adKeys,
  },
  sj: {
    go_challenge: "guandan.sj.st.qianwang",
    continue_game: "guandan.sj.ts.liuxia",
    close: "guandan.sj.ts.cha",
  },
  charge: {},
  chargeNew: {
    ...each(
      [
        "gold_notenough",
        "fast_charge_degrade",
        "fast_charge_lose",
        "fast_charge_lose_recovery",
        "fast_charge_times_card",
        "fast_charge_win_first",
        "fast_charge_win_double_card",
        "fast_charge_oneyuan_playgift",
        "video_ad_card_charge",
        "first_recharge_big_giftpackage",
        "limited_time_discount",
        "store",
        "four_charge",
        "upgrade_charge_a",
        "dressup4",
      ],
      charge,
    ),
    fast_charge_win_lose_protect_card: charge("fast_charge_win_protect_card"),
  },
  popUp: each(
    [
      "lz_propaganda",
      "solar_term_charge",
      "welfare_tl",
      "mycard_sale",
      "vip_propaganda",
      "first_charge",
      "limit_charge",
      "daily_start_money",
      "new_version",
      "four_charge",
      "upgrade_charge_a",
      "dressup4",
    ],
    popUp,
  ),
} as const;
