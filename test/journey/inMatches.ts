/*
 * Makes matches short and cheap enough for a journey to see many of them end, and widens the
 * shared happenings with what a player does around them: signing up, joining a team, creating a
 * match, waiting for the others. `shortenMatches` rewrites the server's list of offers, and its
 * cost and prize are what the truths about matches later reckon with. The happenings find their
 * screens on the stage when asked, so a condition and its act both search afresh.
 */
import { amountOf } from "../../server/goods/catalogue";
import { type Offer, offers } from "../../server/matches/content";
import { pick } from "../../server/random";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { EditBox, scenes, stage } from "../../src/engine";
import { HallScene } from "../../src/hall/HallScene";
import { IMCreateMatch } from "../../src/match/create/IMCreateMatch";
import { RoundScreen } from "../../src/match/rounds/RoundScreen";
import { IMTeamSignup } from "../../src/match/signup/IMTeamSignup";
import { EHallMiddleIconType } from "../../src/wire/hall";
import { EMatchSignType } from "../../src/wire/matches";
import { wayOn } from "../unit/player";
import { MATCH } from "./Friend";
import { type Happening, happenings, isInHall, types } from "./happenings";
import { ownSeat, type World } from "./World";

/** All that matches cost here, and bring: hardly anything else does. */
export const CUP = 5003;
/**
 * How many cups each place from first to last brings, so it makes no difference to the prize how
 * well he plays.
 */
export const PRIZE = 3;

/**
 * Upper limits for rounds and deals: a plan with fewer keeps its own number. The number of players
 * is set to 16 whatever the plan says.
 */
const MOST = { rounds: 2, deals: 2, players: 16 };

/** As the operator has planned it, but shorter, more often and for whoever comes. To every fourth no robots do. */
function shorten({ begins, plan, ...offer }: Offer, at: number): Offer {
  // Of a team only one has paid.
  const cups = Number(plan.signType === EMatchSignType.eSingle);
  // The fourth offer, with `at` 3, begins every 5 minutes and gets no robots; the first begins
  // every 2 minutes and may be filled with 16. A plan that costs no tickets stays free. Otherwise
  // a single player pays one cup, and a team's plan gets 0 for both ticket and number, so that the
  // reckoning need not know which member paid.
  return {
    ...offer,
    begins: begins === "when full" ? begins : { everyMinutes: 2 + at },
    plan: {
      ...plan,
      rounds: Math.min(plan.rounds, MOST.rounds),
      deals: Math.min(plan.deals, MOST.deals),
      most: MOST.players,
      robots: at % 4 === 3 ? 0 : MOST.players,
      ...(plan.tickets && { ticket: cups && CUP, tickets: cups }),
      isForRegulars: false,
      awards: [{ first: 1, last: MOST.players, prize: amountOf(CUP, PRIZE) }],
    },
  };
}

/** A journey sees many of them end. Gives the way back. */
export function shortenMatches() {
  // A copy, because `offers` itself is emptied and refilled in place: whoever has imported the
  // array sees the short matches, and later the old ones again.
  const before = [...offers];
  offers.splice(0, offers.length, ...before.map(shorten));
  return () => void offers.splice(0, offers.length, ...before);
}

/** At a table, or between two deals. */
const isPlaying = () => !!ownSeat() || stage.inChildren(RoundScreen).length > 0;
/**
 * He has a seat and a move to make. Without a seat `wayOn` is not asked.
 */
const isTurn = () => !!ownSeat() && !!wayOn(ownSeat()!);

const form = () => stage.inChildren(IMCreateMatch)[0];
const teamScreen = () =>
  stage.inChildren(IMTeamSignup).find(({ node }) => node.find("body/nd_join_team")!.active);

/** Taps one of the buttons with this name. */
const presses = (button: string, weight: number): Happening => {
  const find = (world: World) => world.targets().filter(({ name }) => name === button);
  return {
    weight,
    // With at least one button there, `pick` has something to choose from. It draws from the
    // world's chance, so the choice can be repeated.
    can: (world) => find(world).length > 0,
    happen: (world) => world.tap(pick(find(world), world.random)),
  };
};

/** What can happen to a player who spends his day in matches. */
export const inMatches: Record<string, Happening> = {
  ...happenings,
  "waits for his match": { ...happenings["waits for his match"]!, weight: 4 },
  "a friend": {
    weight: 40,
    can: ({ player }) => !!player,
    happen: (world) => world.during(world.friend.actInMatch(world.player!)),
  },
  "types the password of the friend's match": types(() => MATCH.pwd),
  "sets up a match of his own": {
    weight: 100,
    // The form has to be open, since `happen` reaches into its body without asking again.
    can: () => !!form(),
    happen(world) {
      const body = form()!.node.child("body")!;
      body.find("editMatchName")!.get(EditBox)!.text = "我的比赛";
      body.find("editPassword")!.get(EditBox)!.text = MATCH.pwd;
      const choices = ["signType/2", "individual/0", "matchMode/1", "tributeLimit/1", "maxPlayer/16"];
      // Each choice is tapped with a chance of 0.4, about two of the five on average, so the
      // matches differ. Name, password and time are set every time, and the button that creates
      // the match comes last, when all of it is filled in.
      for (const choice of choices) if (world.random() < 0.4) world.tap(body.find(choice)!);
      EventMgr.emit(EventDefs.Match.sb_begin_time_selected, { beginTime: Date.now() + 3 * 60_000 });
      return world.tap(body.find("btn_create")!);
    },
  },
  "types the number of the friend's team": {
    weight: 100,
    // The friend's team must be in the very match whose screen is open; a number from another
    // match would not fit.
    can: ({ friend }) => !!teamScreen() && !!friend.teamIn(teamScreen()!.matchId),
    happen(world) {
      const screen = teamScreen()!;
      const no = world.friend.teamIn(screen.matchId)!;
      screen.node.find("body/nd_join_team/edtJoinTeamNo")!.get(EditBox)!.text = `${no}`;
      return world.tap(screen.node.find("body/nd_join_team/btn_jointeam")!);
    },
  },
  "wants to build a match": presses("btn_create_match", 15),
  "plays for gold": {
    weight: 40,
    can: isInHall,
    happen: () => scenes.root.get(HallScene)!.hallMiddleIconClick(EHallMiddleIconType.eClassicIcon),
  },
  taps: { weight: 40, can: () => !isInHall(), happen: (world) => world.tapAny() },
  "waits for the others": {
    weight: 60,
    // While it is his own turn he does not wait here, which leaves the move to the other
    // happenings.
    can: () => isPlaying() && !isTurn(),
    happen: (world) => world.live(5),
  },
  "wants to play a match": {
    weight: 200,
    can: isInHall,
    happen: () => scenes.root.get(HallScene)!.hallMiddleIconClick(EHallMiddleIconType.eMatchIcon),
  },
  "signs up": presses("btn_signup", 40),
  "goes back": presses("btn_back", 15),
};
