import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';
import type { WndHolyLand } from '../holyLand/WndHolyLand';
import type { WndFamilyOfferReward } from '../offerReward/WndFamilyOfferReward';

/** Leads to where points are earned: to the offers in a server's first days, and to the holy land after them. */
export function goEarnPoints(): void {
  const offers = getWnd<WndFamilyOfferReward>('WndFamilyOfferReward');
  if (offers.CheckIsOpen()) offers.Open();
  else if (FuncOpen(Func.holyLand, true)) getWnd<WndHolyLand>('WndHolyLand').Open();
}
