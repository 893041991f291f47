import { WEEK_S } from '#platform/time/durations';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { foundedGuilds, type Guild } from '../../guild/home/guilds';
import { newTally, type Tally, tallyAt } from '../../guild/home/tally';
import { endOf } from '../frame/server';

export const [BEAST_FIGHTS, BUILDS, RED_PACKAGES] = [2700, 2701, 2702];

/** What the members of each guild have done for the spring festival, by the guild's id. */
const springCounts = realmPart('activity/guildTasks', (): Record<number, { beastFights: Tally; redPackages: Tally }> => ({}));

/** The totals of each guild when the last edition began, by guild and task. An edition begins on any weekday, the weeks of a tally on Monday. */
const startingTotals = realmPart(
  'activity/guildTasks/week',
  () => ({ totals: {} as Record<number, Totals> }),
  (start, server) => noteTotals(start, server, (tally) => tally.total - tallyAt(tally, server.now).week),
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
  if (endOf(server, BEAST_FIGHTS) === server.now + WEEK_S) noteTotals(startingTotals.of(server), server, ({ total }) => total);
}

function noteTotals(start: { totals: Record<number, Totals> }, server: GameServer, startOf: (tally: Tally) => number): void {
  const tasks = Object.entries(TASKS);
  start.totals = Object.fromEntries(
    foundedGuilds(server).map((guild) => [
      guild.id,
      Object.fromEntries(tasks.map(([task, tallyOf]) => [task, startOf(tallyOf(server, guild))])),
    ]),
  );
}
