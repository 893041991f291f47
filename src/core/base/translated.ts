import { page } from '#core/host/page';
import { onReset } from '#platform/reset';
import { type Fields, fields, text } from '#platform/resource/checked';
import { formatText } from './formatText';

let texts: Fields = {};
let pictures: Fields = {};

onReset(() => useTranslations({}));

/** Takes the tables of a translation file, which are keyed by the original texts and pictures. */
export function useTranslations({ ZXTTexts, ZXTImages }: Fields): void {
  texts = fields(ZXTTexts);
  pictures = fields(ZXTImages);
}

/**
 * Words of a skin or of the code in the language of this build, with values at their places. Whatever players read in code goes through this
 * as a whole pattern, because other languages order it differently. A pattern without a translation stays as it is.
 *
 * ```ts
 * translated('{0}：', 'Ada'); // "Ada: "
 * ```
 */
export function translated(original: string, ...values: unknown[]): string {
  // Until the file is loaded, there are only the few words that the page brings.
  const words = text(texts[original] ?? page.ZXGGameCfg.words?.[original], original);
  return values.length ? formatText(words, values) : words;
}

/** The translated picture for a picture's key. */
export const translatedImage = (original: string): string => text(pictures[original], original);
