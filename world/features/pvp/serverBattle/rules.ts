/*
 * Wires the war into the server: login and clock hooks, rankings, and one handler for each request
 * that a client sends about it. The handlers keep no state of their own; they read and change the
 * records that `./war` hands out, and leave the course of the week to `./course` and the map to
 * `./field`. Those that change a record first check the request with `refuseUnless`, then write,
 * then send the new state through `./telling`. Requests that belong to a phase of the round pass
 * through `takingPart`, which also fetches the records they work on.
 */
import { ReportType } from '#game/battle/report/ReportType';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { MOST_CARDS, UNLOCKING_TASK } from '#game/ui/pvp/serverBattle/records';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { CreatePKReq } from '#wire/Msgh5new';
import { CreateUserDetailInfoReq, parsePlayerInfoAdd, parsePlayerInfoRet } from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import { SERVER_TASKS } from '#world/features/activity/serverTasks/content';
import { isTaskOver, valueOfTask } from '#world/features/activity/serverTasks/tasks';
import type { Actor } from '#world/game/Actor';
import { detailsOfLineUp } from '#world/game/details';
import { answer, answerCase, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fight } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import type { Good } from '#world/game/goods';
import { battlePowerOf, give, packageOf, take } from '#world/game/goods';
import { answerAward, mapOf } from '#world/game/mapModes';
import type { Award } from '#world/game/Player';
import { levelOf } from '#world/game/power';
import { type RankedPlayer, rankings, rankPlayers } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import type { Session } from '#world/game/Session';
import { onceForAll } from '#world/game/schedule';
import { actorsOf, onlineOf } from '../guessing/matches';
import { atWeekMarks } from '../guessing/weekMarks';
import { guardMapOf } from './content';
import { advance, marksOfWar, muster, standingsOf, warriorsByWins } from './course';
import { canAffordSkill, defenceOf, holderOf, learnSkill, postOfCard, storm, targetsOf } from './field';
import { declineNotices } from './notices';
import { presentSkill } from './skills';
import { tellBackers, tellGuesses, tellNews, tellParticipants, tellPositions, tellSelf, tellSkills, tellState } from './telling';
import {
  broughtBy,
  campOf,
  currentGroupOf,
  enter,
  entrantOf,
  groupWithId,
  isBetween,
  isLeader,
  REGISTRATION_END,
  reportsOfWar,
  secondsIntoWar,
  spectatorOf,
  teamOf,
  volunteersOf,
  warOf,
} from './war';

/** The weekly war of four servers: registration, the choice of heroes, guesses, and the battles for the map. */
export const rules = (): Feature => ({
  newPlayer(actor) {
    if (actor.server.settings.withoutGuides) declineNotices(actor);
  },
  upToDate: declineNotices,
  // The ids have to be brought up to date before anything else reads them, since `selectSkill`
  // looks up the client's id in `camp.offered`. The change is made in place on the saved camps.
  // Repeating it at every login does no harm: 3820001 becomes 200001001, and `presentSkill`
  // returns that one unchanged.
  atLogin(session) {
    for (const camp of warOf(session.server).groups.flatMap(({ camps }) => camps))
      Object.assign(camp, { skills: camp.skills.map(presentSkill), offered: camp.offered.map(presentSkill) });
    // `advance` goes before `tellState`, so that the player is sent the war as `advance` leaves
    // it.
    advance(session.server);
    tellState(session);
  },
  schedule: [
    onceForAll(
      atWeekMarks(marksOfWar(), (server) => {
        // The same order as at login: `tellNews` reads the war's records, so they must have moved
        // on before it runs.
        advance(server);
        tellNews(server);
      }),
    ),
  ],
  adds: [
    rankings.add(Ranking.serverBattleUnlock, ({ server }) => championsOf(server)),
    rankings.add(Ranking.serverBattleRegistered, ({ server }) => registrantsOf(server)),
    rankings.add(Ranking.serverBattlePlayers, ({ server }) => warriorsByWins(server)),
    reportLists.add(reportsOfWar),
  ],
  answers: [
    answerOk(wire.ServerBattleRegister, wire.OnServerBattleRegisterRet, register),
    answerOk(wire.ServerBattleSelectCard, wire.OnServerBattleSelectCardRet, selectCards),
    answerOk(wire.ServerBattleUserGuessReq, wire.OnServerBattleUserGuessRet, placeBet),
    answer(wire.ServerBattleLeaderSelectSkill, selectSkill, tellSkills),
    answer(wire.ServerBattleReliveCardReq, revive, tellSelf),
    answerCase(CreatePKReq, 'type', ReportType.serverBattle, attack),
    answerAward(MapType.serverBattle, giveSpoils),

    answer(wire.QueryAllUserInfo, introduceTeams),
    // The guess page and the ranking show the teams, but never request them.
    answer(wire.ServerBattleQueryGuessInfoReq, (session) => {
      introduceTeams(session);
      tellBackers(session);
    }),
    answer(wire.ServerBattleSvrToptenz, (session) => {
      // As in the guess request above, the teams go out before the answer that refers to them.
      // Until a round has begun the standings are an empty list, not a refusal.
      introduceTeams(session);
      session.send(wire.OnServerBattleSvrToptenzRet, warOf(session.server).roundBegun ? standingsOf(session.server) : []);
    }),
    answer(wire.ServerBattlePosInfoList, watchGroup),
    answer(wire.ServerBattlePosPKLog, (session, { idGroup, pos }) => {
      // An unknown group, or a position without a post, is answered with `fights` undefined
      // instead of being refused.
      session.send(wire.ServerBattleLogRecord, { idGroup, pos, fights: groupWithId(session.server, idGroup)?.posts[pos]?.fights });
    }),
    answer(wire.ServerBattleUserDetail, tellCards),
    answerCase(CreateUserDetailInfoReq, 'formType', FormType.serverBattle, tellDefence, (session) => session.send(parsePlayerInfoRet)),
  ],
});

/** The strongest players, as many as have advanced the server task that unlocks the war. */
function championsOf(server: GameServer): RankedPlayer[] {
  // The value of the task is used directly as the length of the list: at a value of 3 the three
  // strongest players are returned. If the task is not in `SERVER_TASKS`, the list is empty.
  const task = SERVER_TASKS.find((one) => one.task === UNLOCKING_TASK);
  return task ? rankPlayers(server, battlePowerOf).slice(0, valueOfTask(server, task)) : [];
}

/**
 * Ranks entrants and volunteers together by battle power, and scores everybody else 0. Volunteers
 * are matched by their `player` object, not by id, so `volunteersOf` has to yield the same objects
 * that `rankPlayers` passes in.
 */
function registrantsOf(server: GameServer): RankedPlayer[] {
  const volunteers = volunteersOf(server).map(({ player }) => player);
  return rankPlayers(server, (actor) => (entrantOf(actor) || volunteers.includes(actor.player) ? battlePowerOf(actor) : 0));
}

/**
 * `muster` runs first, because `tellParticipants` reads the teams and should send them as `muster`
 * leaves them.
 */
function introduceTeams(session: Session): void {
  muster(session.server);
  tellParticipants(session);
}

/**
 * Everything is checked before `enter`, so a refused player leaves no trace in the war. The end of
 * registration is exclusive: a request in the very second `REGISTRATION_END` is too late.
 */
function register(session: Session): void {
  const { server } = session;
  refuseUnless(isTaskOver(server, UNLOCKING_TASK), 'the war is locked');
  refuseUnless(secondsIntoWar(server) < REGISTRATION_END, 'registration is over');
  refuseUnless(!entrantOf(session), 'he has registered already');
  refuseUnless(warOf(server).idSittingOut !== server.id, 'his server sits out this week');
  enter(session);
  tellSelf(session);
}

/** Returns the player's record and group. Refuses the request unless the round is between these two times. */
function takingPart(actor: Actor, from: 'setcard' | 'battle', to: 'guess' | 'end') {
  // The group comes from the player's server and the camp from that server's id within the group,
  // so a handler can only ever act for the player's own side. If any of the three is absent the
  // request is refused, and callers can use the result without further checks.
  const [entrant, group] = [entrantOf(actor), currentGroupOf(actor.server)];
  const camp = group && campOf(group, actor.server.id);
  refuseUnless(entrant && group && camp, 'he takes no part');
  refuseUnless(isBetween(actor.server, group, from, to), 'not at this time');
  return { entrant, group, camp };
}

/**
 * Replaces the whole earlier choice, which is allowed as often as he likes while the phase lasts.
 */
function selectCards(session: Session, { idCards }: RequestOf<typeof wire.ServerBattleSelectCard>): void {
  const { entrant } = takingPart(session, 'setcard', 'guess');
  // The filter drops heroes he does not own and the set drops duplicates, so comparing its size
  // with the length of the request catches both. For [7, 7, 9] the set holds two ids against a
  // length of three, and the request is refused.
  const own = new Set(idCards.filter((id) => session.player.heroes[id]));
  refuseUnless(own.size > 0 && own.size <= MOST_CARDS && own.size === idCards.length, 'these are not up to 15 heroes of his');
  entrant.cards = [...own];
  tellSelf(session);
}

/**
 * Takes guesses from any player, whether he fights in the war or not, which is why it does not go
 * through `takingPart`.
 */
function placeBet(session: Session, { idGroup, idSvr, num }: RequestOf<typeof wire.ServerBattleUserGuessReq>): void {
  const { server, player } = session;
  const [group, spectator] = [groupWithId(server, idGroup), spectatorOf(session)];
  const camp = group && campOf(group, idSvr);
  refuseUnless(camp && isBetween(server, group, 'guess', 'battle'), `group ${idGroup} takes no guesses on server ${idSvr}`);
  // Looks at the bets of both camps, so a player can back one side of a group once, and can
  // neither raise his stake nor hedge it. A stake is at least 1, so a recorded one is always
  // truthy here.
  refuseUnless(!group.camps.some(({ bets }) => bets[player.id]), 'he has guessed already');
  // Both his remaining items and the limit in the settings cap the stake: with 3 items left and a
  // limit of 5, the most is 3. With no items left even a stake of 1 is refused.
  const most = Math.min(spectator.guessItems, server.tables.setting('SERVER_BATTLE_GUESS_NUM_LIMIT'));
  refuseUnless(num >= 1 && num <= most, `${num} cannot be staked`);
  spectator.guessItems -= num;
  camp.bets[player.id] = num;
  tellGuesses(session);
  // The number of backers is public, so everybody online gets it anew, while `tellGuesses` goes to
  // the player alone.
  for (const one of onlineOf(server)) tellBackers(one);
}

/**
 * The skill belongs to the camp, not to the leader, so the whole team is told afterwards. The id
 * must be among those currently offered, which keeps a client from naming any other skill.
 */
function selectSkill(session: Session, { idSkill }: RequestOf<typeof wire.ServerBattleLeaderSelectSkill>): void {
  const { camp } = takingPart(session, 'battle', 'end');
  refuseUnless(isLeader(session), 'he is not the leader');
  refuseUnless(camp.offered.includes(idSkill) && canAffordSkill(camp), `skill ${idSkill} is not to be had`);
  learnSkill(session.server, camp, idSkill);
  for (const member of teamOf(session.server, camp.idSvr)) tellSkills(member);
}

/**
 * `vigour` holds the share of health a hero has left. No entry means full health and 0 means
 * fallen, so the strict comparison refuses both an unhurt hero and one at 0.4.
 */
function revive(session: Session, { idCard }: RequestOf<typeof wire.ServerBattleReliveCardReq>): void {
  const { entrant } = takingPart(session, 'battle', 'end');
  const hero = broughtBy(session).find((one) => one.idCard === idCard);
  refuseUnless(hero && entrant.vigour[idCard] === 0, `hero ${idCard} has not fallen`);
  // The price depends on the hero's stars, with none counted as 0. It is taken before the entry is
  // removed, so the hero stays fallen if `take` throws.
  take(session, [{ itemType: Item.serverWarFeather, amount: ZX_GLOBAL.RECOVER_HERO_ITEM_COST(hero.u32Star ?? 0) }]);
  // Removing the entry restores full health, because readers such as `tellSelf` take a missing one
  // as 1.
  delete entrant.vigour[idCard];
  tellSelf(session);
}

/**
 * Checks the request against the current map, then hands the battle to `storm`, which gets a
 * callback to start the fight itself. Group, position and target all come from the client, so each
 * is compared with the server's own records.
 */
function attack(session: Session, { idTarget, pos, extData: idGroup }: RequestOf<typeof CreatePKReq>): void {
  const { server, player, now } = session;
  const { entrant, group } = takingPart(session, 'battle', 'end');
  // The wait ends inclusively: with a cooldown of 60 and an attack at 1000, he may attack again at
  // 1060.
  refuseUnless(now >= entrant.attackedAt + server.tables.setting('SERVER_BATTLE_ATTACK_CD'), 'he must wait');
  refuseUnless(idGroup === group.idGroup && targetsOf(server, group, server.id).includes(pos), `position ${pos} is out of reach`);
  // The position may have changed hands since the client last drew the map. The check keeps him
  // from fighting somebody other than the one he chose.
  refuseUnless(idTarget === holderOf(server, group, pos), `${idTarget} does not hold position ${pos}`);
  const form = player.formations[FormType.serverBattle];
  // A hero without an entry in `vigour` is unhurt and passes, so the test is for exactly 0. One
  // who already holds a position in this group cannot attack as well.
  const isReady = (id: number) => entrant.cards.includes(id) && entrant.vigour[id] !== 0 && !postOfCard(group, session, id);
  refuseUnless(form?.posObj.filter(Boolean).every(isReady), 'a hero is not at hand');
  // Spread last in the call below, so these values win over any of the same name in `more`.
  // `giveSpoils` reads `idTarget` back from the data of the award.
  const options = { mapType: MapType.serverBattle, data: { idTarget } };
  storm(session, entrant, group, pos, form, (occasion, pairings, more) => fight(session, occasion, pairings, { ...more, ...options }));
  tellNews(server);
}

/** Only guards leave spoils. The position is taken even if the player left the battle early, so he gets the spoils too. */
function giveSpoils(session: Session, { won, data }: Award): Good[] {
  // After a defeat, or if no map is found for the target, there is no guard and the spoils are an
  // empty list.
  const guard = won ? mapOf(session.server, data?.idTarget ?? 0) : undefined;
  const spoils = guard ? packageOf(session.server, guard.sk_boss_gift) : [];
  give(session, spoils);
  tellSelf(session);
  return spoils;
}

function watchGroup(session: Session, { idGroup }: RequestOf<typeof wire.ServerBattlePosInfoList>): void {
  const group = groupWithId(session.server, idGroup);
  refuseUnless(group, `there is no group ${idGroup}`);
  // Remembered beyond this answer: `tellNews` keeps this map up to date for him, and `tellDefence`
  // needs it to know which group's guard is meant.
  spectatorOf(session).idWatchedGroup = idGroup;
  tellPositions(session, group);
  tellSelf(session);
}

function tellCards(session: Session, { idUser }: RequestOf<typeof wire.ServerBattleUserDetail>): void {
  const cards = actorsOf(session.server, [idUser]).flatMap((owner) =>
    broughtBy(owner).map((hero) => ({ nCardType: hero.idCardType, nCardStar: hero.u32Star, nCardLev: levelOf(owner, hero) })),
  );
  session.send(wire.ServerBattleCardBrief, { idUser, cards });
}

/** The request for a guard names no group. It means the group whose map the player is looking at. */
function tellDefence(session: Session, { id, queryType, param, param2 }: RequestOf<typeof CreateUserDetailInfoReq>): void {
  const isGuard = queryType === E_QUERY_INFO_TYPE.eQIT_MAP;
  // The ids of the guards run on from that of position 0, so the difference is the position: if
  // `guardMapOf(0)` were 5000, the id 5012 would mean position 12. For a player, the client sends
  // group and position itself.
  const [idGroup, pos] = isGuard ? [spectatorOf(session).idWatchedGroup, id - guardMapOf(0)] : [param, param2];
  const group = groupWithId(session.server, idGroup);
  // This also catches an id that leads to a wrong position above, since the holder found there
  // must be the very one asked for.
  refuseUnless(group && holderOf(session.server, group, pos) === id, `${id} does not hold position ${pos}`);
  const { lineUp, health } = defenceOf(session.server, group, pos);
  session.send(parsePlayerInfoAdd, detailsOfLineUp(id, lineUp, health));
}
