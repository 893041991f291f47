/** The events of the war that depend on the time: rounds begin, residents attack, battles end, and places are paid. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { payoutOf } from '#game/ui/pvp/guessing/stakes';
import { MINUTE_S } from '#platform/time/durations';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { putUp } from '#world/features/family/auction/lots';
import { pickWeighted, realmDice } from '#world/game/dice';
import { fightOffstage } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { battlePowerOf, packageOf } from '#world/game/goods';
import { formationOf } from '#world/game/lineUps';
import { sendMail } from '#world/game/mail';
import { type RankedPlayer, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { actorsOf } from '../guessing/matches';
import { payPlaces, rewardOfPlace } from '../rankings/payPlaces';
import { canAffordSkill, countPositions, learnSkill, offerSkills, storm, targetsOf } from './field';
import { SITES } from './layout';
import {
  broughtBy,
  type Camp,
  currentGroupOf,
  DRAW,
  enter,
  entrantOf,
  entrantsOf,
  type Group,
  ROUNDS,
  secondsIntoWar,
  serversOfWar,
  spectatorOf,
  strongestCardsOf,
  teamOf,
  volunteersOf,
  warOf,
} from './war';

const BETWEEN_MOVES_S = 3 * MINUTE_S;

/** The times at which the residents attack in a round, in seconds since the beginning of the week. */
const movesOf = ({ battle, end }: (typeof ROUNDS)[0]): number[] =>
  Array.from({ length: Math.ceil((end - battle) / BETWEEN_MOVES_S) - 1 }, (_, n) => battle + (n + 1) * BETWEEN_MOVES_S);

export const marksOfWar = (): number[] => [DRAW, ...ROUNDS.flatMap((round) => [...Object.values(round), ...movesOf(round)])];

/** After the draw, lets the residents join, and makes up for the attacks that they have missed in a running battle. */
export function muster(server: GameServer): void {
  const war = warOf(server);
  if (war.isMustered || !war.groups.length) return;
  war.isMustered = true;
  for (const one of serversAtWar(server)) for (const resident of volunteersOf(one)) enter(resident, strongestCardsOf(resident));
  advance(server);
}

/** Makes everything happen that is due by now. An error in one attack or group does not stop the others. */
export function advance(server: GameServer): void {
  const { groups, isMustered } = warOf(server);
  const areDecided = () => groups.every(({ idWinSvr }) => idWinSvr);
  if (areDecided()) return;
  if (!isMustered && entrantsOf(server).length) {
    muster(server);
    return;
  }
  for (const group of groups) server.guarded(`group ${group.idGroup} of the server war`, () => advanceGroup(server, group));
  if (isMustered && areDecided()) payWar(server);
}

function advanceGroup(server: GameServer, group: Group): void {
  const war = warOf(server);
  const time = secondsIntoWar(server);
  const round = ROUNDS[group.round - 1];
  if (group.idWinSvr || time < round.setcard) return;
  if (war.roundBegun < group.round) beginRound(server, group.round);
  if (time >= round.guess) bringStrongest(server);
  const movesDue = war.isMustered ? movesOf(round).filter((mark) => mark <= time).length : 0;
  for (; group.moves < movesDue; group.moves++)
    for (const camp of group.camps) server.guarded('attack of a resident', () => letResidentAttack(server, group, camp));
  if (time >= round.end) decide(server, group);
}

/**
 * The four servers, the best first. They are compared by the positions that they held at the end of their battles, or hold in a running
 * one.
 */
export function standingsOf(server: GameServer) {
  const camps = warOf(server).groups.flatMap((group) => group.camps);
  return serversOfWar(server)
    .map((idSvr) => ({
      idSvr,
      nPosNum: camps.reduce((sum, camp) => sum + (camp.idSvr === idSvr ? camp.score : 0), 0),
      nBattlePower: teamOf(server, idSvr).reduce((sum, member) => sum + battlePowerOf(member), 0),
    }))
    .sort((a, b) => b.nPosNum - a.nPosNum || b.nBattlePower - a.nBattlePower)
    .map((standing, n) => ({ ...standing, nRank: n + 1 }));
}

export const warriorsByWins = (server: GameServer): RankedPlayer[] =>
  rankPlayers(warOf(server).isMustered ? serversAtWar(server) : [], (actor) => entrantOf(actor)?.wins ?? 0);

const serversAtWar = (server: GameServer): GameServer[] => serversOfWar(server).flatMap((id) => server.world.server(id) ?? []);

function beginRound(server: GameServer, round: number): void {
  const war = warOf(server);
  war.roundBegun = round;
  for (const entrant of entrantsOf(server)) entrant.vigour = {};
  for (const group of war.groups) if (group.round === round) for (const camp of group.camps) offerSkills(server, camp);
}

/** Chooses the strongest heroes for those who have chosen none. Nobody goes from a server that sits out. */
function bringStrongest(server: GameServer): void {
  for (const entrant of entrantsOf(server)) {
    const actor = server.world.actorOf(entrant.idUser);
    if (actor && currentGroupOf(actor.server) && !broughtBy(actor).length) entrant.cards = strongestCardsOf(actor);
  }
}

/** Makes the next resident of the camp attack. His heroes are always unhurt, and he prefers positions near the middle. */
function letResidentAttack(server: GameServer, group: Group, camp: Camp): void {
  const team = teamOf(server, camp.idSvr);
  const residents = team.filter(({ player }) => isResident(player));
  const attacker = residents[group.moves % residents.length];
  const entrant = attacker && entrantOf(attacker);
  const targets = targetsOf(server, group, camp.idSvr);
  if (!entrant || !targets.length) return;
  const pos = pickWeighted(realmDice(server, 'war targets'), targets, (target) => 3 ** SITES[target - 1].depth);
  entrant.vigour = {};
  storm(attacker, entrant, group, pos, formationOf(attacker.player, FormType.serverBattle), fightOffstage.bind(null, server));
  if (isResident(team[0].player) && canAffordSkill(camp)) learnSkill(server, camp, camp.offered[0]);
}

/** Decides a group's battle by the held positions, or by lot if no player has looked at the war. The first server wins a tie. */
function decide(server: GameServer, group: Group): void {
  const [first, second] = group.camps;
  if (warOf(server).isMustered) countPositions(server, group);
  else for (const camp of group.camps) camp.score = realmDice(server, 'war lots').between(5, 9);
  const winner = second.score > first.score ? second : first;
  group.idWinSvr = winner.idSvr;
  for (const backer of actorsOf(server, Object.keys(winner.bets).map(Number)))
    spectatorOf(backer).guessItems += payoutOf(winner.bets[backer.player.id] ?? 0, ZX_GLOBAL.SERVER_BATTLE_GUESS_RATE);
}

function payWar(server: GameServer): void {
  payPlaces(warriorsByWins(server), Ranking.serverBattlePlayers, 'Server War: your place');
  for (const { idSvr, nRank } of standingsOf(server)) {
    const reward = rewardOfPlace(server, Ranking.serverBattleServers, nRank);
    const home = server.world.server(idSvr);
    if (!reward || !home) continue;
    const mail = { title: "Server War: your realm's place", text: `Your realm has taken place ${nRank}. Well fought!` };
    for (const member of teamOf(server, idSvr))
      if (!isResident(member.player)) sendMail(member, { ...mail, goods: packageOf(server, reward.sk_gift) });
    putUp(home, AuctionSource.league, packageOf(server, reward.sk_cond_gift));
  }
}
