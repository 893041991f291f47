/** The course of a battle day, from the pairings to the rewards. */

import type { s_guild_battle_gift_item } from '#game/data/tables/s_guild_battle_gift';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { MapType } from '#wire/MapType';
import { parseGuildBattleGroupLogList } from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import { isTaskOver } from '#world/features/activity/serverTasks/tasks';
import { mapsOfMode, progressIn, tellModes } from '#world/features/pve/progress/progress';
import { rewardOfPlace } from '#world/features/pvp/rankings/payPlaces';
import type { Actor } from '#world/game/Actor';
import { weekdayOf } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { battlePowerOf, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import { playersOfGuild, putUpLots } from '../boss/lastingHp';
import { foundedGuilds, type Guild, powerOfGuild, residentMembersOf } from '../home/guilds';
import { tellOwnGuild } from '../home/telling';
import { allowance, tellAllowance } from './attacks';
import {
  audienceOf,
  type Battle,
  battlesOfToday,
  battlesOfWeek,
  entrantsOf,
  guildsIn,
  type Side,
  score,
  season,
  tellPairing,
} from './battles';
import { FORT_RANKINGS, STAGE_POINTS } from './content';
import { tellDragons, wakeDragons } from './dragons';
import { rankHolders } from './forts';

const SUPPRESS_TASK = 2;
const SUNDAY = 7;

const batchOf = (server: GameServer) => Number(isTaskOver(server, SUPPRESS_TASK));

/** Guilds of similar strength meet. If no player's guild has registered, there are no battles, because nobody would see them. */
export function pairGuilds(server: GameServer): void {
  const state = season.of(server);
  if (!state.registered.length) return;
  const entrants = entrantsOf(server);
  state.battles = battlesOfWeek(server);
  while (entrants.length) {
    const guilds = entrants.splice(0, 2);
    const sides = guilds.map((guild) => ({
      id: guild.id,
      name: guild.name,
      power: powerOfGuild(server, guild),
      score: 0,
      inspirations: 0,
    }));
    const battle: Battle = { at: server.now, sides, idWinner: 0, points: {}, forts: {}, fights: [], dragons: {} };
    state.battles.push(battle);
    begin(server, battle, guilds);
  }
}

function begin(server: GameServer, battle: Battle, guilds: readonly Guild[]): void {
  const residents = guilds.flatMap((guild) => residentMembersOf(server, guild));
  const stages = mapsOfMode(server, MapType.guildBattleMap);
  for (const resident of residents) {
    const cleared = stages.filter(({ sk_battle_power }) => sk_battle_power <= battlePowerOf(resident));
    score(battle, resident, STAGE_POINTS * cleared.length);
  }
  wakeDragons(server, battle, residents);
  for (const member of audienceOf(server, battle)) {
    tellPairing(member);
    tellDragons(member);
  }
}

/** Resets a player for a battle day: he begins at the first stage, without inspirations. */
export function forgetBattle(actor: Actor): void {
  progressIn(actor, MapType.guildBattleMap).passed = 0;
  allowance.of(actor.player).inspirations = 0;
  tellModes(actor, MapType.guildBattleMap);
  tellAllowance(actor);
}

export function endBattles(server: GameServer): void {
  season.of(server).registered = [];
  for (const battle of battlesOfToday(server)) {
    payHolders(server, battle);
    battle.idWinner = battle.sides.reduce((best, side) => (side.score > best.score ? side : best)).id;
    for (const guild of guildsIn(server, battle)) payGuild(server, guild, guild.id === battle.idWinner);
    for (const member of audienceOf(server, battle)) {
      tellOwnGuild(member);
      tellPairing(member);
    }
  }
  if (weekdayOf(server.now) === SUNDAY) payWeek(server);
}

function payHolders(server: GameServer, battle: Battle): void {
  const bands = server.tables.rows<s_pk_daypos_award_item>('s_pk_daypos_award').filter(({ sk_batch }) => sk_batch === batchOf(server));
  for (const [fort, topType] of FORT_RANKINGS.entries()) {
    for (const [n, { actor, value }] of rankHolders(server, battle, fort + 1).entries()) {
      const band = bands.find(({ sk_rank_type, sk_low_pos, sk_cond }) => sk_rank_type === topType && n < sk_low_pos && value >= sk_cond);
      if (band?.sk_high_pos === 1)
        score(battle, actor, server.tables.setting('GUILD_BATTLE_FIGHT_AWARD_SCORE'), battle.forts[fort + 1].takenFor?.[actor.player.id]);
      if (band && !isResident(actor.player))
        sendMail(actor, {
          title: 'Fort held',
          text: `You have taken place ${n + 1} among its holders.`,
          goods: packageOf(server, band.sk_gift),
        });
    }
  }
}

function payGuild(server: GameServer, guild: Guild, won: boolean): void {
  const gifts = server.tables.row<s_guild_battle_gift_item & { sk_id: number }>('s_guild_battle_gift', { sk_id: batchOf(server) });
  if (!gifts) return;
  const mail = {
    title: won ? 'Guild battle won' : 'Guild battle lost',
    text: 'The horns are silent. This is your share.',
    goods: packageOf(server, won ? gifts.sk_per_win_gift : gifts.sk_per_lose_gift),
  };
  for (const member of playersOfGuild(server, guild)) sendMail(member, mail);
  putUpLots(server, guild, AuctionSource.guildBattle, won ? gifts.sk_auction_win_gift : gifts.sk_auction_lose_gift);
}

/** The guilds, ordered by the points of all their battles in this week. */
export function weekStandings(server: GameServer): { guild: Guild; points: number }[] {
  const sides = battlesOfWeek(server).flatMap((battle) => battle.sides);
  return foundedGuilds(server)
    .map((guild) => ({ guild, points: sides.reduce((sum, side) => sum + (side.id === guild.id ? side.score : 0), 0) }))
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points);
}

function payWeek(server: GameServer): void {
  for (const [n, { guild }] of weekStandings(server).entries()) {
    const band = rewardOfPlace(server, Ranking.guildBattle, n + 1, batchOf(server));
    if (!band) continue;
    const mail = {
      title: 'Week of guild battles',
      text: `Your guild has taken place ${n + 1}.`,
      goods: packageOf(server, band.sk_cond_gift),
    };
    for (const member of playersOfGuild(server, guild)) sendMail(member, mail);
    putUpLots(server, guild, AuctionSource.guildBattle, band.sk_gift);
  }
}

export function tellResults(actor: Actor): void {
  const shown = (side: Side | undefined) => ({
    szGuildName: side?.name ?? '',
    i64BattlePower: side?.power ?? 0,
    i64Point: side?.score ?? 0,
  });
  const results = battlesOfWeek(actor.server)
    .filter(({ idWinner }) => idWinner)
    .map(({ sides, idWinner, at }) => ({
      idGuild1: sides[0].id,
      idGuild2: sides.at(1)?.id ?? 0,
      idWinGuild: idWinner,
      u32TimeStamp: at,
      guilds: [shown(sides[0]), shown(sides.at(1))],
    }));
  actor.send(parseGuildBattleGroupLogList, results);
}
