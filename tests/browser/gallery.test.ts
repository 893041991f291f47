import type { BrowserContextOptions, Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { bundleAlone } from '#tools/build/bundle';
import { openScript } from './pages';

/** The functions of the gallery's page that tests use. */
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
  // The page has few pixels, because this test isn't about the drawing.
  const page = await openGallery('', { deviceScaleFactor: 0.2 });
  const before = await page.evaluate(async () => {
    const { gallery } = window as unknown as { gallery: Gallery };
    const round = async () => {
      for (const title of [...gallery.titles, '']) {
        gallery.open(title);
        await gallery.nextFrame();
      }
      await gallery.nextFrame();
    };
    // Some things are only ready after the first round, so the second one counts.
    for (let i = 0; i < 2; i++) await round();
    const first = gallery.load;
    for (let i = 0; i < 200 / gallery.titles.length; i++) await round();
    return first;
  });
  // Some things, such as a page's last timer, end by themselves. Whatever was really left behind stays.
  const grown = async () => Object.entries(await page.evaluate<Gallery['load']>('gallery.load')).filter(([what, n]) => n > before[what]);
  await expect.poll(grown, { timeout: 60_000 }).toEqual([]);
});

/** Positions on the page of the text inputs, in pixels of a phone. */
const FIELD = { x: 100, y: 97 };
const OPENER = { x: 60, y: 184 };
const NOTHING = { x: 300, y: 800 };
/** A position on the page of the buttons. */
const FIGHT = { x: 45, y: 98 };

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

it('finds what is under the finger while a phone has scrolled the page for its keyboard', async () => {
  const page = await openGallery('Text inputs', { hasTouch: true, isMobile: true });
  await page.touchscreen.tap(FIELD.x, FIELD.y);
  const scrolled = 60;
  await page.evaluate((y) => {
    document.body.append(Object.assign(document.createElement('div'), { style: 'height:200vh' }));
    window.scrollTo(0, y);
  }, scrolled);
  await page.touchscreen.tap(OPENER.x, OPENER.y - scrolled);
  expect([await page.evaluate('scrollY'), await page.locator('input').count()]).toEqual([0, 1]);
});

/** The texts of all labels on the open page. */
const texts = (page: Page) =>
  page.evaluate<string[]>('(function texts(o) { return [o.text ?? [], ...o.children.map(texts)].flat(); })(gallery)');

it('tells of a composed word once, and keeps the one that is not finished when the field is left', async () => {
  const page = await openGallery('Text inputs', { hasTouch: true, isMobile: true });
  const keyboard = await page.context().newCDPSession(page);
  const compose = (text: string) =>
    keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await page.touchscreen.tap(FIELD.x, FIELD.y);
  await compose('ni');
  expect(await texts(page)).toContain('Nothing written yet.');
  await keyboard.send('Input.insertText', { text: '你' });
  expect(await texts(page)).toContain('Written: 你');
  await compose('hao');
  await page.touchscreen.tap(NOTHING.x, NOTHING.y);
  expect(await texts(page)).toContain('Written: 你hao');
});

it("follows the screen when it is turned or gets denser, but not a phone's keyboard", async () => {
  const page = await openGallery('Text inputs', { deviceScaleFactor: 2 });
  const screen = await page.context().newCDPSession(page);
  const canvasOn = async (width: number, height: number, deviceScaleFactor: number) => {
    await page.evaluate("void (window.resized = new Promise((done) => addEventListener('resize', () => done(), { once: true })))");
    await screen.send('Emulation.setDeviceMetricsOverride', { width, height, deviceScaleFactor, mobile: false });
    await page.evaluate('resized');
    return page.locator('canvas').evaluate((canvas: HTMLCanvasElement) => [canvas.width, canvas.height]);
  };
  await page.mouse.click(FIELD.x, FIELD.y);
  expect(await canvasOn(390, 500, 2)).toEqual([780, 1688]);
  expect(await canvasOn(844, 390, 2)).toEqual([1688, 780]);
  expect(await canvasOn(400, 300, 3)).toEqual([1200, 900]);
});

it('rests while the page is hidden, lets go of the finger, and goes on when it is back', async () => {
  const page = await openGallery('Buttons');
  const setHidden = (hidden: boolean) =>
    page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
  await page.mouse.move(FIGHT.x, FIGHT.y);
  await page.mouse.down();
  await setHidden(true);
  const frameCame = await page.evaluate(async () => {
    let came = false;
    (window as unknown as { gallery: Gallery }).gallery.nextFrame().then(() => (came = true));
    for (let i = 0; i < 6; i++) await new Promise(requestAnimationFrame);
    return came;
  });
  expect(frameCame).toBe(false);
  await setHidden(false);
  await page.mouse.up();
  await page.mouse.click(FIGHT.x, FIGHT.y);
  await page.evaluate('gallery.nextFrame()');
  expect(await texts(page)).toContain('1 taps');
});
