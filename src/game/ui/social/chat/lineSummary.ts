import { strHtmlFormat, strHtmlParse } from '#core/base/strings';
import { asMarkup } from '#platform/text/markup';
import type { RecvChatMsg } from './RecvChatMsg';

const NAME_AND_WORDS = 22000363;
/** The beginning of a face's code, where a cut has taken its end. */
const WHOLE_OR_HALF_FACE = /(#\d+#)|#\d*$/g;

/** A decoded line as plain text of at most `limit` letters, and three dots if it was longer. */
export function summaryOf({ name, traneStr }: RecvChatMsg, limit: number): string {
  const runs = strHtmlParse(strHtmlFormat(NAME_AND_WORDS, name && `${name}:`, asMarkup(traneStr)));
  const letters = [
    ...runs
      .map(({ text }) => text)
      .join('')
      .trim(),
  ];
  if (letters.length <= limit) return letters.join('');
  return `${letters
    .slice(0, limit - 1)
    .join('')
    .replace(WHOLE_OR_HALF_FACE, '$1')}...`;
}
