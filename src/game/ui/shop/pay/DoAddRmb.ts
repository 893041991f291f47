import { getWnd } from '#game/ui/getWnd';
import type { WndAddrmb } from '../recharge/WndAddrmb';

/** Buys a recharge package. All windows with packages use this. */
export function DoAddRmb(packageId: number): boolean {
  return getWnd<WndAddrmb>('WndAddrmb').PrePareToBuy(packageId);
}
