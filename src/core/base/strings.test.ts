import { expect, it } from 'vitest';
import { LogicAdp } from '#core/host/adapters';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { asMarkup } from '#platform/text/markup';
import { formatText } from './formatText';
import { strHtmlFormat, strHtmlFormateParse, strHtmlParse } from './strings';

class OneText extends LogicAdp {
  override strFormat(_id: number, ...values: unknown[]): string {
    return formatText('<b>{0}</b>{1}', values);
  }
}

it.each(['</b><a href="event:1">Eve</a><b>', 'a < b', '&lt;3', '{1}'])('shows the name %s as it was written', (name) => {
  gGameAdp.SetLogicAdp(new OneText());
  const values = [name, asMarkup('<u>Sword</u>')];
  const shown = [
    { text: name, style: { bold: true } },
    { text: 'Sword', style: { underline: true } },
  ];
  expect(strHtmlFormateParse(1, ...values)).toEqual(shown);
  expect(strHtmlParse(strHtmlFormat(1, ...values))).toEqual(shown);
});
