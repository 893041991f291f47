import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

let payWords: RegExp | undefined;

/** Replaces words about payment, for players for whom payment is hidden. */
export function ReplaceIOSPayText(text: string): string {
  if (!text) return text;
  payWords ??= new RegExp(ZX_GLOBAL.CZ_REPLACE_ORG, 'gm');
  return text.replace(payWords, () => ZX_GLOBAL.CZ_REPLACE);
}
