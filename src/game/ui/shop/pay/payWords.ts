import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

let payWords: RegExp | undefined;

/** Where payment is hidden, texts don't speak of it either. */
export function ReplaceIOSPayText(text: string): string {
  if (!text) return text;
  payWords ??= new RegExp(ZX_GLOBAL.CZ_REPLACE_ORG, 'gm');
  return text.replace(payWords, () => ZX_GLOBAL.CZ_REPLACE);
}
