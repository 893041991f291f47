/** Everything that a feature's rules need from the calendar, in one import. See `docs/activities.md`. */
export { isThere, packedEnd, packedTime, sendSeries, setOff, wasSetOff } from './calendar/announcing';
export { boughtOf, endOfOrders } from './calendar/packs';
export {
  addScore,
  advanceAct,
  claimLine,
  countTimeIn,
  giveLine,
  hasExtraBit,
  indexOfLine,
  POPUP,
  payLine,
  progressIn,
  scoreOf,
  setExtraBit,
  standingsOf,
  tellAct,
} from './calendar/progress';
export { answerOperation } from './calendar/requests';
export { type ActHooks, type ActState, actHooks, endOf, isRunning, lineOf, type Run, running, runOf } from './calendar/state';
export { logOf, logSeeds, writeLog } from './publicLogs';
export { setUserRecord, userRecordOf } from './userRecords';
