import { describe, expect, it } from 'vitest';
import { GlyphDrawing } from '../display/GlyphDrawing';
import { Stage } from '../display/Stage';
import { TextDrawing } from '../display/TextDrawing';
import { BitmapData, Texture } from '../display/Texture';
import { Events } from '../events/GameEvent';
import { testHost } from '../host/testing/TestHost';
import { BitmapFont } from '../resource/BitmapFont';
import { type AssetAdapter, useAssetAdapter } from './assets';
import { BitmapLabel } from './BitmapLabel';
import { Component } from './Component';
import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { UIComponent } from './UIComponent';

const picture = (width = 10, height = 20) => new Texture(new BitmapData({ width, height, source: undefined }));

const drawingOf = (label: Label): TextDrawing => {
  if (label.drawing instanceof TextDrawing) return label.drawing;
  throw new Error('no text is drawn');
};

/** Loads nothing by itself. The test answers the requests, in any order. */
class LateAssets implements AssetAdapter {
  readonly asked: { key: string; answer: (resource: unknown) => void }[] = [];
  getAsset(key: string, callback: (resource: unknown, key: string) => void, owner?: unknown): void {
    this.asked.push({ key, answer: (resource) => callback.call(owner, resource, `${key}_replaced`) });
  }
}

describe('a label', () => {
  it('knows its size as soon as it has its text', () => {
    const label = new Label();
    label.text = 'four';
    expect([label.width, label.height]).toEqual([40, 20]);
    const stage = new Stage();
    stage.addChild(label);
    testHost.frame();
    label.text = 'four more';
    label.size = 10;
    expect([label.width, label.textWidth, label.height]).toEqual([45, 45, 10]);
    label.maxWidth = 25;
    expect([label.width, label.height]).toEqual([20, 20]);
    testHost.frame();
    expect([label.width, label.height]).toEqual([20, 20]);
  });

  it('breaks its lines in the room that its parent has, and takes the height that this needs', () => {
    const stage = new Stage();
    const box = stage.addChild(new Group());
    const label = box.addChild(Object.assign(new Label(), { left: 10, right: 10, text: 'tiny' }));
    testHost.frame();
    expect([box.width, box.height]).toEqual([60, 20]);
    label.text = 'a longer text';
    testHost.frame();
    expect([box.width, box.height]).toEqual([150, 20]);
    box.width = 100;
    testHost.frame();
    expect([label.width, box.height]).toEqual([80, 40]);
    box.width = 300;
    testHost.frame();
    expect([label.width, box.height]).toEqual([280, 20]);
  });

  it.each([
    ['fits', 'one two', ['one', 'two'], 20],
    ['has a word that is a little too long', 'one hector', ['one', 'hector'], 16],
    ['has a name that is much too long', 'S1 Maximiliana', ['S1', 'Maxi…'], 16],
    ['has too many paragraphs', 'one\ntwo\nsix', ['one', 'two…'], 16],
    ['ends with a line break', 'one\ntwo\n', ['one', 'two'], 20],
  ])('shows two lines and no more of a text that %s', (_, text, lines, size) => {
    const label = Object.assign(new Label(), { text, width: 50, wordWrap: true, maxLines: 2 });
    new Stage().addChild(label);
    testHost.frame();
    const { spans } = drawingOf(label);
    expect(spans.map((span) => span.text)).toEqual(lines);
    // Smaller letters stand on the same line as what is beside them.
    expect([spans.map((span) => span.face.size), spans[0].y, label.height]).toEqual([[size, size], 17, 40]);
  });

  it('shares one drawing for one text, wherever it stands', () => {
    const stage = new Stage();
    const [a, b] = [100, 300].map((width) =>
      stage.addChild(Object.assign(new Label(), { text: 'same', width, height: 60, textAlign: 'center', verticalAlign: 'middle' })),
    );
    testHost.frame();
    expect(drawingOf(a).key).toBe(drawingOf(b).key);
    expect([a, b].map((l) => [drawingOf(l).x, drawingOf(l).y])).toEqual([
      [30, 20],
      [130, 20],
    ]);
  });

  it('tells the target of a tapped link, and only takes touches for it when somebody wants to know', () => {
    const stage = new Stage();
    const label = stage.addChild(new Label());
    label.textFlow = [{ text: 'see ' }, { text: 'Frost', style: { link: '101-3' } }];
    testHost.frame();
    expect(label.text).toBe('see Frost');
    expect(stage.hitTest(45, 5)).toBe(stage);
    const links: unknown[] = [];
    label.addEventListener(Events.LINK, (e) => links.push(e.data));
    for (const x of [5, 45]) {
      stage.touch.begin(x, 5);
      stage.touch.end(x, 5);
    }
    expect(links).toEqual(['101-3']);
    label.text = 'see Frost';
    testHost.frame();
    stage.touch.begin(45, 5);
    stage.touch.end(45, 5);
    expect(links).toHaveLength(1);
  });

  it('stands in a skin whose component fits itself to it', () => {
    const stage = new Stage();
    const outer = stage.addChild(new Component());
    const label = outer.addChild(Object.assign(new Label(), { text: 'x' }));
    testHost.frame();
    label.text = 'xyz';
    expect(label.width).toBe(30);
    testHost.frame();
    expect(outer.width).toBe(30);
  });
});

describe('a bitmap label', () => {
  const font = new BitmapFont('font_png', new Map([...'+12'].map((c) => [c, { texture: picture(), x: 1, y: 2, advance: 12 }])), 24);

  it('places the letters that the font has, and keeps the font asked for last', () => {
    const assets = new LateAssets();
    useAssetAdapter(assets);
    const stage = new Stage();
    const label = stage.addChild(Object.assign(new BitmapLabel(), { text: '+1?2', letterSpacing: -2, width: 100, textAlign: 'right' }));
    label.font = 'gain_fnt';
    label.font = 'loss_fnt';
    assets.asked[1].answer(font);
    assets.asked[0].answer(undefined);
    testHost.frame();
    expect([label.textWidth, label.height]).toEqual([32, 24]);
    const glyphs = label.drawing instanceof GlyphDrawing ? label.drawing.glyphs : [];
    expect(glyphs.map((g) => [g.x, g.y])).toEqual([
      [69, 2],
      [79, 2],
      [89, 2],
    ]);
  });
});

describe('an image', () => {
  it('takes the size of a picture that comes late, also where no layout gives it one', () => {
    const assets = new LateAssets();
    useAssetAdapter(assets);
    const stage = new Stage();
    const outOfLayout = stage.addChild(new Group()).addChild(Object.assign(new Image('a_png'), { includeInLayout: false }));
    const inPlainParent = stage.addChild(new UIComponent()).addChild(new Image('a_png'));
    testHost.frame();
    for (const { answer } of assets.asked) answer(picture(30, 40));
    testHost.frame();
    expect([outOfLayout.width, inPlainParent.height]).toEqual([30, 40]);
  });

  it('shows what was asked for last, and nothing for an empty or unknown key', () => {
    const assets = new LateAssets();
    useAssetAdapter(assets);
    const stage = new Stage();
    const image = stage.addChild(new Image('a_png'));
    const [a, b] = [picture(30, 40), picture(50, 60)];
    image.source = 'b_png';
    assets.asked[1].answer(b);
    assets.asked[0].answer(a);
    testHost.frame();
    expect([image.texture, image.width, image.height]).toEqual([b, 50, 60]);
    image.source = 'c_png';
    expect(image.texture).toBe(b);
    assets.asked[2].answer(undefined);
    expect(image.texture).toBeUndefined();
    image.source = a;
    image.source = 'd_png';
    image.source = '';
    assets.asked[3].answer(b);
    testHost.frame();
    expect([image.texture, image.width]).toEqual([undefined, 0]);
  });
});

it('draws letters darker that its ground would swallow, and keeps their colour', () => {
  const label = Object.assign(new Label(), { groundColor: 0xf6e7c8, textColor: 0x00ddfe, text: 'a' });
  new Stage().addChild(label);
  testHost.frame();
  expect([label.textColor, drawingOf(label).spans[0].color]).toEqual([0x00ddfe, 0x006798]);
});
