import { strHtmlFormat, strHtmlParse } from '#core/base/strings';
import { asMarkup } from '#platform/text/markup';
import type { RecvChatMsg } from './RecvChatMsg';

const NAME_AND_WORDS = 22000363;
/** The code of a face, like "#12#". At the end of a text that was cut, it may be incomplete. */
const WHOLE_OR_HALF_FACE = /(#\d+#)|#\d*$/g;

/** A decoded line as plain text. If it has more than `limit` letters, it is cut and ends with three dots. */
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
