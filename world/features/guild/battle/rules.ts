/*
 * Connects the guild battle to the server: a weekly schedule, the answers to player requests, and
 * the additions to rankings, records and signals. On a battle day guilds are paired at 12:00,
 * forts are manned at 18:00, residents storm at 18:20 and 18:40, forts close at 18:50 and the
 * battles end at 18:55. Registration puts a guild's id into the season of the server, and the
 * requests then look up the player's battle from there. Fights carry a mark of their day, so an
 * award collected later can be told from one of today. Goods from stages and dragons go through
 * `earn`, which is given a battle only if the award belongs to it.
 */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { GuildLogAction } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import { CreateQueryEvilDragonInfo } from '#wire/MsgCommon';
import * as wire from '#wire/MsgGuild';
import { CreatePKReq } from '#wire/Msgh5new';
import { CreateQueryGuildBattleGroupLog, CreateUserDetailInfoReq, parsePlayerInfoAdd, parsePlayerInfoRet } from '#wire/MsgT7VQ2';
import { CreateSweepMap, OnSweepMapRet } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { bySweptMode, mapModes, placeOn, refuseSweep } from '#world/features/pve/progress/modes';
import { nextPrice } from '#world/features/pve/progress/prices';
import { hasPassed, isOpenNow, mapsOfMode, nextMapIn, progressIn, tellModes } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { detailsOf } from '#world/game/details';
import { answer, answerCase, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, type Good, give, inGroup, joined, packageOf, take } from '#world/game/goods';
import { mapGuards } from '#world/game/guards';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import type { Award } from '#world/game/Player';
import { rankings, rankPlayers } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import type { Session } from '#world/game/Session';
import { weekly } from '#world/game/schedule';
import { toughGuard } from '../boss/lastingHp';
import { type Guild, guildLeft, ownGuild, writeGuildLog } from '../home/guilds';
import { type GuildRecord, guildRank, guildRecordShares, listenersOf, tellGuild, tellLog } from '../home/telling';
import { allowance, attackBack, regainAttack, tellAllowance } from './attacks';
import {
  type Battle,
  battleOf,
  battlesOfToday,
  earn,
  entrantsOf,
  inspiredLineUp,
  isOfToday,
  markOfToday,
  runningBattleOf,
  season,
  sideIn,
  tellPairing,
} from './battles';
import { BATTLE_DAYS, DRAGON_TYPES, FORT_RANKINGS, SWEEP_PRIVILEGE } from './content';
import { endBattles, forgetBattle, pairGuilds, tellResults, weekStandings } from './course';
import { attackDragon, dragonBack, rankHunters, reviveDragon, tellDragons } from './dragons';
import { attackFort, closeForts, leaveFort, letResidentsStorm, manForts, rankHolders, tellFights, tellForts } from './forts';

const STAGES = MapType.guildBattleMap;
/**
 * Factor on the max HP of a dragon's guard: 1,000 HP become 20,000. `toughGuard` keeps the old
 * 1,000 as `poisonedHp`, so raising this number does not make poison stronger.
 */
const DRAGON_TOUGHNESS = 20;

/** The guild battle: on three days of the week, pairs of guilds collect points on stages, against dragons and in forts. */
export const rules = (): Feature => ({
  atLogin: tellAllowance,
  newDay: forgetBattle,
  schedule: BATTLE_DAYS.flatMap((day) => [
    weekly(day, 12, 0, pairGuilds),
    weekly(day, 18, 0, forEachBattle(manForts)),
    weekly(day, 18, 20, forEachBattle(letResidentsStorm)),
    weekly(day, 18, 40, forEachBattle(letResidentsStorm)),
    weekly(day, 18, 50, forEachBattle(closeForts)),
    weekly(day, 18, 55, endBattles),
  ]),
  answers: [
    answerOk(wire.CreateJoinGuildBattleReq, wire.OnJoinGuildBattleRet, register),
    answer(wire.CreateQueryGuildBattleInfo, tellPairing),
    answer(wire.CreateQueryGuildBattleFort, tellForts),
    answer(wire.CreateQueryGuildBattleLog, tellFights),
    answer(CreateQueryGuildBattleGroupLog, tellResults),
    answer(CreateQueryEvilDragonInfo, tellDragons),
    answerBattle(STAGES, fightStage),
    answerAward(STAGES, (session, award, seenOut) => (award.won && seenOut ? payStage(session, award) : [])),
    answerCase(CreateSweepMap, bySweptMode, STAGES, sweepStages, refuseSweep),
    answerBattle(DRAGON_TYPES, attackDragon),
    answerAward(DRAGON_TYPES, (session, award) => {
      // An award left over from an earlier day is paid without a battle, so it cannot count for
      // the battle that the guild is in now. Unlike the handler for stages, this one does not look
      // at `award.won`.
      const battle = isOfToday(session, award) ? battleOf(session) : undefined;
      return earn(battle, session, packageOf(session.server, mapOf(session.server, award.mapId)?.sk_fighting_gift ?? 0));
    }),
    answerCase(CreatePKReq, 'type', Ranking.guildFort, attackFort),
    answerCase(CreateUserDetailInfoReq, 'formType', FormType.guildFortHolder, tellDefence),
    answerCase(CreateSacrifice, 'buyType', BuyType.guildBattleInspiration, inspire),
  ],
  adds: [
    mapModes.add({ type: STAGES }),
    reportLists.add((server) => season.of(server).battles.flatMap(({ fights }) => fights.map(({ idReport }) => idReport))),
    mapGuards.add(DRAGON_TYPES, (server, map) => toughGuard(server, map, DRAGON_TOUGHNESS)),
    guildRecordShares.add(shareOfRecord),
    attackBack.on((server, { idPlayer }) => {
      // The signal brings only a player id. If no actor is found for it, there is nobody to give
      // the attack back to, and the signal is ignored.
      const actor = server.actorOf(idPlayer);
      if (actor) regainAttack(actor);
    }),
    dragonBack.on(reviveDragon),
    guildLeft.on(leaveFort),
    rankings.add(Ranking.guildBattleEntry, ({ server }) =>
      entrantsOf(server).map((guild) => guildRank(server, guild, guild.members.length)),
    ),
    rankings.add(Ranking.guildBattle, ({ server }) => weekStandings(server).map(({ guild, points }) => guildRank(server, guild, points))),
    rankings.add(Ranking.guildFort, (asker) => {
      // Without a battle the table of points is empty and each player is ranked with 0. The same 0
      // stands for a player who is in a battle but has no entry yet.
      const points = battleOf(asker)?.points ?? {};
      return rankPlayers(asker.server, ({ player }) => points[player.id] ?? 0);
    }),
    ...FORT_RANKINGS.map((topType, n) => rankings.add(topType, (asker) => rankHolders(asker.server, battleOf(asker), n + 1))),
    ...DRAGON_TYPES.map((type, n) =>
      rankings.add(Ranking.dragon + n, (asker) => rankHunters(asker.server, battleOf(asker)?.dragons[type])),
    ),
  ],
});

/**
 * Turns a step for one battle into a job for the whole server, as the schedule wants it. The
 * battles are looked up when the hour comes, not when the schedule is built, so the evening steps
 * find the pairs that were made at noon.
 */
function forEachBattle(run: (server: GameServer, battle: Battle) => void): (server: GameServer) => void {
  return (server) => {
    for (const battle of battlesOfToday(server)) run(server, battle);
  };
}

/**
 * The battle's part of the record that is sent about a guild. The number of members is read at the
 * moment of telling, and is 0 while the guild is not registered. Inspirations are 0 when there is
 * no battle or the actor is on neither side of it.
 */
function shareOfRecord(actor: Actor, guild: Guild): GuildRecord {
  const isRegistered = season.of(actor.server).registered.includes(guild.id);
  const battle = battleOf(actor);
  return {
    u8JoinGuildBattle: Number(isRegistered),
    u8JoinGuildMemberNum: isRegistered ? guild.members.length : 0,
    nInspireNum: (battle && sideIn(battle, actor)?.inspirations) ?? 0,
  };
}

/** Registers a player's guild for the next battle. Any member can do this. */
export function register(actor: Actor): void {
  const { server, player } = actor;
  const guild = ownGuild(actor);
  const { registered } = season.of(server);
  refuseUnless(attributeOf(player, Attr.teamLevel) >= ZX_GLOBAL.GetJoinGuildBattleLev(0), 'his level is too low');
  // Registration is closed while the stages are open. The second condition keeps each guild id in
  // the list at most once, so a second member who tries is refused.
  refuseUnless(!isOpenNow(server, STAGES) && !registered.includes(guild.id), 'the battle is running, or the guild has registered');
  registered.push(guild.id);
  // Must come after the push: the record that the members receive takes its registration flag from
  // that list, through `shareOfRecord`.
  tellGuild(server, guild);
}

/**
 * Starts a fight on the one stage that is next for the player; stages can't be skipped or repeated
 * here. Rows are compared by identity, so `map` must be the very object from the server's tables.
 * The mark of today travels in the award's data, and `payStage` reads it when the award is
 * collected.
 */
function fightStage(session: Session, map: s_sgmap_item): void {
  const battle = runningBattleOf(session);
  refuseUnless(map === nextMapIn(session, STAGES), `${map.sk_id} is not the next stage`);
  fightMap(session, map, { form: inspiredLineUp(battle, session), data: markOfToday(session) });
}

/**
 * Pays a won stage. An award of today also moves the player's progress on; an older one brings
 * only its gift, because the progress it belonged to no longer exists.
 */
function payStage(session: Session, award: Award): readonly Good[] {
  const { server, player } = session;
  const { mapId } = award;
  // First and last are the same stage. If it has been passed in the meantime, the filter in
  // `passStages` leaves nothing, so a second award of the same day brings no second gift.
  if (isOfToday(session, award)) return passStages(session, mapId, mapId);
  // His progress of that day is gone. If he has won the stage twice, the other award must bring nothing.
  for (const [id, other] of Object.entries(player.awards)) if (other.mapId === mapId) player.awards[Number(id)] = { ...other, won: false };
  // Reached after the loop has turned the waiting awards for this stage into lost ones, which the
  // award handler pays with nothing. The loop replaces the entries instead of changing them, so
  // the `award` in hand stays as it was. No battle is passed, so an old win adds nothing to the
  // current one.
  return earn(undefined, session, packageOf(server, mapOf(server, mapId)?.sk_boss_gift ?? 0));
}

/** Passes the stages from `first` to `last` that the player has not passed yet, and gives their rewards. */
function passStages(actor: Actor, first: number, last: number): readonly Good[] {
  // Both ends are included, and passed stages are dropped. With stages 1 to 10 and 3 already
  // passed, a call with 3 and 10 leaves 4 to 10. The list is complete before `placeOn` moves the
  // player, so the gifts below match exactly the stages passed here.
  const ahead = mapsOfMode(actor.server, STAGES).filter(({ sk_id }) => sk_id >= first && sk_id <= last && !hasPassed(actor, sk_id));
  for (const map of ahead) placeOn(actor, map);
  const goods = earn(battleOf(actor), actor, joined(ahead.flatMap(({ sk_boss_gift }) => packageOf(actor.server, sk_boss_gift))));
  // Sent after the progress has changed, so that the client shows the new stage.
  tellModes(actor, STAGES);
  return goods;
}

/** Only for players who have passed all stages once. */
function sweepStages(session: Session, { mapId }: RequestOf<typeof CreateSweepMap>): void {
  const { server, player } = session;
  const { passed, highest } = progressIn(session, STAGES);
  // Called for its check alone; the battle itself is not needed here.
  runningBattleOf(session);
  refuseUnless(server.tables.privilege(SWEEP_PRIVILEGE, attributeOf(player, Attr.vipLevel)), 'his VIP level is too low');
  // The player's highest stage must be the last one of the mode, and some stages must still be
  // ahead. If the last is 10, a player with `passed` 4 may sweep, but one with `passed` 10 may
  // not.
  refuseUnless(highest === mapsOfMode(server, STAGES).at(-1)?.sk_id && passed < highest, 'there is nothing to sweep');
  // Starting at `passed` is harmless, since `passStages` drops stages already passed. The range
  // comes from the server's own progress; the `mapId` of the request is only echoed in the answer.
  inGroup(session, GainGroup.itemUse, () => passStages(session, passed, highest));
  session.send(OnSweepMapRet, { mapId, suc: 1 });
}

/** Sends the defence formation of a player, which holds his fort. */
function tellDefence(session: Session, { id }: RequestOf<typeof CreateUserDetailInfoReq>): void {
  // An id without an actor still gets an answer, though an empty one, so the request does not stay
  // open.
  const holder = session.server.actorOf(id);
  if (holder) session.send(parsePlayerInfoAdd, detailsOf(holder, FormType.defence));
  else session.send(parsePlayerInfoRet);
}

/**
 * Sells one inspiration for diamonds. Two counters rise: the player's own, which sets his limit
 * and his price, and that of his side, which the whole guild sees in its record.
 */
function inspire(session: Session): void {
  const { server, player } = session;
  const guild = ownGuild(session);
  const side = sideIn(runningBattleOf(session), session);
  const own = allowance.of(player);
  // The limit holds for each player, not for the guild. A player without a side in the running
  // battle is refused by the same line.
  refuseUnless(side && own.inspirations < server.tables.setting('EVIL_DRAGON_MAX_INSPIRE'), 'he has inspired enough');
  // The price is looked up with the count before this purchase: 0 for the first inspiration, 1 for
  // the second.
  take(session, [{ itemType: Item.diamonds, amount: nextPrice(server, BuyType.guildBattleInspiration, own.inspirations++) }]);
  side.inspirations++;
  writeGuildLog(guild, session, GuildLogAction.inspiration);
  give(session, packageOf(server, server.tables.setting('EVIL_DRAGON_INSPIRE_GIFT')), GainGroup.itemUse);
  tellAllowance(session);
  // The messages come last because they read what was changed above: the record contains
  // `side.inspirations`, and the log must already have the entry written for this inspiration.
  tellGuild(server, guild);
  for (const member of listenersOf(server, guild)) tellLog(member, guild);
  session.send(OnSacrificeRet, { eType: BuyType.guildBattleInspiration, rate: 1, suc: 1 });
}
