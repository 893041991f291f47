/** The messages that tell a client about the war. */

import { UNLOCKING_TASK } from '#game/ui/pvp/serverBattle/records';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { isTaskOver } from '#world/features/activity/serverTasks/tasks';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { amountOf, battlePowerOf } from '#world/game/goods';
import { levelOf } from '#world/game/power';
import { onlineOf } from '../guessing/matches';
import { fieldSkillOf, holderOf, postOfCard } from './field';
import { SITES } from './layout';
import {
  broughtBy,
  campOf,
  currentGroupOf,
  DRAW,
  entrantOf,
  type Group,
  groupWithId,
  isLeader,
  secondsIntoWar,
  serversOfWar,
  spectatorOf,
  teamOf,
  warOf,
} from './war';

/**
 * Counts from the start of the war's week, with the second of the draw included.
 */
const hasBeenDrawn = (server: GameServer): boolean => secondsIntoWar(server) >= DRAW;

/** Sends everything that windows read without requesting it. */
export function tellState(actor: Actor): void {
  // Stays silent while the war is locked or the groups are not drawn yet. Callers need not check,
  // so login and `tellNews` can call it for anybody.
  if (!isTaskOver(actor.server, UNLOCKING_TASK) || !hasBeenDrawn(actor.server)) return;
  tellGroups(actor);
  tellSelf(actor);
  tellSkills(actor);
  tellGuesses(actor);
}

/** A server that sits out gets a group without an opponent. */
function tellGroups(actor: Actor): void {
  const { server } = actor;
  const groups = warOf(server).groups.map((group) => {
    // A group with a single camp leaves `idSvr2` undefined.
    const [idSvr1, idSvr2] = group.camps.map(({ idSvr }) => idSvr);
    return { idGroup: group.idGroup, idSvr1, idSvr2, nRound: group.round, idWinSvr: group.idWinSvr, idSkill: fieldSkillOf(group) };
  });
  // The made-up group has the player's own server on one side and nobody on the other, always in
  // round 1. It replaces the real groups, so players of such a server are not sent the pairings of
  // the others.
  actor.send(wire.parseGroupInfoList, serversOfWar(server).includes(server.id) ? groups : [{ idGroup: 1, idSvr1: server.id, nRound: 1 }]);
}

/**
 * Also works for a player who has not entered: the fields taken from the entrant stay undefined,
 * `bLeader` is 0, and health counts as full.
 */
export function tellSelf(actor: Actor): void {
  const { server, player } = actor;
  const [entrant, group] = [entrantOf(actor), currentGroupOf(server)];
  const cards = broughtBy(actor).map((hero) => {
    const { idCard, idCardType, u32Star: star, nHp: nMaxHp = 1, nBattlePower: battlePower } = hero;
    // Rounded up, so that a hero who is barely alive does not look fallen: 250 health at a vigour
    // of 0.001 gives 0.25, sent as 1. Only a vigour of 0 results in 0.
    const nCurHp = Math.ceil(nMaxHp * (entrant?.vigour[idCard] ?? 1));
    return {
      idCard,
      idCardType,
      lev: levelOf(actor, hero),
      star,
      nMaxHp,
      nCurHp,
      battlePower,
      nPos: group && postOfCard(group, actor, idCard),
    };
  });
  actor.send(wire.parseUserSelfInfo, {
    nSvrID: entrant?.idSvr,
    bLeader: Number(!!entrant && isLeader(actor)),
    nBattleTime: entrant?.attackedAt,
    nWinCount: entrant?.wins,
    nRelivePoint: amountOf(player, Item.serverWarFeather),
    cards,
  });
}

/**
 * Only an entrant gets the skills of his camp. For others, or between groups, the defaults clear
 * whatever the client showed before.
 */
export function tellSkills(actor: Actor): void {
  const group = entrantOf(actor) && currentGroupOf(actor.server);
  const { skills = [], offered = [], points = 0 } = (group && campOf(group, actor.server.id)) ?? {};
  // `nSkillSelected` is one more than the number of skills the camp has: 1 with none, 3 with two.
  actor.send(wire.ServerBattleSkillRecord, {
    nCollectSkillNum: skills,
    nRandomSkill: offered,
    nSkillSelected: skills.length + 1,
    nSkillPoint: points,
  });
}

export function tellGuesses(actor: Actor): void {
  // Yields one entry for each camp he has staked on. Camps without a stake of his give undefined
  // and are filtered out.
  const stakes = warOf(actor.server).groups.flatMap(({ idGroup, camps }) =>
    camps.map(({ idSvr, bets }) => ({ idGroup, idSvr, num: bets[actor.player.id] })).filter(({ num }) => num),
  );
  actor.send(wire.ServerBattleGuessItemNum, { mGuessItemNum: spectatorOf(actor).guessItems });
  // The count of items is sent even at 0, but an empty list of stakes is not sent at all.
  if (stakes.length) actor.send(wire.ServerBattleUserGuess, stakes);
}

/** Each server is backed by the players, and also by some residents. */
export function tellBackers(actor: Actor): void {
  const counts = warOf(actor.server).groups.map(({ idGroup, camps }) => {
    // The residents are worked out from the ids instead of drawn at random, so their number is the
    // same in each message and for each player. For server 4 in group 2 it is 5 + (28 + 6) % 20 =
    // 19, and it stays between 5 and 24. The players are added by head, not by the size of their
    // stakes.
    const [nSvrUserNum1, nSvrUserNum2] = camps.map(({ idSvr, bets }) => 5 + ((7 * idSvr + 3 * idGroup) % 20) + Object.keys(bets).length);
    return { idGroup, nSvrUserNum1, nSvrUserNum2 };
  });
  actor.send(wire.ServerBattleGuessCount, counts);
}

export function tellParticipants(actor: Actor): void {
  // The first member of each team is marked as its leader, so this relies on the order in which
  // `teamOf` returns them. Code that reorders a team must keep the leader in front.
  const users = serversOfWar(actor.server).flatMap((idSvr) =>
    teamOf(actor.server, idSvr).map((member, n) => {
      const { id: idUser, name: szName, lookFace: nLookface, headFrame: nLookfaceFrame, growthVip: nGrowthVip } = appearanceOf(member);
      const team = { bLeader: Number(n === 0), nBattlePower: battlePowerOf(member), nCardNum: broughtBy(member).length };
      return { idUser, idSvr, szName, nLookface, nLookfaceFrame, nGrowthVip, ...team };
    }),
  );
  actor.send(wire.ServerBattleUserRecord, users);
}

/**
 * Sends the holder of every site, not just what has changed, so a client that missed an earlier
 * message is complete again after this one.
 */
export function tellPositions(actor: Actor, group: Group): void {
  const positions = SITES.map(({ pos: nPos }) => ({ idGroup: group.idGroup, nPos, idTarget: holderOf(actor.server, group, nPos) }));
  actor.send(wire.ServerBattlePosRecord, positions);
}

/** Tells every player online what has changed, also on the map that he looked at last and on the map of his own camp. */
export function tellNews(here: GameServer): void {
  for (const session of onlineOf(here)) {
    const { server } = session;
    // He may never have looked at a map, in which case no group is found and the loop below skips
    // it.
    const watched = groupWithId(server, spectatorOf(session).idWatchedGroup);
    const own = entrantOf(session) && currentGroupOf(server);
    tellState(session);
    // The set keeps a map from being sent twice when he watches his own group. Groups of other
    // rounds are passed over, because only the current round's positions can still change.
    for (const group of new Set([watched, own])) if (group?.round === warOf(server).roundBegun) tellPositions(session, group);
  }
}
