import { WndAddrmb } from './WndAddrmb';

/** Buys a recharge package; every window that offers one does it so. */
export function DoAddRmb(packageId: number): boolean {
  return WndAddrmb.Ins.PrePareToBuy(packageId);
}
