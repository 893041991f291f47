import type { RankAward } from '#game/data/bases/RankAwards';
import { DAMAGE_RECORD, YEAR_BOSS } from '#game/ui/activity/yearBoss/yearBosses';
import { GuildJob } from '#wire/GuildJob';
import { Ranking } from '#wire/Ranking';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import type { GameServer } from '#world/game/GameServer';
import { packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { type RankedPlayer, rankings } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { type Guild, jobOf, membersOf, rankedGuilds } from '../../guild/home/guilds';
import { guildRank } from '../../guild/home/telling';
import { RIVALS_BEST_DAMAGE } from '../bosses/unbeatable';
import { actHooks, runOf } from '../frame/server';
import { payRanks, rankAmongRivals } from '../rankings/contests';
import { DAMAGE_BATCH } from './activities';

const RIVALS_MOST_FIGHTS = 12;

/** What a player has done against the year boss in this edition: the number of his fights and sweeps, and his highest damage. */
export const tallyOf = (actor: Actor): { fights?: number; best?: number } => runOf(actor, YEAR_BOSS)?.state.own ?? {};

interface GuildRanking {
  readonly title: string;
  readonly awards: string;
  readonly members: (server: GameServer) => RankedPlayer[];
}

const GUILD_RANKINGS: Readonly<Record<number, GuildRanking>> = {
  [Ranking.heroTrialGuilds]: {
    title: 'Hero Trial',
    awards: 's_hero_trial_award',
    members: (server) => rankAmongRivals(server, RIVALS_MOST_FIGHTS, (actor) => tallyOf(actor).fights ?? 0),
  },
  [Ranking.heroHarmGuilds]: {
    title: 'Guild damage',
    awards: 's_guild_eudemon_boss_award',
    members: (server) => rankAmongRivals(server, RIVALS_BEST_DAMAGE, (actor) => tallyOf(actor).best ?? 0),
  },
};

export const standingsOfYearBoss = (): Addition[] => [
  rankings.add(Object.keys(GUILD_RANKINGS).map(Number), ({ server }, topType) =>
    rankGuilds(server, GUILD_RANKINGS[topType]).map(({ guild, value }) => guildRank(server, guild, value)),
  ),
  rankings.add(Ranking.heroHarm, ({ server }) => rankHunters(server)),
  actHooks.add(YEAR_BOSS, { ends: payAll }),
];

const rankHunters = (server: GameServer) =>
  rankAmongRivals(server, RIVALS_BEST_DAMAGE, (actor) => runOf(actor, DAMAGE_RECORD)?.state.progress ?? 0);

function rankGuilds(server: GameServer, { members }: GuildRanking): { guild: Guild; value: number }[] {
  const values = new Map(members(server).map(({ actor, value }) => [actor.player.id, value]));
  return rankedGuilds(server)
    .map((guild) => ({ guild, value: guild.members.reduce((sum, id) => sum + (values.get(id) ?? 0), 0) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value);
}

function payAll(server: GameServer): void {
  payRanks(rankHunters(server), Ranking.heroHarm, { title: 'Awakened Beast', batch: DAMAGE_BATCH });
  for (const ranking of Object.values(GUILD_RANKINGS))
    for (const [n, { guild, value }] of rankGuilds(server, ranking).entries()) payGuild(server, guild, ranking, n + 1, value);
}

const JOB_COLUMNS: Readonly<Record<GuildJob, keyof RankAward>> = {
  [GuildJob.leader]: 'sk_leader_award',
  [GuildJob.deputy]: 'sk_leader2_award',
  [GuildJob.official]: 'sk_official_award',
  [GuildJob.elite]: 'sk_elite_award',
  [GuildJob.member]: 'sk_member_award',
};

function payGuild(server: GameServer, guild: Guild, { title, awards }: GuildRanking, place: number, value: number): void {
  const row = server.tables.rows<RankAward>(awards).find(({ sk_low_pos, sk_limit_num }) => place <= sk_low_pos && value >= sk_limit_num);
  if (!row) return;
  for (const member of membersOf(server, guild).filter((actor) => !isResident(actor.player) && tallyOf(actor).fights))
    sendMail(member, {
      title,
      text: `${guild.name} has finished in place ${place}.`,
      goods: packageOf(server, row[JOB_COLUMNS[jobOf(member)]]),
    });
}
