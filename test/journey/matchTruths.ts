/*
 * Compares what the match screens show with what the server holds, one truth for each entry.
 * `always` runs a check while the server knows the player and passes on the first fault; undefined
 * means that all agree. The checks gather the visible components with `seen`, look up the same
 * match on the server and mostly leave the verdict to `compare`, which goes by JSON, so both sides
 * must list their values in the same order and type. A screen that is not open gives no fault.
 */
import { heldOf } from "../../server/goods/holdings";
import { type Contest, entryOf } from "../../server/matches/Contest";
import { offers } from "../../server/matches/content";
import { detailMessage } from "../../server/matches/messages";
import { standing } from "../../server/matches/play/Play";
import { KEPT, standingsOf } from "../../server/matches/play/records";
import { teamOf } from "../../server/matches/teams";
import type { Player } from "../../server/players/Player";
import { kl } from "../../src/core/kl";
import { EPopNodeName } from "../../src/core/TypeDefs";
import { type Component, type ComponentType, Digits, Label, stage } from "../../src/engine";
import { MatchEnd } from "../../src/match/ending/MatchEnd";
import { MatchCell, WAY_BUTTONS } from "../../src/match/lists/MatchCell";
import { RoundScreen } from "../../src/match/rounds/RoundScreen";
import { IMSignupBase } from "../../src/match/signup/IMSignupBase";
import { EMatchStatus } from "../../src/wire/matches";
import { compare, type Truth } from "./compare";
import { CUP, PRIZE } from "./inMatches";
import type { Server } from "./World";

const { return: back, signed } = WAY_BUTTONS;
const { WayOnDialog } = EPopNodeName;

/** What the server would tell him of a match now. */
function toldOf(matchId: number, player: Player, { clock, matches }: Server) {
  // Asked for on the player's behalf, so this is the contest that concerns him. Without one the
  // result is undefined, which callers must allow for.
  const contest = matches.find(matchId, player);
  return contest && detailMessage(contest, player, clock).matchInfo;
}

/**
 * Screens can stay on the stage while hidden. Those he can't see are left out, as they may be out
 * of date.
 */
const seen = <T extends Component>(type: ComponentType<T>) =>
  stage.inChildren(type).filter(({ node }) => node.activeInHierarchy);

/** Asked as long as the server can reach him. One fault is enough. */
const always =
  (faultsFor: (player: Player, server: Server) => (string | undefined)[]): Truth =>
  ({ player, server }) =>
    player && faultsFor(player, server).find((fault) => fault);

export const matchTruths: Record<string, Truth> = {
  "he is in the matches that he knows of, or has signed up for them": always((player, server) => {
    // Those that are over the server forgets after a day, and those that are called off at once.
    const known = kl.DATACENTER.GAME_DATA.matchInfoList.filter(({ matchId }) => server.matches.find(matchId));
    const current = server.matches.of(player);
    // The matches he is in besides the current one. A match among them is passed over below.
    const others = server.matches.allOf(player).filter((match) => match !== current);
    return known.map(({ matchId, instMatchId, mySign }) => {
      // Where he only waits for his place he is told of the next one, too.
      if (others.some(({ contest }) => contest.plan.matchId === matchId)) return undefined;
      const real = toldOf(matchId, player, server);
      // The id stands on both sides, so it can't differ, but it names the match in the message.
      // Where the server has no such contest, 0 and 0 are expected.
      return compare([matchId, instMatchId, mySign], [matchId, real?.instMatchId ?? 0, real?.mySign ?? 0]);
    });
  }),

  "a sign-up shows him whether he is in, whether he has a partner, and whether others can still come": always(
    (player, server) =>
      seen(IMSignupBase).map(({ matchId, node }) => {
        const contest = server.matches.find(matchId, player);
        if (!contest) return `match ${matchId} is gone`;
        const partner = node.find("body/other_player");
        const stop = node.find("body/ways/creator/btn_stop_signup");
        // A screen without a partner's box or a stop button gives undefined on both sides, which
        // JSON writes as null, so the missing parts agree. The button's label is compared only
        // where the button is visible.
        const shown = [
          node.find("body/entry/flag_signup_success")!.active,
          partner?.active,
          stop?.activeInHierarchy && stop.find("txt")!.get(Label)!.text,
        ];
        return compare(shown, [
          !!entryOf(contest, player.id),
          partner && (teamOf(contest, player.id)?.players.length ?? 0) > 1,
          stop?.activeInHierarchy && (contest.closes ? "恢复报名" : "报名截止"),
        ]);
      }),
  ),

  /** After one that is over they show him its ranking. */
  "lists show him the way into each match that is open to him": always((player, server) =>
    seen(MatchCell).map(({ matchId, node }) => {
      // The empty object stands in for a match that the server can't tell of; then neither of the
      // two labels is expected.
      const { inRoundBreak, matchStatus, mySign } = toldOf(matchId, player, server) ?? {};
      if (matchStatus === EMatchStatus.eFinished) return undefined;
      const text = node.find("btn_signup/txt")!.get(Label)!.text;
      // A break between rounds goes before the sign-up, since he is signed up then as well.
      const way = inRoundBreak ? back : mySign ? signed : undefined;
      // Any label but these two counts as undefined, so a button that offers something else is
      // accepted as long as neither way is due.
      return compare([back, signed].find((one) => one.text === text)?.text, way?.text);
    }),
  ),

  "the match in which he waits stands as he sees it": always((player, server) =>
    seen(RoundScreen).map(({ matchId, node }) => {
      const match = server.matches.allOf(player).find(({ contest }) => contest.plan.matchId === matchId);
      // His partner may have ended it for him, which he reads first.
      if (!match) return kl.POPLAYER_MGR?.findPopNodeByName(WayOnDialog) ? undefined : "the match is over";
      // The index starts at 0 and places at 1: third in the standing gives 2, and so 3. Were he
      // missing from it, -1 would give place 0.
      const place = 1 + standing(match.play).findIndex(({ members }) => members.includes(player.id));
      // The first number in the title is the round. It stays text, which is why the server's
      // numbers are turned into text below; "2" and 2 would differ in JSON.
      const [round] = node.find("im_topmenu/plaque/title")!.get(Label)!.text.match(/\d+/)!;
      const shownPlace = node.find("body/panel/lbCurRank")!.get(Digits)!.text;
      return compare([round, shownPlace], [`${match.play.round}`, `${place}`]);
    }),
  ),

  "his matches have ended as he reads it": always((player) =>
    seen(MatchEnd).map(({ node }) => {
      const name = node.find("body/lb_match_name")!.get(Label)!.text;
      // Takes the number from the first label that begins with "第" and digits. With no such label
      // `place` is undefined, matches no record and is reported.
      const [place] = node.inChildren(Label).flatMap(({ text }) => text.match(/^第\s*(\d+)/)?.[1] ?? []);
      // One record with both this name and this place is enough, as he may have played matches of
      // the same name before.
      const isSo = standingsOf(player).some((own) => own.matchName === name && `${own.rankNo}` === place);
      return isSo ? undefined : `he reads that he has place ${place} in ${name}`;
    }),
  ),

  "his matches have cost and brought him what they should": always((player, server) => {
    // The server keeps a limited number of records. Once that is reached, older costs and prizes
    // may be missing and the sum could no longer be trusted.
    const ended = standingsOf(player);
    // Of more than that the server has forgotten some.
    if (ended.length === KEPT) return [];
    const hasEnded = ({ id }: Contest) => ended.some(({ instMatchId }) => instMatchId === id);
    // A match that has ended may still be among those that concern him. It is taken out here, or
    // its cup would be counted twice.
    const others = server.matches.concerning([player.id]).filter((contest) => !hasEnded(contest));
    const signed = others.filter((contest) => entryOf(contest, player.id)).map(({ plan }) => plan);
    // Counts one cup for each match whose offer asks for it. Free matches and those of teams have
    // another ticket, so they drop out.
    const paid = [...ended, ...signed].filter(({ matchId }) =>
      offers.some(({ plan }) => plan.matchId === matchId && plan.ticket === CUP),
    );
    const won = ended.filter(({ awardMagicId }) => awardMagicId === CUP);
    // Three matches ended with a prize and one more signed up for, all paid in cups, leave 3 * 3 -
    // 4 = 5.
    return [compare(heldOf(player.account, CUP), PRIZE * won.length - paid.length)];
  }),
};
