/** All that a feature's `activities.ts` needs, under one import. It is plain data, and so must be whatever else that file imports. */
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
