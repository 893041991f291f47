import { TenBit2 } from '#game/data/text/numberTexts';

/** The day after a date of the form YYMMDD. In the result, January is month 1. */
export function dayAfter(yymmdd: number): [year: number, month: number, day: number] {
  const next = new Date(2000 + TenBit2(yymmdd, 10_000), TenBit2(yymmdd, 100) - 1, TenBit2(yymmdd, 1) + 1);
  return [next.getFullYear(), next.getMonth() + 1, next.getDate()];
}
