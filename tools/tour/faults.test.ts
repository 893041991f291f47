/*
 * Runs the rules for a window's look on lists of sights made by hand, then tests the search for
 * sights and the touch rule on display objects, which are put on a stage and given a frame first.
 * In the lists, a later sight lies above an earlier one. A row names the exact faults, so its
 * sights must not offend any other rule by accident.
 */
import { expect, it } from 'vitest';
import { Rectangle } from '#platform/display/geometry';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { type Sight, sightsOf } from '#world/game/testing/sights';
import { faultsOf, touchFaultsOf } from './faults';

type Box = readonly [x: number, y: number, width: number, height: number];

const picture = (source: string, box: Box): Sight => ({
  box: new Rectangle(...box),
  alpha: 1,
  scrolls: false,
  isCut: false,
  source,
  isMissing: false,
  text: '',
  spans: [],
});

/**
 * The empty source keeps words out of the rules that go by pictures. The box is 100 by 20 however
 * long the text is.
 */
function words(text: string, x: number, y: number): Sight {
  const face = { family: '', size: 20, bold: false, italic: false };
  const span = { text, x: 0, y: 0, width: 100, face, color: 0, stroke: 0, strokeColor: 0, underline: false };
  return { ...picture('', [x, y, 100, 20]), text, spans: [span] };
}

/**
 * `text` keeps the whole wording while the spans hold what is shown, 20 units apart. A break is
 * found by comparing the two: "Pathfinde" and "r" have different `y`, and joined they occur in
 * `text`.
 */
function lines(text: string, ...parts: string[]): Sight {
  const sight = words(text, 0, 0);
  return { ...sight, spans: parts.map((part, n) => ({ ...sight.spans[0], text: part, y: 20 * n })) };
}

const frame = picture('ui_window_png', [60, 300, 600, 600]);
const paper = picture('ui_panel_png', [90, 360, 540, 200]);
/**
 * The paper is only 200 high, so it can't reach the 240 that bare paper needs.
 */
const sound = [frame, paper, words('Hello', 120, 400)];
/**
 * The frame reaches from 60 to 660. A button at 260 is inside, while one at 20 sticks out by 40,
 * more than the tolerance of 4; its words begin at 70 and cause no second fault.
 */
const button = (x: number) => [picture('ui_btn_gold_png', [x, 780, 200, 80]), words('OK', x + 50, 810)];

/**
 * Sizes are chosen to pass the limits clearly. On the page of 500, the line ends at 420 and leaves
 * 440 bare, above 0.6 * 500 = 300. "World" shares 90 * 16 = 1440 with "Hello", above 0.3 * 2000 =
 * 600.
 */
const cases: [what: string, sights: Sight[], faults: string[]][] = [
  ['a sound window', [...sound, ...button(260)], []],
  ['the edge of a button in a list', [...sound, { ...button(260)[0], scrolls: true, isCut: true }], []],
  ['nothing', [], ['looks empty']],
  ['furniture alone', [frame, paper, picture('ui_close_png', [600, 300, 60, 60])], ['empty frame', 'empty paper']],
  ['a tag without words over a button', [...sound, ...button(260), picture('ui_tag_png', [280, 740, 160, 36])], ['empty label']],
  ['a plate without a title', [...sound, picture('ui_title_png', [170, 270, 380, 84])], ['empty title']],
  ['one line on a whole page', [picture('ui_panel_png', [90, 360, 540, 500]), words('Hello', 120, 400)], ['mostly bare paper']],
  ['a text that nobody has written', [words('ERROR 17', 0, 0)], ['missing text: "ERROR 17"']],
  ['a value that was not there', [words('Lv.NaN', 0, 0)], ['missing text: "Lv.NaN"']],
  ['a picture that does not come', [{ ...picture('lost_png', [0, 0, 0, 0]), isMissing: true }], ['missing picture: lost_png']],
  ['the sign for an unknown item', [picture('item_0_png', [0, 0, 90, 90])], ['shows an unknown item']],
  ['a foreign character', [words('a：b', 0, 0)], ['no glyph for ：']],
  ['a button beside its frame', [...sound, ...button(20)], ['sticks out of its frame: ui_btn_gold_png']],
  ['words beyond the screen', [words('Far', 680, 0)], ['outside the screen: "Far"']],
  [
    'a word that is too long for its line',
    [lines('Trail of the Pathfinder', 'Trail of the ', 'Pathfinde', 'r')],
    ['breaks the word Pathfinde-r'],
  ],
  ['a name of which nothing is left', [lines('Leader: Maximiliana', 'Leader…')], ['too narrow for its words: "Leader…"']],
  ['a name that is cut at its end', [lines('Leader: Maximiliana', 'Leader: Maxi…')], []],
  ['a button on words', [...sound, words('Title', 200, 800), ...button(260)], ['a button covers "Title"']],
  ['words on words', [...sound, words('World', 130, 404)], ['"World" is written over "Hello"']],
];

it.each(cases)('judges %s', (_what, sights, faults) => {
  // Characters up to "~" are never asked for, so accepting "…" alone is enough for the cut names.
  expect(faultsOf({ sights, screen: new Rectangle(0, 0, 720, 1280), hasGlyph: (character) => character === '…' })).toEqual(faults);
});

it('sees neither what is hidden nor what has been scrolled away', () => {
  // The list shows 50 units from 100 down: the label at 10 appears at 110, and the one at 60 is
  // past the end.
  const list = Object.assign(new Group(), { y: 100, width: 200, height: 50, scrollEnabled: true });
  for (const [text, y, visible] of [
    ['seen', 10, true],
    ['hidden', 10, false],
    ['below', 60, true],
  ] as const)
    list.addChild(Object.assign(new Label(), { text, y, visible }));
  new Stage().addChild(list);
  testHost.frame();
  expect(sightsOf(list).map(({ text, box, scrolls }) => [text, box.y, scrolls])).toEqual([['seen', 110, true]]);
});

// At 10 the picture's middle is 50, within the group's width of 100. At -80 it is -40, left of the
// group.
it.each([
  [10, 0],
  [-80, 1],
])('judges a tappable group whose picture stands at %i', (x, faults) => {
  // The group needs a parent to be searched from, because `touchFaultsOf` skips the view itself.
  const view = new Stage().addChild(new Group());
  const group = view.addChild(Object.assign(new Group(), { x: 200, width: 100, height: 100, touchEnabled: true }));
  group.addChild(Object.assign(new Rect(), { x, width: 80, height: 80, touchEnabled: false }));
  // Without a listener for taps the group would not be judged at all.
  group.addEventListener(TouchEvents.TAP, () => {});
  testHost.frame();
  expect(touchFaultsOf(view)).toHaveLength(faults);
});
