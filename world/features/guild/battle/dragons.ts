import type { s_evil_dragon_batch_item } from '#game/data/tables/s_evil_dragon_batch';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { MapType } from '#wire/MapType';
import { parseEvilDragonInfo, parseEvilDragonInfoList } from '#wire/MsgCommon';
import { Ranking } from '#wire/Ranking';
import { mapsOfMode } from '#world/features/pve/progress/progress';
import { payPlaces } from '#world/features/pvp/rankings/payPlaces';
import { tellRanking } from '#world/features/pvp/rankings/rules';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { mapOf } from '#world/game/mapModes';
import { type RankedPlayer, rankPlayers } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { fightWornBoss, fullHpOf, putUpLots, residentsBlow } from '../boss/lastingHp';
import { ownGuild } from '../home/guilds';
import { spendAttack } from './attacks';
import { audienceOf, type Battle, battleOf, battleOfGuild, type Dragon, inspiredLineUp, markOfToday, runningBattleOf } from './battles';
import { DRAGON_TYPES } from './content';

const REVIVAL_S = 600;
const RESIDENTS_SHARE = 0.05;

const rankingOf = (type: number) => Ranking.dragon + type - MapType.evilDragonFirst;

export const dragonBack = new Alarm<{ idGuild: number; type: number }>('guild/dragon back');

function freshDragon(server: GameServer, map: s_sgmap_item): Dragon {
  return { mapId: map.sk_id, hp: fullHpOf(server, map), backAt: 0, idSlayer: 0, dealt: {} };
}

/** Creates the dragons. Three residents have attacked each of them already. */
export function wakeDragons(server: GameServer, battle: Battle, residents: readonly Actor[]): void {
  for (const [n, type] of DRAGON_TYPES.entries()) {
    const [map] = mapsOfMode(server, type);
    const dragon = freshDragon(server, map);
    for (const resident of residents.slice(3 * n, 3 * n + 3)) wound(dragon, resident, residentsBlow(resident, map, RESIDENTS_SHARE));
    battle.dragons[type] = dragon;
  }
}

function wound(dragon: Dragon, { player }: Actor, dealt: number): void {
  dragon.dealt[player.id] = (dragon.dealt[player.id] ?? 0) + dealt;
  dragon.hp = Math.max(0, dragon.hp - dealt);
}

function recordOf(server: GameServer, nType: number, { mapId, hp, backAt, idSlayer }: Dragon) {
  const [map, slayer] = [mapOf(server, mapId), idSlayer ? server.actorOf(idSlayer) : undefined];
  const slain = slayer && { idKillUser: idSlayer, szKillName: slayer.player.name, nKillUserVip: appearanceOf(slayer).growthVip };
  return { nType, nCurMap: mapId, nCurHp: hp, nMaxHp: map ? fullHpOf(server, map) : 0, nReviveTime: backAt, ...slain };
}

export function tellDragons(actor: Actor): void {
  const dragons = Object.entries(battleOf(actor)?.dragons ?? {});
  actor.send(
    parseEvilDragonInfoList,
    dragons.map(([type, dragon]) => recordOf(actor.server, Number(type), dragon)),
  );
}

function tellOfDragon(server: GameServer, battle: Battle, type: number): void {
  for (const member of audienceOf(server, battle)) member.send(parseEvilDragonInfo, recordOf(server, type, battle.dragons[type]));
}

export function attackDragon(session: Session, map: s_sgmap_item): void {
  const battle = runningBattleOf(session);
  const dragon = battle.dragons[map.sk_activity_type];
  refuseUnless(dragon?.mapId === map.sk_id && dragon.hp > 0, `the dragon of ${map.sk_id} is not there`);
  spendAttack(session);
  // During the fight the client adds its damage to what the player has dealt before.
  tellRanking(session, { topType: rankingOf(map.sk_activity_type), first: 0, last: 2 });
  wound(dragon, session, fightWornBoss(session, map, dragon.hp, inspiredLineUp(battle, session), markOfToday(session)).dealt);
  if (!dragon.hp) slay(session, dragon, map);
  tellOfDragon(session.server, battle, map.sk_activity_type);
}

function slay(slayer: Actor, dragon: Dragon, { sk_id, sk_activity_type: type, sk_nickname, sk_boss_gift }: s_sgmap_item): void {
  const { server, player, now } = slayer;
  const guild = ownGuild(slayer);
  const batch = server.tables.row<s_evil_dragon_batch_item & { sk_id: number }>('s_evil_dragon_batch', { sk_id })?.sk_batch;
  Object.assign(dragon, { idSlayer: player.id, backAt: now + REVIVAL_S });
  dragonBack.set(server, server.newId(), dragon.backAt, { idGuild: guild.id, type });
  payPlaces(rankHunters(server, dragon), rankingOf(type), `${sk_nickname} is slain`, batch);
  putUpLots(server, guild, AuctionSource.guildBattle, sk_boss_gift);
}

/** Revives a dragon at its next stage, or again at its last one. */
export function reviveDragon(server: GameServer, { idGuild, type }: { idGuild: number; type: number }): void {
  const battle = battleOfGuild(server, idGuild);
  const map = battle && (mapOf(server, battle.dragons[type].mapId + 1) ?? mapOf(server, battle.dragons[type].mapId));
  if (!map) return;
  battle.dragons[type] = freshDragon(server, map);
  tellOfDragon(server, battle, type);
}

export const rankHunters = (server: GameServer, dragon: Dragon | undefined): RankedPlayer[] =>
  dragon ? rankPlayers(server, ({ player }) => dragon.dealt[player.id] ?? 0) : [];
