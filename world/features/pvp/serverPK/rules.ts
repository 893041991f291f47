import { FINAL, ROUNDS } from '#game/ui/pvp/serverPK/records';
import { FormType } from '#wire/FormType';
import * as wire from '#wire/MsgCommon';
import { formationSaved } from '#world/features/formation/editor/rules';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { formationOf } from '#world/game/lineUps';
import { reportLists } from '#world/game/replays';
import { actorsOf, backersOf, onlineOf } from '../guessing/matches';
import { atWeekMarks } from '../guessing/weekMarks';
import { rowOf } from '../rankings/rowOf';
import {
  advance,
  type Cup,
  cupOf,
  currentRoundOf,
  DRAW_MARK,
  drawnCupOf,
  marksOf,
  purseOf,
  type Round,
  reportsOfCups,
  secondsIntoWeek,
} from './cup';

/** The knockout tournament of two servers on Saturdays, and the guesses on it. */
export const rules = (): Feature => ({
  schedule: [atWeekMarks([DRAW_MARK, ...ROUNDS.flatMap((round) => Object.values(marksOf(round)))], tellNews)],
  adds: [reportLists.add(reportsOfCups), formationSaved.on((actor, kind) => kind === FormType.serverPk && showUp(actor))],
  answers: [
    answer(wire.CreateServerPkQueryQualificationInfoReq, tellTeam),
    answer(wire.CreateServerPkQueryMatchInfoReq, tellMatches),
    answer(wire.CreateQueryServerPkGuessNumInfo, tellBackers),
    answer(wire.CreateQueryUserServerPKGuessLogReq, (session) => {
      showUp(session);
      tellGuesses(session);
    }),
    answer(wire.CreateUserServerPKGuessReq, placeBet, (session) => {
      if (cupOf(session)) tellGuesses(session);
      else session.send(wire.parsePKGuessInfo);
    }),
  ],
});

function showUp(actor: Actor): void {
  purseOf(actor).hasShownUp = true;
}

function tellNews(server: GameServer): void {
  const cup = drawnCupOf(server);
  if (cup) advance(server, cup);
  for (const session of server.playing.filter(cupOf)) {
    tellTeam(session);
    tellMatches(session);
  }
}

/** Returns a function that calls `tell` if the player has a cup, and otherwise does nothing. */
const ofCup = (tell: (actor: Actor, cup: Cup) => void) => (actor: Actor) => {
  const cup = cupOf(actor);
  if (cup) tell(actor, cup);
};

function tellTeam(actor: Actor): void {
  const team = cupOf(actor)?.teams[actor.server.id];
  const players = actorsOf(actor.server, team ?? []).map((member, n) => ({ ...rowOf(member), nToptenzPos: n + 1 }));
  actor.send(wire.parseServerPkQueryQualificationInfoRet, { qualified: Number(!!team), players });
}

/** The client never requests its guesses, so they are sent with the matches. */
const tellMatches = ofCup((actor, { rounds }) => {
  const records = rounds.flatMap(({ round: nRound, matches }) =>
    matches.map(({ fighters, idWinner: nWinUser, idReport }, n) => {
      const players = actorsOf(actor.server, fighters).map(sideOf);
      return { nRound, nOrder: n + 1, players, nWinUser, idReport, bGuessMatch: Number(n === 0) };
    }),
  );
  tellGuesses(actor);
  actor.send(wire.parseServerPkMatchInfoList, records);
});

const tellBackers = ofCup((actor, cup) => {
  const current = currentRoundOf(cup);
  const [nBetUserNum1, nBetUserNum2] = backersOf(current.matches[0], current);
  actor.send(wire.parsePKGuessNumInfo, { nBetUserNum1, nBetUserNum2 });
});

/** The log shows the guess for the latest round in which guessing has begun. It is empty if the player has placed none in that round. */
const tellGuesses = ofCup((actor, cup) => {
  const { player, now } = actor;
  const { round: u8Round, bets } = currentRoundOf(cup);
  const { stake: u32BetsNum, idBacked: idBetsUser } = bets[player.id] ?? {};
  const latest = cup.rounds.findLast(({ round }) => secondsIntoWeek(now) >= marksOf(round).preEnd);
  const logs = cup.rounds.flatMap((round) => logOf(actor, round) ?? []);
  actor.send(wire.parsePKGuessInfo, { idUser: player.id, u8Round, u32BetsNum, idBetsUser, u32PossessNum: purseOf(actor).points });
  actor.send(wire.parsePKGuessLogInfo, (latest && logOf(actor, latest)) ?? {});
  actor.send(wire.parseServerPkGuessLogList, logs);
});

function placeBet(actor: Actor, { round, idBetUser, betsNum }: RequestOf<typeof wire.CreateUserServerPKGuessReq>): void {
  const { server, player, now } = actor;
  const cup = cupOf(actor);
  refuseUnless(cup, 'there is no cup to guess');
  const current = currentRoundOf(cup);
  const [{ fighters, idWinner }] = current.matches;
  const purse = purseOf(actor);
  refuseUnless(round === current.round && !idWinner && secondsIntoWeek(now) >= marksOf(round).preEnd, `round ${round} takes no guesses`);
  refuseUnless(!current.bets[player.id], 'he has guessed already');
  refuseUnless(fighters.includes(idBetUser), `${idBetUser} is not in the match`);
  refuseUnless(round !== FINAL || !fighters.includes(player.id) || idBetUser === player.id, 'a finalist backs only himself');
  const most = Math.min(purse.points, server.tables.setting('SERVER_PK_GUESS_BETS_MAX_LIMIT'));
  refuseUnless(betsNum >= 1 && betsNum <= most, `${betsNum} cannot be staked`);
  purse.points -= betsNum;
  current.bets[player.id] = { idBacked: idBetUser, stake: betsNum };
  tellGuesses(actor);
  for (const one of onlineOf(server)) tellBackers(one);
}

function logOf({ server, player }: Actor, { round: nRound, matches: [{ fighters, idWinner }], bets }: Round) {
  const bet = bets[player.id];
  const players = actorsOf(server, fighters).map((fighter) => {
    const { id: idUser, name: szName, level: nLev, lookFace, headFrame, nameFrame, idServer, growthVip } = appearanceOf(fighter);
    return { idUser, szName, nLev, nLookface: lookFace, nLookfaceFrame: headFrame, nNameFrame: nameFrame, u32GsId: idServer, growthVip };
  });
  return bet && { nRound, idBetUser: bet.idBacked, nBetsNum: bet.stake, idWinner, players };
}

function sideOf(fighter: Actor) {
  const look = appearanceOf(fighter);
  return {
    idUser: look.id,
    szName: look.name,
    nGrowthVip: look.growthVip,
    nBattlePower: formationOf(fighter.player, FormType.serverPk).nBattlePower,
    nSvrID: look.idServer,
    nFacadeCard: look.cardType,
    nFacadeCardStar: look.cardStar,
    nLev: look.level,
    nSvip: look.vipLevel,
    nLookFace: look.lookFace,
    nHeadFrame: look.headFrame,
    nNameFrame: look.nameFrame,
  };
}
