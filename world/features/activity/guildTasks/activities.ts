import { Act } from '#wire/Act';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { type Activity, everyDays, Hub, type Line, serverDays, type Tab } from '../frame/records';

const SENIOR_BUILD = 3;
/** The team level at which guilds open. */
const GUILDS = 12;
/** New players can fight the guild boss from their second week on. */
const RACE_DAYS = serverDays(1, 14);
const SPRING = 2700;

/** One line for each goal. Each further line adds the rewards of the first one again. */
const lines = (goals: readonly number[], title = '', more: Partial<Line> = {}): Line[] =>
  goals.map((goal, n) => ({
    goal,
    title: title.replace('#', String(goal)),
    goods: [
      [Item.diamonds, 20 * (n + 1)],
      [Item.contribution, 100 * (n + 1)],
    ],
    ...more,
  }));

const race = (id: number, title: string, look: Tab['look'], getway: number | undefined, more: Partial<Activity> = {}): Activity => ({
  id,
  title,
  schedule: RACE_DAYS,
  family: Act.guildCompetition,
  tab: { group: Hub.contests, look, getway, order: 1 },
  ...more,
});

const FOUNDER = ['noon', 'flying-flag'] as const;
const BUILDER = ['desert', 'stone-tower'] as const;

const spring = (id: number, title: string, more: Partial<Activity>, sign?: string): Activity => ({
  id,
  title,
  schedule: everyDays(14, 7),
  level: GUILDS,
  family: SPRING,
  ...(sign && { tab: { group: Hub.spring, look: ['ember', sign], order: 4 } }),
  ...more,
});

const weekly = (goals: readonly number[]) => ({ lines: lines(goals, '', { paidBy: 'rule' }) });
const daily = (progress: Activity['progress'], goals: readonly number[]) => ({ progress, daily: true, lines: lines(goals) });
const fightsOn = (detail: number) => ({ deed: 'battleFought', detail }) as const;

export const activities: Activity[] = [
  {
    id: Act.guildCompetition,
    title: 'Guild Race',
    schedule: RACE_DAYS,
    level: GUILDS,
    entrance: { name: 'Guilds', look: FOUNDER, time: true, order: 3 },
  },
  race(629, 'Found a Guild', FOUNDER, Func.guild, { lines: lines([1, 2, 3], 'Found a guild and lead it to level #') }),
  race(633, 'Found a Guild', FOUNDER, Func.guild, { lines: lines([2, 3, 5], 'Gather # members') }),
  race(10008, 'Found a Guild', FOUNDER, Func.guildHall, { lines: lines([1], 'Senior builds in your guild: #') }),
  race(634, 'Guild Tasks', BUILDER, Func.guildHall, { lines: lines([1, 10, 20], 'Builds in your guild: #') }),
  race(635, 'Guild Tasks', BUILDER, Func.guildHall, { lines: lines([1, 5, 10], 'Senior builds in your guild: #') }),
  race(632, 'Guild Hunt', ['ember', 'daemon-skull'], Func.guildBoss, {
    progress: fightsOn(MapType.guildBoss),
    lines: lines([1, 5, 10], 'Fights against the guild boss: #'),
  }),
  race(640, 'Guild Levels', ['gold', 'castle'], undefined, { level: GUILDS }),

  spring(2700, 'Guild Week', weekly([2, 7, 14]), 'flying-flag'),
  spring(2701, 'Guild Week', weekly([5, 10, 20])),
  spring(2702, 'Guild Week', weekly([1, 3, 5])),
  spring(10615, 'Guild Day', daily(fightsOn(MapType.yearBoss), [1, 2]), 'sunrise'),
  spring(10616, 'Guild Day', daily({ deed: 'guildBuild' }, [1])),
  spring(10617, 'Guild Day', daily({ deed: 'guildBuild', detail: SENIOR_BUILD }, [1])),
  spring(10618, 'Guild Day', daily({ deed: 'guildRedPackageTaken' }, [1])),
  spring(10619, 'Guild Feats', daily(fightsOn(MapType.yearBoss), [2]), 'crossed-axes'),
  spring(10620, 'Guild Feats', daily(fightsOn(MapType.mineGuard), [1, 2, 3])),
  spring(10621, 'Guild Feats', daily(fightsOn(MapType.guildBoss), [1, 2])),
];
