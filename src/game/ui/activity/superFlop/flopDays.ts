import { s_config } from '#game/data/tables/s_config';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';

/** The day of the week, from 1 for Monday to 7 for Sunday. */
export const today = (): number => TimeSeviceGet.Ins.clock.weekday;

export const firstFlopDay = (): number => s_config.Ins.QueryVal('SUPER_FLOP_LOTTER_OPEN_BEGIN_DAY');

export const hasFlopBegun = (): boolean => today() >= firstFlopDay();

export const canChooseToday = (): boolean => hasFlopBegun() && today() <= s_config.Ins.QueryVal('SUPER_FLOP_LOTTER_OPEN_END_DAY');
