/*
 * Checks both rich texts by setting a text and comparing the pieces that become children. Setting
 * a text builds them at once, so a test sets width limit, spacing or word first. Positions follow
 * from size 20: a letter is 10 pixels wide, and a picture, scaled by 0.039 * 20 = 0.78, is 39 by
 * 40.56.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '#platform/display/Stage';
import { BitmapData, Texture } from '#platform/display/Texture';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { useAssetAdapter } from '#platform/ui/assets';
import type { RichTextBase } from './RichTextBase';
import { ZXBitmap } from './ZXBitmap';
import { ZXRichText } from './ZXRichText';
import { ZXRichTextPic } from './ZXRichTextPic';
import { ZXTextField } from './ZXTextField';

/** The text or picture key of each piece, and its position. */
const piecesOf = (rich: RichTextBase) =>
  rich.children.map((piece) => [piece instanceof ZXTextField ? piece.text : piece.name, Math.round(piece.x), Math.round(piece.y)]);
const namesOf = (rich: RichTextBase) => piecesOf(rich).map(([name]) => name);

describe('a rich text', () => {
  it('places faces between words, and stands everything on the bottom of the line', () => {
    const rich = new ZXRichText();
    rich.text = 'ab#12#cd';
    const [ab, face, cd] = rich.children;
    // The face's centre is at 20 for "ab", 2 for half the gap and 19 for half the picture. Texts
    // start at 40.56 - 20, rounded to 21.
    expect(piecesOf(rich)).toEqual([
      ['ab', 0, 21],
      ['emoji_12_png', 41, 30],
      ['cd', 63, 21],
    ]);
    expect([face.width * face.scaleX, face.height * face.scaleY]).toEqual([39, 40.56]);
    expect([ab.x + 20 + 2 + 19, cd.x + cd.width]).toEqual([face.x, rich.width]);
    expect(rich.height).toBeCloseTo(40.56);
  });

  // A number outside both ranges becomes the first face. 007 counts as 7 but keeps its digits in
  // the key, and a "#" that encloses no digits stays text.
  it.each<[string, (string | number)[]]>([
    ['#10005#', ['item_5_png']],
    ['#1500#', ['emoji_1_png']],
    ['#007#', ['emoji_007_png']],
    ['a#b # c#1', ['a#b # c#1']],
    ['<b>x</b>&lt;y', ['x', '<y']],
    ['a<br/>b', ['a', 'b']],
  ])('reads %s', (text, names) => {
    const rich = new ZXRichText();
    rich.text = text;
    expect(namesOf(rich)).toEqual(names);
  });

  it('leaves no gap from the third picture in a row on', () => {
    const rich = new ZXRichText();
    rich.text = '#1#2#3#';
    // The gap is dropped only if at least two pieces come before, so the pen moves from 0 to 43
    // and 86.
    expect(rich.children.map((piece) => piece.x)).toEqual([21, 64, 105]);
  });

  it('keeps its lines apart, whether they end for lack of room or at a break', () => {
    const rich = Object.assign(new ZXRichText(), { maxWidth: 65, lineSpacing: 5 });
    rich.text = 'abcdefgh\nx#1#';
    // A seventh letter would need 70 of 65 pixels. Lines are 40.56 + 5 apart, which puts "x" at 2
    // * 45.56 + 20.56 = 111.68.
    expect(piecesOf(rich)).toEqual([
      ['abcdef', 0, 21],
      ['gh', 0, 66],
      ['x', 0, 112],
      ['emoji_1_png', 31, 121],
    ]);
    expect(rich.height).toBeCloseTo(3 * 40.56 + 10);
  });

  it('shows nothing and says so when its markup is broken, and is empty again for an empty text', () => {
    const lines: string[] = [];
    setLogSink((_level, text) => lines.push(text));
    const rich = new ZXRichText();
    rich.text = 'fine';
    rich.text = 'a < b';
    // The height is 0 only because UpdateHeight finds no pieces; the base class counts one line
    // for any content that is not empty.
    expect([lines, rich.numChildren, rich.width, rich.height]).toEqual([['ZXRichText parse Text crash'], 0, 0, 0]);
    rich.text = 'fine';
    rich.text = '';
    expect([rich.numChildren, rich.width, rich.height]).toEqual([0, 0, 0]);
  });

  it('builds anew when its look changes, and hands links on', () => {
    const stage = new Stage();
    const rich = stage.addChild(new ZXRichText());
    rich.text = 'see <a href="event:7">this</a>';
    // A size of 0 becomes 20. Writing a size only marks the content as outdated, so the width is
    // right after the next frame.
    rich.size = 0;
    rich.size = 40;
    testHost.frame();
    expect(rich.width).toBe(160);
    const links: unknown[] = [];
    rich.addEventListener(Events.LINK, (e) => links.push(e.data));
    stage.touch.begin(100, 10);
    stage.touch.end(100, 10);
    expect(links).toEqual(['7']);
  });

  it('takes a picture only under the key that it waits for', () => {
    const picture = new Texture(new BitmapData({ width: 50, height: 52, source: undefined }));
    // Answering at once works because a picture gets its name before it asks for its texture.
    useAssetAdapter({ getAsset: (key, done, owner) => done.call(owner, picture, key === 'emoji_2_png' ? 'emoji_3_png' : key) });
    const rich = new ZXRichText();
    rich.text = '#1#2#';
    expect(rich.children.map((piece) => piece instanceof ZXBitmap && piece.texture)).toEqual([picture, undefined]);
  });
});

describe('a text with pictures over a word', () => {
  it('puts one over each occurrence', () => {
    const rich = Object.assign(new ZXRichTextPic(), { emWord: 'ab' });
    rich.text = '#star_png#xxabyyab';
    expect(piecesOf(rich)).toEqual([
      ['star_png', 40 - 19, 10],
      ['star_png', 80 - 19, 10],
      ['xxabyyab', 0, 0],
    ]);
    expect([rich.width, rich.height]).toEqual([80, 20]);
  });

  it('needs no word, and ends lines', () => {
    const rich = new ZXRichTextPic();
    rich.text = '#star_png#one\ntwo';
    // Without a word there are no anchors, yet the key is still cut off the text.
    expect(piecesOf(rich)).toEqual([
      ['one', 0, 0],
      ['two', 0, 20],
    ]);
    // With no text segment at all, the single anchor 0 is used, so the picture appears even
    // without a word.
    rich.text = '#star_png#';
    expect(namesOf(rich)).toEqual(['star_png']);
  });
});
