import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { WeekCardMgr } from '#game/ui/activity/weekCard/WeekCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';
import type { Offer } from './WndMapEntrance_tbl';

/** Cards that can be bought, and whether the player has them already. */
const CARDS: readonly (readonly [actID: number, func: number, isActive: () => boolean])[] = [
  [101000035, Func.monthCard, () => getWnd('WndAct_MonthCard').IsActivated(1)],
  [101000046, Func.eudemonWeekCards, () => getWnd('WndAct_EudemonWeekCard').GetAllActivated()],
  [101000063, Func.weekCard3, () => WeekCardMgr.Ins.IsActivated(3)],
  [101000064, Func.weekCard4, () => WeekCardMgr.Ins.IsActivated(4)],
];

/** The offers on the right side of the city; undefined while the player cannot recharge yet. */
export function offers(): Offer[] | undefined {
  if (!FuncPreShow(Func.recharge)) return undefined;
  const fund = getWnd('WndAct_GrowthFund').GetUnbuyActID();
  const cards = CARDS.filter(([, func, isActive]) => FuncOpen(func) && !isActive());
  return [...(fund ? [fund] : []), ...cards.map(([actID]) => actID)].map((actID) => ({ actID }));
}
