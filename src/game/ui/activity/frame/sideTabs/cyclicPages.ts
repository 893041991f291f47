import { getWndAs } from '#game/ui/getWnd';
import type { WindowName } from '#game/ui/windows';
import type { ActUpdateInterface } from '../registry';

/** The side tab with the page of daily payments. Its number is that of its group, 201, plus 1. */
export const DAILY_PAY_TAB = 202;

const page = (name: WindowName) => getWndAs<ActUpdateInterface>(name);

/** The two pages of the cyclic groups. The page of totals is opened with its side tab in place of an activity. */
export const cyclicPages = () => ({ totals: page('WndAct_CyclicActivitys'), dailyPay: page('WndAct_CyclicEeveryDayPay') });
