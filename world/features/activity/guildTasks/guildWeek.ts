import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { foundedGuilds, type Guild } from '../../guild/home/guilds';
import { newTally, type Tally } from '../../guild/home/tally';
import { endOf } from '../frame/server';

export const [BEAST_FIGHTS, BUILDS, RED_PACKAGES] = [2700, 2701, 2702];

/** What the members of each guild have done for the spring festival, by the guild's id. */
const springCounts = realmPart('activity/guildTasks', (): Record<number, { beastFights: Tally; redPackages: Tally }> => ({}));

/** The totals of each guild when the last edition began, by guild and task. An edition begins on any weekday, the weeks of a tally on Monday. */
const startingTotals = realmPart(
  'activity/guildTasks/week',
  () => ({ end: 0, totals: {} as Record<number, Totals> }),
  (start, server) => noteTotals(start, server, ({ total, week }) => total - week),
);
type Totals = Readonly<Record<number, number>>;

export const countsOf = (server: GameServer, { id }: Guild): { beastFights: Tally; redPackages: Tally } =>
  (springCounts.of(server)[id] ??= { beastFights: newTally(), redPackages: newTally() });

const TASKS: Readonly<Record<number, (server: GameServer, guild: Guild) => Tally>> = {
  [BEAST_FIGHTS]: (server, guild) => countsOf(server, guild).beastFights,
  [BUILDS]: (_, { builds }) => builds,
  [RED_PACKAGES]: (server, guild) => countsOf(server, guild).redPackages,
};

/** How often the guild has done this since the Guild Week began. */
export const doneInWeek = (server: GameServer, guild: Guild, task: number): number =>
  TASKS[task](server, guild).total - (startingTotals.of(server).totals[guild.id]?.[task] ?? 0);

/** Call this at midnight: the tasks begin anew with each edition. */
export function beginWeek(server: GameServer): void {
  const start = startingTotals.of(server);
  if ((endOf(server, BEAST_FIGHTS) ?? start.end) !== start.end) noteTotals(start, server, ({ total }) => total);
}

function noteTotals(start: { end: number; totals: Record<number, Totals> }, server: GameServer, startOf: (tally: Tally) => number): void {
  start.end = endOf(server, BEAST_FIGHTS) ?? 0;
  const tasks = Object.entries(TASKS);
  for (const guild of foundedGuilds(server))
    start.totals[guild.id] = Object.fromEntries(tasks.map(([task, tallyOf]) => [task, startOf(tallyOf(server, guild))]));
}
