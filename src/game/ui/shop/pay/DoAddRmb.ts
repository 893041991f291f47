import { getWnd } from '#game/ui/getWnd';
import type { WndAddrmb } from '../recharge/WndAddrmb';

/** Buys a recharge package; every window that offers one does it so. */
export function DoAddRmb(packageId: number): boolean {
  return getWnd<WndAddrmb>('WndAddrmb').PrePareToBuy(packageId);
}
