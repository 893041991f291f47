/*
 * Runs the checks of skins on tiny layouts, each written for one kind of fault, and compares the
 * complete list of messages. The layouts pass through `plain` first, as they use the short `t:`
 * elements that the checks themselves do not look for. The first group and the last test go
 * through `checkSkins`, while the groups on look and words call their own check directly.
 */
import { expect, test } from 'vitest';
import { each, optional } from '#core/ui/parts';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { plain } from '../skins/plain';
import { readControlSkins } from '../skins/skins';
import { lookFaults } from './look';
import { checkSkins } from './skins';
import { wordFaultsOfSkin } from './words';

const controls = readControlSkins();
/**
 * `star` asks for both `star1` and `star2`. `hint` may be missing, but if it is there it must be a
 * `Label`; an image of that name is reported as a lacking part.
 */
const parts = { title: Label, star: each(Image, 1, 2), hint: optional(Label) };
/**
 * Has every required part, and `star_png` is the one file that the test knows. Most cases change a
 * single thing in it, so that exactly one message follows. It must also keep the rules of look and
 * words, because `checkSkins` reports those too.
 */
const WHOLE = '<s:Label id="title"/><s:Image id="star1" source="star_png"/><s:Image id="star2"/>';

test.each([
  ['nothing', WHOLE, []],
  ['a numbered part', WHOLE.replace('star2', 'star3'), ['skin ASkin lacks the part star2 of WndA']],
  ['a part of the right class', `${WHOLE}<s:Image id="hint"/>`, ['skin ASkin lacks the part hint of WndA']],
  ['a picture', WHOLE.replace('star_png', 'moon_png'), ['skin ASkin: there is no file moon_png']],
  ['another skin', `${WHOLE}<s:Button skinName="BSkin"/>`, ['skin ASkin: there is no skin BSkin']],
])('a skin that lacks %s', (_what, elements, problems) => {
  const skins = { ASkin: plain('ASkin', `<s:Skin>${elements}</s:Skin>`) };
  expect([...checkSkins(skins, [{ name: 'WndA', skin: 'ASkin', parts, isWindow: true }], new Set(['star_png']))]).toEqual(problems);
});

test.each([
  ['letters that are too small', '<s:Label size="18"/>', ['letters of size 18 are too small; the least is 20']],
  ['a reward on a blue button', '<t:Button label="Claim"/>', ['the button "Claim" is blue; what a player comes for is gold']],
  ['a fight on a red one', '<t:Button dye="red" label="To battle"/>', ['the button "To battle" is red, but destroys nothing']],
  ['buttons in their colours', '<t:Button dye="gold" label="Claim all"/><t:Button dye="red" label="Delete"/><t:Button label="Later"/>', []],
])('the look of %s', (_what, elements, faults) => {
  // The colour of a button is read from the skin that its `skinName` refers to, so the skins of
  // the controls must be present. Without them `lookFaults` would skip the buttons and find
  // nothing.
  const skins = { ...controls, ASkin: plain('ASkin', `<s:Skin>${elements}</s:Skin>`) };
  expect([...lookFaults('ASkin', skins)]).toEqual(faults);
});

// Some words are wrong only in company: "Back" is reported beside "Next" but passes alone, and
// "Take off" passes where "Take all" does not.
test.each([
  [
    'another word for a reward, and for health',
    '<t:Button label="Take all"/><s:Label text="HP +5%"/>',
    ['say "Claim" for "Take all"', 'say "Health" for "HP"'],
  ],
  ['a level', '<s:Label text="LV5"/>', ['say "Lv.5" for "LV"']],
  ['the previous page', '<t:Button label="Back"/><t:Button label="Next"/>', ['say "Previous" for "Back" beside "Next"']],
  ['a title', '<t:Title text="Choose a prize"/>', ['write "prize" with a capital in the title "Choose a prize"']],
  ['the right words', '<t:Button label="Take off"/><t:Button label="Back"/><s:Label text="Lv.5"/>', []],
])('the words for %s', (_what, elements, faults) => {
  expect([...wordFaultsOfSkin(plain('ASkin', `<s:Skin>${elements}</s:Skin>`))]).toEqual(faults);
});

// With no skins at all, the check of the views still runs, and tells a skin that does not exist
// from one that cannot be read.
test('a window without a skin', () => {
  expect([...checkSkins({}, [{ name: 'WndA', skin: 'ASkin', parts, isWindow: true }], new Set())]).toEqual([
    'WndA has no skin ASkin; `npm run skin WndA` drafts one',
  ]);
});
