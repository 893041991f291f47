import { gGameAdp } from '#core/host/ZXGameAdp';
import { toMarkup } from '#platform/text/markup';
import type { TextRun } from '#platform/text/TextRun';
import { ZXComStrPre } from './ZXComStrPre';

/** The text with this id: the launcher's until the game has taken over, then the game's. */
export function strGet(id: number): string {
  return gGameAdp.GetLogicAdp().strGet(id);
}

/** A text with its placeholders replaced by values, for plain labels. */
export function strFormat(id: number, ...values: unknown[]): string {
  return gGameAdp.GetLogicAdp().strFormat(id, ...values);
}

/** Reads a text with markup into runs for a label's `textFlow`. An empty text gives no runs. */
export function strHtmlParse(text: string): TextRun[] {
  return ZXComStrPre.Ins.HtmlParse(text);
}

/** A marked-up text with its values, for a confirm dialog. The values are escaped, except those from `asMarkup`. */
export function strHtmlFormat(id: number, ...values: unknown[]): string {
  return strFormat(id, ...values.map(toMarkup));
}

/** A text with values for a label's `textFlow`. Values are escaped, so a player's name can be passed as it is. */
export function strHtmlFormateParse(id: number, ...values: unknown[]): TextRun[] {
  return ZXComStrPre.Ins.HtmlFormat(id, ...values);
}
