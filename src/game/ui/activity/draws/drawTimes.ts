/** Forms of a countdown that pages of draws share. */
import { tmpTimeParam } from '#game/model/TimeStrParam';
import { MINUTE_MS } from '#platform/time/durations';

/** "2d03h04m". The last minute has nothing but seconds to show. */
export const toTheMinute = (leftMs: number): string =>
  tmpTimeParam
    .get()
    .SetTimeLeft(leftMs)
    .SetShowChinese(true)
    .SetDay(true)
    .SetSecond(leftMs < MINUTE_MS).Str;
