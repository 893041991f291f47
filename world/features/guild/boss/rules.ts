import { covers } from '#game/data/bases/rankRange';
import type { s_guild_boss_item } from '#game/data/tables/s_guild_boss';
import type { s_guild_boss_gift_item } from '#game/data/tables/s_guild_boss_gift';
import type { s_guild_bossgift_item } from '#game/data/tables/s_guild_bossgift';
import type { s_guild_lev_gift_item } from '#game/data/tables/s_guild_lev_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { GuildJob } from '#wire/GuildJob';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgGuild';
import { Ranking } from '#wire/Ranking';
import { actHooks } from '#world/features/activity/frame/server';
import { mapModes } from '#world/features/pve/progress/modes';
import { isOpenNow, progressIn, tellModes } from '#world/features/pve/progress/progress';
import { offers } from '#world/features/shop/pay/orders';
import type { Actor } from '#world/game/Actor';
import { dayNumber, dayOf, nextTimeOfDay } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, give, packageOf, take } from '#world/game/goods';
import { mapGuards } from '#world/game/guards';
import { sendMail } from '#world/game/mail';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import { playerPart, realmPart } from '#world/game/parts';
import { type RankedGuild, type RankedPlayer, rankings, rankPlayers } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import type { Session } from '#world/game/Session';
import { daily } from '#world/game/schedule';
import { type Guild, guildOf, jobOf, ownGuild, rankedGuilds, residentMembersOf } from '../home/guilds';
import { guildRank, listenersOf } from '../home/telling';
import { PAY_PACK, TICKET_GIFT } from './content';
import { fightWornBoss, fullHpOf, playersOfGuild, putUpLots, residentsBlow, toughGuard } from './lastingHp';

/** A guild's fights against the bosses on one day. */
interface Hunt {
  readonly day: number;
  mapId: number;
  hp: number;
  kills: number;
  /** The total damage and the best fight of each member, by role id. */
  readonly hunters: Record<number, { dealt: number; best: number; idReport: number }>;
}

/** The factors of the bosses' HP. Nobody is meant to kill the last boss of a tier. */
const [TOUGH, ENDLESS] = [40, 3000];
const RESIDENTS_SHARE = 0.015;
/** The activity of a server's first days that ranks the guilds by their levels. */
const LEVEL_RACE = 640;
const JOB_GIFTS = {
  [GuildJob.leader]: 'sk_leader_gift',
  [GuildJob.deputy]: 'sk_leader2_gift',
  [GuildJob.official]: 'sk_official_gift',
  [GuildJob.elite]: 'sk_elite_gift',
  [GuildJob.member]: 'sk_gift',
} as const;

const hunts = realmPart('guild/boss', (): Record<number, Hunt> => ({}));
const purchases = playerPart('guild/boss', () => ({ packDay: 0 }));

/** The guild boss. Each guild fights the bosses of the server's tier one after another, and starts again each day. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateBossQueryInfo, tellBoss),
    answerBattle(MapType.guildBoss, attack),
    answerAward(MapType.guildBoss, (session, { mapId }) => {
      const goods = packageOf(session.server, giftsOf(session.server, mapId)?.sk_attack_package ?? 0);
      give(session, goods);
      return goods;
    }),
  ],
  adds: [
    actHooks.add(LEVEL_RACE, { ends: payLevels }),
    mapModes.add({ type: MapType.guildBoss }),
    reportLists.add((server) =>
      Object.values(hunts.of(server)).flatMap(({ hunters }) => Object.values(hunters).map(({ idReport }) => idReport)),
    ),
    mapGuards.add(MapType.guildBoss, (server, map) => toughGuard(server, map, isLast(server, map.sk_id) ? ENDLESS : TOUGH)),
    rankings.add(Ranking.guildBoss, ({ server }) =>
      rankedHunts(server).map(({ guild, dealt, kills }) => rankOfHunt(server, guild, dealt, kills)),
    ),
    rankings.add(Ranking.guildBossMembers, rankMembers),
    offers.add(PAY_PACK, {
      check: (actor) => refuseUnless(guildOf(actor) && !hasBoughtPack(actor), 'the pack is for members, once a day'),
      until: ({ now }) => nextTimeOfDay(now, 0),
      isSoldOut: hasBoughtPack,
      deliver(actor) {
        purchases.of(actor.player).packDay = dayOf(actor.now);
        give(actor, packageOf(actor.server, TICKET_GIFT), GainGroup.itemUse);
        tellBoss(actor);
      },
    }),
  ],
  schedule: [daily(20, 50, payGuilds)],
});

const tiersOf = ({ tables }: GameServer) => tables.rows<s_guild_boss_item>('s_guild_boss');
const isLast = (server: GameServer, mapId: number) => tiersOf(server).some(({ sk_end_map }) => sk_end_map === mapId);
const giftsOf = ({ tables }: GameServer, sk_id: number) =>
  tables.row<s_guild_bossgift_item & { sk_id: number }>('s_guild_bossgift', { sk_id });
const hasBoughtPack = ({ player, now }: Actor) => purchases.of(player).packDay === dayOf(now);

function tierOf(server: GameServer): s_guild_boss_item | undefined {
  const day = dayNumber(server.openedAt, server.now);
  return tiersOf(server).find(({ sk_begin_time, sk_end_time }) => sk_begin_time <= day && day <= sk_end_time);
}

/** The hunt of today. The guild's residents have had their fights already. */
export function huntOf(server: GameServer, guild: Guild): Hunt {
  const all = hunts.of(server);
  if (all[guild.id]?.day === dayOf(server.now)) return all[guild.id];
  const map = mapOf(server, tierOf(server)?.sk_begin_map ?? 0);
  const hunt: Hunt = { day: dayOf(server.now), mapId: map?.sk_id ?? 0, hp: map ? fullHpOf(server, map) : 0, kills: 0, hunters: {} };
  all[guild.id] = hunt;
  if (map)
    for (const resident of residentMembersOf(server, guild))
      wound(hunt, resident, Math.min(hunt.hp - 1, residentsBlow(resident, map, RESIDENTS_SHARE)));
  return hunt;
}

function wound(hunt: Hunt, { player }: Actor, dealt: number, idReport = 0): void {
  const before = hunt.hunters[player.id] ?? { dealt: 0, best: 0, idReport };
  hunt.hunters[player.id] = { ...before, dealt: before.dealt + dealt, ...(dealt > before.best && { best: dealt, idReport }) };
  hunt.hp = Math.max(0, hunt.hp - dealt);
}

export function tellBoss(actor: Actor): void {
  const guild = guildOf(actor);
  const hunt = guild && huntOf(actor.server, guild);
  const map = hunt && mapOf(actor.server, hunt.mapId);
  const boss = map && { mapId: map.sk_id, maxHp: fullHpOf(actor.server, map), curHp: hunt.hp };
  actor.send(wire.PerseBoss, { ...boss, isCharge: Number(hasBoughtPack(actor)) });
}

function attack(session: Session, map: s_sgmap_item): void {
  const { server, player } = session;
  const guild = ownGuild(session);
  const hunt = huntOf(server, guild);
  const own = progressIn(session, MapType.guildBoss);
  refuseUnless(
    isOpenNow(server, MapType.guildBoss) && attributeOf(player, Attr.teamLevel) >= map.sk_need_lev,
    'the boss is not open to him',
  );
  refuseUnless(map.sk_id === hunt.mapId && hunt.hp > 0, `${map.sk_id} is not the guild's boss`);
  if (own.tries > 0) own.tries--;
  else take(session, [{ itemType: Item.bossTicket, amount: 1 }]);
  own.fightsToday++;
  const { dealt, idReport } = fightWornBoss(session, map, hunt.hp);
  wound(hunt, session, dealt, idReport);
  if (!hunt.hp) slay(server, guild, hunt, map);
  tellModes(session, MapType.guildBoss);
  for (const member of listenersOf(server, guild)) tellBoss(member);
}

function slay(server: GameServer, guild: Guild, hunt: Hunt, map: s_sgmap_item): void {
  const goods = packageOf(server, giftsOf(server, map.sk_id)?.sk_package ?? 0);
  for (const member of playersOfGuild(server, guild))
    sendMail(member, { title: `${map.sk_name} has fallen`, text: 'Your guild has slain a boss. This is your share.', goods });
  putUpLots(server, guild, AuctionSource.guildBoss, map.sk_activity_gift);
  hunt.kills++;
  const next = isLast(server, map.sk_id) ? undefined : mapOf(server, map.sk_id + 1);
  if (next) Object.assign(hunt, { mapId: next.sk_id, hp: fullHpOf(server, next) });
}

// ---- rankings

function rankedHunts(server: GameServer) {
  return rankedGuilds(server)
    .map((guild) => ({ guild, ...huntOf(server, guild) }))
    .map((hunt) => ({ ...hunt, dealt: Object.values(hunt.hunters).reduce((sum, { dealt }) => sum + dealt, 0) }))
    .filter(({ dealt }) => dealt > 0)
    .sort((a, b) => b.dealt - a.dealt);
}

function rankOfHunt(server: GameServer, guild: Guild, dealt: number, kills: number): RankedGuild {
  return { value: dealt, guild: { ...guildRank(server, guild, dealt).guild, extVal: kills } };
}

function rankMembers(asker: Actor): RankedPlayer[] {
  const guild = guildOf(asker);
  const hunters = guild ? huntOf(asker.server, guild).hunters : {};
  const ranks = rankPlayers(asker.server, ({ player }) => hunters[player.id]?.dealt ?? 0);
  return ranks.map((rank) => ({ ...rank, shown: { extData: hunters[rank.actor.player.id].idReport } }));
}

function payGuilds(server: GameServer): void {
  if (!Object.values(hunts.of(server)).some(({ day }) => day === dayOf(server.now))) return;
  const bands = server.tables
    .rows<s_guild_boss_gift_item>('s_guild_boss_gift')
    .filter(({ sk_boss_lev }) => sk_boss_lev === tierOf(server)?.sk_id);
  for (const [n, { guild, hunters }] of rankedHunts(server).entries()) {
    const band = bands.find(({ sk_low_pos }) => n < sk_low_pos);
    if (!band) continue;
    putUpLots(server, guild, AuctionSource.guildBoss, band.sk_auction_gift);
    for (const member of playersOfGuild(server, guild).filter(({ player }) => hunters[player.id])) {
      const goods = packageOf(server, band[JOB_GIFTS[jobOf(member)]]);
      sendMail(member, { title: 'Guild boss ranking', text: `Your guild has taken place ${n + 1} today.`, goods });
    }
  }
}

function payLevels(server: GameServer): void {
  const bands = server.tables.rows<s_guild_lev_gift_item>('s_guild_lev_gift');
  for (const [n, guild] of rankedGuilds(server).entries()) {
    const band = bands.find(covers(n + 1));
    if (!band) continue;
    for (const member of playersOfGuild(server, guild)) {
      const goods = packageOf(server, band[JOB_GIFTS[jobOf(member)]]);
      sendMail(member, { title: 'Guild levels', text: `Your guild has taken place ${n + 1} in the race.`, goods });
    }
  }
}
