import { getWnd } from '#game/ui/getWnd';
import type { WindowName } from '#game/ui/windows';
import type { ActUpdateInterface } from '../registry';

/** The side tab, that is group 201 and 1, which has the page of daily payments. */
export const DAILY_PAY_TAB = 202;

const page = (name: WindowName) => getWnd<ActUpdateInterface>(name);

/** The two pages of the cyclic groups. The page of totals is opened with its side tab in place of an activity. */
export const cyclicPages = () => ({ totals: page('WndAct_CyclicActivitys'), dailyPay: page('WndAct_CyclicEeveryDayPay') });
