/** The messages that tell a player about a tournament. Its lists are empty until he has entered it. */
import type { Edition } from '#game/ui/pvp/tournament/editions';
import { GUESS_MADE, GuessStatus } from '#game/ui/pvp/tournament/records';
import { QUARTERFINALS } from '#game/ui/pvp/tournament/schedule';
import { parsePosInfoList, parseUSER_GUESS_LOG_LIST } from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { startOfWeek } from '#world/game/calendar';
import { actorsOf, backersOf } from '../guessing/matches';
import { type Battle, figuresOf, isWatched, marksOf, pointsFor, type Round, tournamentOf } from './tournament';

export const hasEntered = ({ server, player }: Actor, edition: Edition): boolean =>
  tournamentOf(server, edition).entrants.includes(player.id);

export const roundsOf = (actor: Actor, edition: Edition): readonly Round[] =>
  hasEntered(actor, edition) ? tournamentOf(actor.server, edition).rounds : [];

export function statusOf({ round, battles }: Round, now: number): GuessStatus {
  if (battles[0].idWinner) return GuessStatus.settled;
  return now < startOfWeek(now) + marksOf(round).begin ? GuessStatus.open : GuessStatus.closed;
}

export function tellAll(actor: Actor, edition: Edition): void {
  for (const tell of [tellBattles, tellBracket, tellGuesses, tellStandings]) tell(actor, edition);
}

/** Sends the player's own battles, and those that the other tabs can replay. */
export function tellBattles(actor: Actor, edition: Edition): void {
  const records = roundsOf(actor, edition).flatMap((round) =>
    round.battles
      .filter((battle) => isWatched(round, battle, [actor.player.id]))
      .map((battle) => ({ ...recordOf(actor, edition, round, battle), nPoint: pointsFor(round.round) })),
  );
  actor.send(wire.parseCHAMPION_BATTLE_LIST, records);
}

export function tellBracket(actor: Actor, edition: Edition): void {
  const rounds = roundsOf(actor, edition).filter(({ round }) => round >= QUARTERFINALS);
  const records = rounds.flatMap((round) =>
    round.battles.map((battle, nGroup) => ({ ...recordOf(actor, edition, round, battle), nGroup })),
  );
  actor.send(wire.parseCHAMPION_LIST, records);
}

/** The client never requests the player's points or the matches to guess, so they are sent with the log. */
export function tellGuesses(actor: Actor, edition: Edition): void {
  const rounds = roundsOf(actor, edition);
  const { points, bestPlace } = figuresOf(actor, edition);
  const logs = rounds.flatMap((round) => logOf(actor, edition, round) ?? []);
  actor.send(wire.parseUSER_GUESS_INFO, { nToptenzType: edition.topType, nGuessPoint: points, nMaxPos: bestPlace - 1 });
  actor.send(
    wire.parseGUESS_LIST,
    rounds.map((round) => guessOf(actor, edition, round)),
  );
  actor.send(parseUSER_GUESS_LOG_LIST, logs);
}

/** Tells all entrants how many back each side of a match. */
export function tellBackers(actor: Actor, edition: Edition, round: Round): void {
  const guess = guessOf(actor, edition, round);
  for (const entrant of actorsOf(actor.server, tournamentOf(actor.server, edition).entrants)) entrant.send(wire.parseGUESS_INFO, guess);
}

export function tellStandings(actor: Actor, edition: Edition): void {
  const { server } = actor;
  const holders = actorsOf(server, hasEntered(actor, edition) ? tournamentOf(server, edition).standings : []);
  const records = holders.map((holder, nPos) => ({ idUser: holder.player.id, nToptenzType: edition.topType, nPos, ...cardOf(holder) }));
  actor.send(parsePosInfoList, records);
}

function guessOf(actor: Actor, edition: Edition, round: Round) {
  const { idGuess, battles } = round;
  const [nSupportNum1, nSupportNum2] = backersOf(battles[0], round);
  return { ...recordOf(actor, edition, round, battles[0]), idGuess, nSupportNum1, nSupportNum2, nStatus: statusOf(round, actor.now) };
}

function logOf(actor: Actor, edition: Edition, round: Round) {
  const { idGuess, bets, battles } = round;
  const bet = bets[actor.player.id];
  if (!bet) return undefined;
  const [idSupport1, idSupport2] = battles[0].fighters;
  const placed = { nBetsIdx: bet.idBacked === idSupport1 ? 1 : 2, nBetsNum: bet.stake, nStatus: GUESS_MADE };
  return { ...recordOf(actor, edition, round, battles[0]), idLog: idGuess, idGuess, idSupport1, idSupport2, ...placed };
}

/** The fields that the records of battles, of guesses and of the bracket have in common. */
function recordOf({ server }: Actor, { topType }: Edition, { round }: Round, battle: Battle) {
  const [idFighter1, idFighter2] = battle.fighters;
  return {
    ...battle,
    nToptenzType: topType,
    nRound: round,
    idFighter1,
    idFighter2,
    fighters: actorsOf(server, battle.fighters).map(cardOf),
  };
}

function cardOf(fighter: Actor) {
  const { name, lookFace, idServer, vipLevel, growthVip, level, cardType, cardStar } = appearanceOf(fighter);
  return { name, lookface: lookFace, nGsId: idServer, vip: vipLevel, growthVip, lev: level, cardType, cardStar };
}
