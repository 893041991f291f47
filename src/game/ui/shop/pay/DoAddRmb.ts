import { getWnd } from '#game/ui/getWnd';

/** Buys a recharge package. All windows with packages use this. */
export function DoAddRmb(packageId: number): boolean {
  return getWnd('WndAddrmb').PrePareToBuy(packageId);
}
