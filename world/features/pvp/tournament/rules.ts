import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { EDITIONS, type Edition, editionOf, LEAST_STAKE, STAKE_LIMIT } from '#game/ui/pvp/tournament/editions';
import { GuessStatus } from '#game/ui/pvp/tournament/records';
import { Attr } from '#wire/Attr';
import { CreatePKMasterQueryGuessLog, CreatePKMasterQueryPos } from '#wire/MsgT7VQ2';
import { SetTimeDifValve } from '#wire/MsgTimeSyn';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { rankings } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import { atWeekMarks } from '../guessing/weekMarks';
import { LEVELS } from './content';
import { hasEntered, roundsOf, statusOf, tellAll, tellBackers, tellBattles, tellBracket, tellGuesses, tellStandings } from './reports';
import { advance, enter, figuresOf, marksOf, tableOf, tournamentOf } from './tournament';

const SEASON = 2;

/** The master tournament of each server and that of all servers, and the guesses on them. */
export const rules = (): Feature => ({
  // The new week is announced after the messages of all other features.
  order: 100,
  afterLogin: tellSeason,
  newWeek: tellNewWeek,
  schedule: [
    atWeekMarks(
      Object.values(ZX_GLOBAL.PKMASTER_OPEN).flatMap(({ round }) => Object.values(marksOf(round))),
      tellNews,
    ),
  ],
  adds: EDITIONS.flatMap((edition) => [
    rankings.add(edition.topType, ({ server }) => tableOf(server, tournamentOf(server, edition))),
    reportLists.add((server) => tournamentOf(server, edition).rounds.flatMap(({ battles }) => battles.map(({ idReport }) => idReport))),
  ]),
  answers: [
    answer(wire.CreatePKMasterQueryBattleList, inEdition(welcome)),
    answer(wire.CreatePKMasterQueryChampionList, inEdition(tellBracket)),
    answer(CreatePKMasterQueryGuessLog, inEdition(tellGuesses)),
    answer(CreatePKMasterQueryPos, inEdition(tellStandings)),
    answer(wire.CreatePKMasterGuess, placeBet, (session) => session.send(wire.parseUSER_GUESS_RET, { suc: 0 })),
  ],
});

const tellSeason = (actor: Actor) => actor.send(wire.parseSYS_CHAMPION_INFO, { nPkOpen: 1, nSeason: SEASON });

/** The tournament that a request names, brought up to date. */
function editionFor({ server }: Actor, topType: number): Edition {
  const edition = editionOf(topType);
  refuseUnless(edition, `there is no tournament ${topType}`);
  advance(server, edition);
  return edition;
}

function inEdition(run: (actor: Actor, edition: Edition) => void) {
  return (actor: Actor, { topType }: { topType: number }) => run(actor, editionFor(actor, topType));
}

/** Only the open window requests the battles, so this request enters the player for the tournament. */
function welcome(actor: Actor, edition: Edition): void {
  refuseUnless(attributeOf(actor.player, Attr.teamLevel) >= LEVELS[edition.topType], 'his level is too low');
  if (!hasEntered(actor, edition)) enter(actor, edition);
  tellBattles(actor, edition);
}

function tellNews(server: GameServer): void {
  for (const edition of EDITIONS) advance(server, edition);
  for (const session of server.playing) tellEntered(session);
}

function tellEntered(actor: Actor): void {
  for (const edition of EDITIONS) if (hasEntered(actor, edition)) tellAll(actor, editionFor(actor, edition.topType));
}

/** The client forgets the tournament when its clock enters the new week, so it gets the time first. */
function tellNewWeek(actor: Actor): void {
  if (!actor.server.sessionOf(actor.player)) return;
  actor.send(SetTimeDifValve, { seconds: actor.now });
  tellSeason(actor);
  tellEntered(actor);
}

function placeBet(actor: Actor, { idGuess, topType, side, stake }: RequestOf<typeof wire.CreatePKMasterGuess>): void {
  const { player, now } = actor;
  const edition = editionFor(actor, topType);
  const round = roundsOf(actor, edition).find((one) => one.idGuess === idGuess);
  refuseUnless(round && statusOf(round, now) === GuessStatus.open, `guess ${idGuess} is not open`);
  refuseUnless(!round.bets[player.id], 'he has guessed already');
  const [own, idBacked] = [figuresOf(actor, edition), round.battles[0].fighters[side - 1]];
  refuseUnless(idBacked, `there is no side ${side}`);
  refuseUnless(stake >= LEAST_STAKE && stake <= Math.min(STAKE_LIMIT, own.points), `${stake} cannot be staked`);
  own.points -= stake;
  round.bets[player.id] = { idBacked, stake };
  tellGuesses(actor, edition);
  tellBackers(actor, edition, round);
  actor.send(wire.parseUSER_GUESS_RET, { suc: 1 });
}
