import { strFormat, strGet } from '#core/base/strings';
import { s_config } from '#game/data/tables/s_config';
import { thisWeekAt } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_MS } from '#platform/time/durations';
import type { CountdownSpec } from '../frame/page/Countdown';

const OPENS_IN = 420000521;
const ENDS_IN = 420000522;
const OVER = 30000073;

/** Milliseconds until the boss comes this week; 0 or less once he has. */
const msToOpening = (): number => thisWeekAt(s_config.Ins.QueryVal('SUPER_FLOP_LOTTER_OPEN_BEGIN_DAY')) - TimeSeviceGet.Ins.now;

const msToWeeksEnd = (): number => TimeSeviceGet.Ins.GetCurToNextWeekTm();

/** Fights end an hour before the week. */
const msToLastFight = (): number => msToWeeksEnd() - HOUR_MS;

export const isBossThere = (): boolean => msToOpening() <= 0 && msToLastFight() > 0;

/** Counts to the boss's coming, and then to the end of the fights or of the claims. */
export const weekendCountdown = (end: 'fights' | 'claims'): CountdownSpec => ({
  to: () => (msToOpening() > 0 ? msToOpening() : end === 'fights' ? msToLastFight() : msToWeeksEnd()),
  form: (left) =>
    msToOpening() > 0 ? strFormat(OPENS_IN, getTimeLeft2Str(left, true)) : strFormat(ENDS_IN, getTimeLeft2Str(left, true, true)),
});

export const fightsOverText = (): string => strFormat(ENDS_IN, strGet(OVER));
