import { later } from '#core/host/later';
import { ZX_GLOBAL } from '../../data/ZX_GLOBAL';

let payWords: RegExp | undefined;

/** Where payment is hidden, texts don't speak of it either. */
export function ReplaceIOSPayText(text: string): string {
  if (!text) return text;
  payWords ??= new RegExp(ZX_GLOBAL.CZ_REPLACE_ORG, 'gm');
  return text.replace(payWords, () => ZX_GLOBAL.CZ_REPLACE);
}

/** Opens paying on iOS once the player has come far enough. */
export function UpdateIosPay(): void {
  later('iosPay.UpdateIosPay');
}
