/** Short messages that rise above everything and fade: red ones for errors, green ones for success. */

import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { strFormat, strGet } from './strings';

/** The number of tips so far. It shows whether somebody has already told the player what went wrong. */
export let tipsTold = 0;

/** Call this when a window tells it in place of a tip. */
export function countAsTip(): void {
  tipsTold++;
}

export function errorTip_str(text: string): void {
  countAsTip();
  UIFlyWndMgr.Ins.openErrorTipWindow(text);
}

export function errorTip_strGet(id: number): void {
  errorTip_str(strGet(id));
}

export function errorTip_strFormat(id: number, ...values: unknown[]): void {
  errorTip_str(strFormat(id, ...values));
}

export function successTip_str(text: string): void {
  countAsTip();
  UIFlyWndMgr.Ins.openSuccessTipWindow(text);
}

export function successTip_strGet(id: number): void {
  successTip_str(strGet(id));
}

export function successTip_strFormat(id: number, ...values: unknown[]): void {
  successTip_str(strFormat(id, ...values));
}
