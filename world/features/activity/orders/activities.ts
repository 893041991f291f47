import { Func } from '#wire/Func';
import { SpareAct } from '#wire/SpareAct';
import { UserRecord } from '#wire/UserRecord';
import { idsOf } from '#world/content/kit';
import { startOfWeek } from '#world/game/calendar';
import { type Activity, type ActivityFile, everyDays, Hub, type Schedule, weekdays } from '../frame/records';

const ids = idsOf('activity', 31);

/** This activity has no page. It only sets the weeks of the guild order. */
export const GUILD_WEEK = 7201;
export const [GUILD_PACKAGE, LOGIN_PACKAGE] = [ids.row(11), ids.row(12)];

const fromSecondWeek: Schedule = (clocks) => (startOfWeek(clocks.now) > clocks.openedAt ? weekdays(1, 7)(clocks) : undefined);

export const activities: Activity[] = [
  {
    id: SpareAct.loginOrder,
    title: 'Login Pass',
    schedule: everyDays(14),
    record: UserRecord.cycleFightOrder,
    packs: [{ id: LOGIN_PACKAGE, price: 30 }],
    tab: { group: Hub.passes, look: ['noon', 'calendar'], order: 3 },
  },
  {
    id: GUILD_WEEK,
    title: 'Guild Pass',
    schedule: fromSecondWeek,
    record: UserRecord.guildFightOrder,
    packs: [{ id: GUILD_PACKAGE, price: 30 }],
  },
];

export const entrances: ActivityFile['entrances'] = [
  { func: Func.guildFightOrder, name: 'Guild', look: ['ember', 'rally-the-troops'], time: true, order: 4 },
];
