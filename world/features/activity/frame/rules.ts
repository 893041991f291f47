/*
 * Extends the calendar's feature with handlers for logins, long-time players and log requests. The
 * calendar's answers are listed again, because the later `answers` replaces the one from the
 * spread.
 */
import { CreateEMoneyBoxLog } from '#wire/MsgVD';
import { answer, type Feature } from '#world/game/Feature';
import { declineAdverts } from './adverts';
import { calendarOf } from './calendar/feature';
import { allActivities } from './calendar/found';
import { sendLog } from './publicLogs';
import { tellUserRecords } from './userRecords';

/** The calendar of all activities, the user records, and the public logs. */
export function rules(): Feature {
  const calendar = calendarOf(allActivities);
  return {
    ...calendar,
    atLogin: tellUserRecords,
    longTimePlayer: declineAdverts,
    answers: [...calendar.answers, answer(CreateEMoneyBoxLog, sendLog)],
  };
}
