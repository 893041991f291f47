/**
 * Everything that a feature's `activities.ts` needs, in one import. It is plain data, and everything else that such a file imports must be
 * too.
 */
export { type Activity, type ActivityFile, functionOfAct, type Line, lineIdOf, type Pack, type Tab } from './calendar/Activity';
export { Hub } from './calendar/groups';
export {
  always,
  daysFromSetOff,
  everyDays,
  mergeDays,
  roleDays,
  type Schedule,
  serverDays,
  weekdays,
  whenSetOff,
} from './calendar/schedules';
