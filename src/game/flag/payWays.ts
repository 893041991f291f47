import { IsPayClosed } from '#core/host/ZXGameAdp';
import { onReset } from '#platform/reset';

/** Functions for paying players only. They are hidden while nobody can pay. */
let payWays: readonly number[] = [];
onReset(() => SetNotShowPayWays([]));

export function SetNotShowPayWays(functions: readonly number[]): void {
  payWays = functions;
}

/** 0 for a function that is hidden while nobody can pay; undefined for all others. */
export function GetNotShowPayWay(func: number): 0 | undefined {
  return payWays.includes(func) ? 0 : undefined;
}

export function isHiddenWithPay(func: number): boolean {
  return IsPayClosed() && GetNotShowPayWay(func) === 0;
}
