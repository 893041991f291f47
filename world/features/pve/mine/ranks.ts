/** The rankings of the mine, and their rewards. */

import { MINE_TASK } from '#game/ui/pve/mine/veins';
import { Ranking } from '#wire/Ranking';
import { isTaskOver, weekParityOf } from '#world/features/activity/serverTasks/tasks';
import { foundedGuilds, type Guild, leaderOf, membersOf } from '#world/features/guild/home/guilds';
import { type Tally, tallyAt } from '#world/features/guild/home/tally';
import { rewardOfPlace } from '#world/features/pvp/rankings/payPlaces';
import type { Actor } from '#world/game/Actor';
import { Signal } from '#world/game/additions';
import { weekdayOf } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { type Good, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { type RankedPlayer, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { miners, takingsOf } from './holdings';

/** The points for a reward are those in the table multiplied by this. */
const POINTS_A_COND = 10;
const SATURDAY = 6;

/**
 * Raised with the leader of each guild that has won lots for its auction on a day. The `itemType` of an entry is an id of auction goods.
 */
export const mineLotsWon = new Signal<[guild: Guild, lots: readonly Good[]]>('lots of the mine');

export const pointsToday = ({ player, now }: Actor): number => tallyAt(miners.of(player).points, now).today;

export const playerRanks = (server: GameServer): RankedPlayer[] => rankPlayers(server, pointsToday);

export const guildPoints = (server: GameServer, guild: Guild): Tally => tallyAt(takingsOf(server, guild).points, server.now);

export const bestGuilds = (server: GameServer, span: 'today' | 'week'): Guild[] =>
  foundedGuilds(server)
    .filter((guild) => guildPoints(server, guild)[span] > 0)
    .sort((a, b) => guildPoints(server, b)[span] - guildPoints(server, a)[span]);

/** Called at the end of a day. On Saturday it also pays the rewards of the week. */
export function payRanks(server: GameServer): void {
  const batch = isTaskOver(server, MINE_TASK) ? weekParityOf(server.now) : 0;
  const rewardOf = (topType: number, index: number) => rewardOfPlace(server, topType, index + 1, batch);
  const mail = (actor: Actor, title: string, index: number, gift: number) =>
    isResident(actor.player) || sendMail(actor, { title, text: `Place ${index + 1}. Well dug!`, goods: packageOf(server, gift) });

  const hasDug = server.players.some((player) => pointsToday(server.actor(player)) > 0);
  for (const [index, { actor, value }] of (hasDug ? playerRanks(server) : []).entries()) {
    const reward = rewardOf(Ranking.mine, index);
    if (reward && value >= POINTS_A_COND * reward.sk_cond) mail(actor, 'Mine: daily reward', index, reward.sk_gift);
  }
  for (const [index, guild] of bestGuilds(server, 'today').entries()) {
    const reward = rewardOf(Ranking.mineGuildsDay, index);
    if (reward) mineLotsWon.raise(leaderOf(server, guild), guild, packageOf(server, reward.sk_gift));
  }
  if (weekdayOf(server.now) !== SATURDAY) return;
  for (const [index, guild] of bestGuilds(server, 'week').entries()) {
    const reward = rewardOf(Ranking.mineGuildsWeek, index);
    if (reward) for (const member of membersOf(server, guild)) mail(member, "Mine: your guild's week", index, reward.sk_gift);
  }
}
