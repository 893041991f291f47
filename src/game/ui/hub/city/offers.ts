import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { Func } from '#wire/Func';
import { WeekCardMgr } from '../../activity/WeekCardMgr';
import { WndAct_EudemonWeekCard } from '../../activity/WndAct_EudemonWeekCard';
import { WndAct_GrowthFund } from '../../activity/WndAct_GrowthFund';
import { WndAct_MonthCard } from '../../activity/WndAct_MonthCard';
import type { Offer } from './WndMapEntrance_tbl';

/** Cards that can be bought, and whether the player has them already. */
const CARDS: readonly (readonly [actID: number, func: number, isActive: () => boolean])[] = [
  [101000035, Func.monthCard, () => WndAct_MonthCard.Ins.IsActivated(1)],
  [101000046, Func.eudemonWeekCards, () => WndAct_EudemonWeekCard.Ins.GetAllActivated()],
  [101000063, Func.weekCard3, () => WeekCardMgr.Ins.IsActivated(3)],
  [101000064, Func.weekCard4, () => WeekCardMgr.Ins.IsActivated(4)],
];

/** What the right side of the city offers; nothing at all where nobody may pay yet. */
export function offers(): Offer[] | undefined {
  if (!FuncPreShow(Func.recharge)) return undefined;
  const fund = WndAct_GrowthFund.Ins.GetUnbuyActID();
  const cards = CARDS.filter(([, func, isActive]) => FuncOpen(func) && !isActive());
  return [...(fund ? [fund] : []), ...cards.map(([actID]) => actID)].map((actID) => ({ actID }));
}
