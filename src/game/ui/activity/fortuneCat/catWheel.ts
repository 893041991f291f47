import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

export const CAT_LOG = 16;
/** The multipliers in per cent, clockwise from the top of the wheel. */
export const CAT_PERCENTS: readonly number[] = [115, 120, 125, 130, 150, 170, 185, 200];

/** The angle to which the wheel turns: two full turns, less the way to the multiplier. Undefined if the wheel does not have that. */
export function angleOfPercent(percent: number): number | undefined {
  const slot = CAT_PERCENTS.indexOf(percent);
  return slot < 0 ? undefined : 720 - 45 * slot;
}

/** The VIP level that the page names after this many spins; 0 for no tip. */
export function vipToShow(spins: number): number {
  const { CAT_NORMAL_SHOW_VIP: steps, GetCatVipNeed } = ZX_GLOBAL;
  const step = steps.find((count) => count >= spins);
  if (step === undefined) return GetCatVipNeed(Math.max(...steps));
  if (step === spins) return GetCatVipNeed(spins);
  return GetCatVipNeed(spins) && GetCatVipNeed(step - 1);
}
