import { formatText } from '#core/base/formatText';
import { strGet } from '#core/base/strings';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { TextRun } from '#platform/text/TextRun';

/** Hit points, attack, defence, speed. */
const ATTRIBUTES = [20000003, 20000004, 20000005, 20000006];

/** The four attributes of a hero, one on each line. Those that are 0 are left out, unless `showAll`. */
export function ParseAttrStr(hp: number, atk: number, def: number, spe: number, showAll = false): TextRun[] {
  const lines = [hp, atk, def, spe].flatMap((value, i) => (value || showAll ? [{ text: strGet(ATTRIBUTES[i]) + value }] : []));
  return lines.flatMap((line, i) => (i ? [{ text: '\n' }, line] : [line]));
}

/** Puts values into the numbered places of a text. */
export function StrReplace(text: string, values: readonly unknown[] | string | number): string {
  return formatText(text, typeof values === 'object' ? values : [values]);
}

/** The weight of a eudemon's attribute, as a letter. */
export function GetWeightForString(weight: number): string {
  return ZX_GLOBAL.GET_EUDEMON_WEIGHT_NAME(weight);
}
