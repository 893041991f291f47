import type { BrowserContextOptions, Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { bundleAlone } from '#tools/build/bundle';
import { openScript } from './pages';

/** What the gallery's page offers to tests. */
interface Gallery {
  titles: string[];
  open(title: string): void;
  nextFrame(): Promise<void>;
  load: Record<string, number>;
}

let code: string;

beforeAll(async () => {
  code = (await bundleAlone('gallery', 'tools/gallery/main.ts', { minify: false })).code;
});

async function openGallery(title: string, options: BrowserContextOptions = {}): Promise<Page> {
  const page = await openScript(code, { viewport: { width: 390, height: 844 }, ...options });
  await page.waitForFunction('window.gallery');
  await page.evaluate(`gallery.open(${JSON.stringify(title)}); gallery.nextFrame()`);
  return page;
}

it('leaves nothing behind after opening every page many times', async () => {
  // Few pixels: it is not the drawing that is tested here.
  const page = await openGallery('', { deviceScaleFactor: 0.2 });
  const [before, after] = await page.evaluate(async () => {
    const { gallery } = window as unknown as { gallery: Gallery };
    const round = async () => {
      for (const title of [...gallery.titles, '']) {
        gallery.open(title);
        await gallery.nextFrame();
      }
      await gallery.nextFrame();
    };
    // What is only ready a frame later the first time is there in the second round.
    for (let i = 0; i < 2; i++) await round();
    const first = gallery.load;
    for (let i = 0; i < 200 / gallery.titles.length; i++) await round();
    return [first, gallery.load];
  });
  expect(after).toEqual(before);
});

/** Places on the page of the text inputs, in pixels of a phone. */
const FIELD = { x: 100, y: 97 };
const OPENER = { x: 60, y: 184 };
const NOTHING = { x: 300, y: 800 };

for (const hasTouch of [false, true])
  it(`writes into a real field that lies over the control, by ${hasTouch ? 'finger' : 'mouse'}`, async () => {
    const page = await openGallery('Text inputs', { hasTouch, isMobile: hasTouch });
    const tap = async ({ x, y }: { x: number; y: number }) => {
      await (hasTouch ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
      await page.evaluate('gallery.nextFrame()');
    };
    const field = page.locator('input');
    await tap(FIELD);
    await page.keyboard.type('Siegfried the Great');
    expect(await field.inputValue()).toBe('Siegfried th');
    const { x, y, width, height } = (await field.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
    expect([FIELD.x > x, FIELD.x < x + width, FIELD.y > y, FIELD.y < y + height]).toEqual([true, true, true, true]);
    await tap(NOTHING);
    expect(await field.count()).toBe(0);

    await tap(OPENER);
    await page.keyboard.press('Backspace');
    expect(await field.inputValue()).toBe('Siegfried t');
  });
