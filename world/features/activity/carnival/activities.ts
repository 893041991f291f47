import { UserRecord } from '#wire/UserRecord';
import { type Activity, type ActivityFile, Hub, serverDays } from '../frame/records';
import { LOTTERY, taskActsOf, WEEKS, type Week } from './weeks';

const LOOK = ['rose', 'party-popper'] as const;

/** The activities of a week. Their rewards can still be claimed on the day after it. */
function activitiesOf(week: Week): Activity[] {
  const common = { title: 'Carnival', schedule: serverDays(7 * week.week + 1, 7 * week.week + 7), showDays: 1 };
  const tasks = taskActsOf(week).map((id): Activity => {
    const own = week.tasks.filter(({ actId }) => actId === id);
    const { progress, getway } = own[0].kind;
    const lines = own.map(({ goal, title, goods }) => ({ goal, title, goods }));
    return { ...common, id, progress, lines, tab: { group: Hub.unlisted, look: LOOK, getway } };
  });
  return [{ ...common, id: week.openAct }, { ...common, id: week.boxAct, lines: week.chests }, ...tasks];
}

export const activities: Activity[] = [
  ...WEEKS.flatMap(activitiesOf),
  // Its last day is for the tickets that are claimed after the last week.
  { id: LOTTERY, title: 'Lucky Board', schedule: serverDays(1, 29), record: UserRecord.newServerLottery },
];

export const entrances: ActivityFile['entrances'] = WEEKS.map(({ func, week }) => ({
  func,
  name: week ? `Week ${week + 1}` : 'Carnival',
  look: LOOK,
  order: -4,
}));
