import { weekdayOf } from '#world/game/calendar';
import { deedDone } from '#world/game/deeds';
import type { Feature } from '#world/game/Feature';
import { advanceAct } from '../frame/server';
import { SATURDAY_HUNT, SUNDAY_HUNT } from './activities';

const HUNT_OF_WEEKDAY: Readonly<Record<number, number | undefined>> = { 6: SATURDAY_HUNT, 7: SUNDAY_HUNT };

/** The two weekend hunts each count the victories on their own day. The calendar handles all other task lists by itself. */
export const rules = (): Feature => ({
  adds: [
    deedDone.on((actor, deed, times) => {
      const hunt = HUNT_OF_WEEKDAY[weekdayOf(actor.now)];
      if (hunt && deed === 'battleWon') advanceAct(actor, hunt, times);
    }),
  ],
});
