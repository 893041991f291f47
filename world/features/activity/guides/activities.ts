import { Func } from '#wire/Func';
import { SpareAct } from '#wire/SpareAct';
import { type Activity, everyDays, Hub, type Schedule } from '../frame/records';
import { type Guide, quickFightGuides, welfareGuides } from './guides';

const WEEK = 7;
/** Guides come after the tabs that give rewards. */
const LAST = 9;

const guide = (
  { id, title, look, params, getway = Func.quickFight }: Omit<Guide, 'picture'>,
  group: number,
  schedule: Schedule = everyDays(WEEK),
): Activity => ({
  id,
  title,
  schedule,
  params,
  tab: { group, look, getway, order: LAST },
});

const inTurns = (guides: readonly Guide[]) =>
  guides.map((one, turn) => guide(one, Hub.events, everyDays(guides.length * WEEK, WEEK, 1 + turn * WEEK)));

export const activities: Activity[] = [
  ...inTurns(welfareGuides),
  ...inTurns(quickFightGuides),
  guide({ id: 684, title: 'Magic Hours', look: ['void', 'sands-of-time'] }, Hub.events),
  guide({ id: 2582, title: 'Grand Auction', look: ['gold', 'gavel'], getway: Func.leagueAuction }, Hub.events),
  guide(
    { id: SpareAct.doubleEarnings, title: 'Double Time', look: ['noon', 'fast-forward-button'] },
    Hub.spring,
    everyDays(2 * WEEK, WEEK),
  ),
  guide(
    { id: SpareAct.springAuction, title: 'Spring Auction', look: ['ember', 'gavel'], getway: Func.leagueAuction },
    Hub.spring,
    everyDays(2 * WEEK, WEEK),
  ),
];
