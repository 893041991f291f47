import { gGameAdp } from '#core/host/ZXGameAdp';
import { MarkupError, parseMarkup, toMarkup } from '#platform/text/markup';
import type { TextRun } from '#platform/text/TextRun';
import { formatText } from './formatText';

/** The rows of a text table: pairs of id and text. */
export interface StringRows {
  guistr?: readonly (readonly [id: number, text: string])[];
}

/** A table of texts by id. `{0}`, `{1}`… in a text are places for values. */
export class ComStrBase {
  readonly dicData = new Map<number, string>();

  /** Adds rows; a later one replaces an earlier one with the same id. */
  Init(_table: string, data: StringRows | null | undefined): boolean {
    if (!data) return false;
    for (const [id, text] of data.guistr ?? []) this.dicData.set(Number(id), text);
    return true;
  }

  /** A missing text shows as its id, so that it is seen and can be named. */
  Get(id: number): string {
    return this.dicData.get(id) ?? `ERROR ${id}`;
  }

  /** A text with values for plain labels; the values are not escaped. */
  Format(id: number, ...values: unknown[]): string {
    return formatText(this.Get(id), values);
  }

  /** A text as marked-up runs, from whichever table is in force. */
  HtmlGet(id: number): TextRun[] {
    return this.HtmlParse(gGameAdp.GetLogicAdp().strGet(id));
  }

  /** The values are escaped, except those from `asMarkup`. */
  HtmlFormat(id: number, ...values: unknown[]): TextRun[] {
    return this.HtmlParse(gGameAdp.GetLogicAdp().strFormat(id, ...values.map(toMarkup)));
  }

  /** Reads a text with markup. If the markup is wrong, the text is shown unchanged. */
  HtmlParse(text: string): TextRun[] {
    try {
      return parseMarkup(text);
    } catch (error) {
      if (error instanceof MarkupError) return [{ text }];
      throw error;
    }
  }
}
