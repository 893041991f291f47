import { describe, expect, it } from 'vitest';
import { contrast, LEAST_CONTRAST } from './contrast';
import { layoutText, type TextSettings } from './layoutText';
import { escapeMarkup, MarkupError, parseMarkup } from './markup';
import { setLineSplitPattern, splitWords } from './splitWords';
import type { TextRun, TextStyle } from './TextRun';

describe('markup', () => {
  it.each<[string, TextRun[]]>([
    ['', []],
    ['plain & simple', [{ text: 'plain & simple' }]],
    [
      '<font color=0x00E4FF strokeColor=0x0058DB>Ann: </font>hi',
      [{ text: 'Ann: ', style: { textColor: 0x00e4ff, strokeColor: 0x0058db } }, { text: 'hi' }],
    ],
    [`<FONT Color="#ff" size='24' stroke=2>a</font>`, [{ text: 'a', style: { textColor: 255, size: 24, stroke: 2 } }]],
    [
      '<b>x<font color=10>y<i>z</i></font></b>',
      [
        { text: 'x', style: { bold: true } },
        { text: 'y', style: { bold: true, textColor: 10 } },
        { text: 'z', style: { bold: true, textColor: 10, italic: true } },
      ],
    ],
    ['<u><a href="event:101-3">Frost</a></u>', [{ text: 'Frost', style: { underline: true, link: '101-3' } }]],
    ['<a href="https://elsewhere.example">x</a>', [{ text: 'x', style: {} }]],
    ['1 &lt; 2 &#65;&#x42; &nosuch;<br/>end', [{ text: '1 < 2 AB &nosuch;' }, { text: '\n' }, { text: 'end' }]],
    ['<font color=red>x</font>', [{ text: 'x', style: {} }]],
  ])('reads %s', (text, runs) => expect(parseMarkup(text)).toEqual(runs));

  it.each(['a < b', '<b>x', 'x</b>', '<b><i>x</b></i>', '<script>x</script>', '<constructor>x</constructor>', '<font color="1>x</font>'])(
    'refuses %s',
    (text) => expect(() => parseMarkup(text)).toThrow(MarkupError),
  );

  it('shows escaped text as it was written', () => {
    const name = `<font color=0>&lt;"O'Neil"</font>`;
    expect(parseMarkup(`<b>${escapeMarkup(name)}</b>`)).toEqual([{ text: name, style: { bold: true } }]);
  });
});

describe('lines', () => {
  const settings: TextSettings = { style: { size: 20 }, maxWidth: 100, wordWrap: false, lineSpacing: 0, align: 'left' };
  const linesOf = (text: string | TextRun[], other: Partial<TextSettings> = {}) => {
    const { spans } = layoutText(typeof text === 'string' ? [{ text }] : text, { ...settings, ...other });
    const lines = new Map<number, string>();
    for (const span of spans) lines.set(span.y, (lines.get(span.y) ?? '') + span.text);
    return [...lines.values()];
  };

  it.each<[string, string[], Partial<TextSettings>]>([
    ['exactly10c', ['exactly10c'], {}],
    ['eleven chars', ['eleven cha', 'rs'], {}],
    ['eleven chars', ['eleven', 'chars'], { wordWrap: true }],
    ['averyveryverylongword is', ['averyveryv', 'erylongwor', 'd is'], { wordWrap: true }],
    ['英雄，出发去冒险吧。', ['英雄，出发', '去冒险吧。'], {}],
    ['英雄们出发，去冒险', ['英雄们出', '发，去冒险'], { wordWrap: true }],
    ['a\r\nb\nc', ['a', 'b', 'c'], {}],
    ['a 😀', ['a', '😀'], { maxWidth: 1 }],
  ])('breaks %s', (text, lines, other) => expect(linesOf(text, other)).toEqual(lines));

  it('breaks a long text as it breaks a short one, and at the place that a pattern names', () => {
    expect(linesOf('0123456789'.repeat(12))).toEqual(Array(12).fill('0123456789'));
    expect(splitWords('Lv.3 英雄！ ok').join('|')).toBe('Lv.3 |英|雄！ |ok');
    setLineSplitPattern(/(?=-)/);
    expect(linesOf('abcdef-ghijkl', { wordWrap: true })).toEqual(['abcdef', '-ghijkl']);
  });

  it('places runs of different sizes on one baseline, and says where links are', () => {
    const layout = layoutText(
      [{ text: 'aa' }, { text: 'bb', style: { size: 40, link: 'x', strokeColor: -1, stroke: 2 } }, { text: '\nc' }],
      {
        ...settings,
        align: 'right',
        lineSpacing: 6,
      },
    );
    const [a, b, c] = layout.spans;
    expect([a.y, b.y, b.x, c.x, c.y]).toEqual([34, 34, 20, 50, 63]);
    expect(b.stroke).toBe(0);
    expect([layout.width, layout.height]).toEqual([60, 66]);
    expect(layout.links).toEqual([{ target: 'x', x: 20, y: 0, width: 40, height: 46 }]);
  });
});

it('lightens letters that a dark ground would swallow, darkens those that paper would, and changes no others', () => {
  const [NAVY, PAPER, MAGENTA, GREEN, INK] = [0x22306a, 0xf6e7c8, 0xfe25ec, 0x4efe00, 0x4a2d18];
  const drawn = (textColor: number, groundColor: number, outline: TextStyle = {}) =>
    layoutText([{ text: 'Gold' }], {
      style: { size: 20, textColor, groundColor, ...outline },
      maxWidth: 100,
      wordWrap: false,
      lineSpacing: 0,
      align: 'left',
    }).spans[0].color;
  expect(contrast(drawn(MAGENTA, NAVY), NAVY)).toBeGreaterThan(5);
  for (const colour of [MAGENTA, GREEN]) expect(contrast(drawn(colour, PAPER), PAPER)).toBeGreaterThanOrEqual(LEAST_CONTRAST);
  expect([drawn(GREEN, NAVY), drawn(INK, PAPER), drawn(MAGENTA, -1), drawn(0xffffff, PAPER)]).toEqual([GREEN, INK, MAGENTA, INK]);
  expect(drawn(GREEN, PAPER, { stroke: 2, strokeColor: NAVY }), 'an outline lies nearer than the ground').toBe(GREEN);
  const gold = drawn(0xf6ff00, PAPER);
  expect(gold >> 16, 'gold has more red than green, or it looks like another quality').toBeGreaterThan((gold >> 8) & 0xff);
});
