import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';

/** Opens the function in which points are earned: the offers in a server's first days, and the holy land after them. */
export function goEarnPoints(): void {
  const offers = getWnd('WndFamilyOfferReward');
  if (offers.CheckIsOpen()) offers.Open();
  else if (FuncOpen(Func.holyLand, true)) getWnd('WndHolyLand').Open();
}
