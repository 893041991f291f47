import type { Page } from 'playwright-core';
import { beforeAll, expect, it } from 'vitest';
import { bundleAlone } from '#tools/build/bundle';
import { openScript } from './pages';
import type { Scenes } from './scenes';

/** One draws with WebGL 2, like a page, and one with WebGL 1, like a mini-game. */
let pages: Page[];

beforeAll(async () => {
  const { code } = await bundleAlone('scenes', 'tests/browser/scenes.ts', { minify: false });
  pages = [await openScript(code), await openScript(code)];
  await Promise.all(pages.map((page, i) => page.evaluate(`start(${2 - i})`)));
});

/** What the scene returns. Both pages must show the same. */
async function run<K extends keyof Scenes>(scene: K): Promise<Awaited<ReturnType<Scenes[K]>>> {
  const [newer, older] = await Promise.all(pages.map((page) => page.evaluate(`scenes.${scene}()`)));
  expect(older).toEqual(newer);
  return newer as never;
}

/** Colours as eighths of red, green and blue. */
const [RED, GREEN, BLUE, WHITE, BLACK] = ['800', '080', '008', '888', '000'];

it('masks by rectangles, pictures and shapes', async () => {
  expect(await run('masks')).toEqual({
    rectangle: [BLACK, RED, BLACK],
    picture: ['400', RED, BLACK],
    shape: [BLACK, BLACK, RED],
    'moved shape': [BLACK, RED, BLACK],
    'given up by another': [BLUE, RED, BLUE],
    none: [RED, RED, RED],
    'of a hidden object': [BLACK, BLACK, BLACK],
    'itself masked': [RED, BLACK, BLACK],
    'in a hidden group': [RED, RED, RED],
    'in a group that is back': [RED, BLACK, BLACK],
    scrolled: [BLUE, RED, BLACK],
    'mask within it': [BLACK, RED, BLACK],
    bar: [BLACK, GREEN, BLACK],
    'bar with a sign': [BLACK, BLUE, BLACK],
  });
});

it('keeps the corners of pictures, and what was trimmed off them empty', async () => {
  expect(await run('slices')).toEqual({
    nine: [RED, GREEN, GREEN, RED, WHITE, BLUE, RED, GREEN],
    trimmedNine: [BLACK, GREEN, GREEN, BLACK, WHITE, BLACK],
    repeated: [BLACK, GREEN, BLACK, GREEN, WHITE, BLACK, GREEN],
    covered: [RED, GREEN, GREEN, BLUE, BLACK],
  });
});

it('erases within a picture only, and saves it', async () => {
  expect(await run('erasing')).toEqual({
    seen: ['404', RED, '404'],
    png: [4, 16, 8, 0, 8],
    freed: [1, 2],
  });
});

it('recolours by matrices without further calls', async () => {
  expect(await run('colorMatrices')).toEqual({
    own: ['222', '444', '222', '444'],
    both: ['422', '644', '422', '444'],
    inherited: ['400', '140', '104', '222'],
    none: [RED, GREEN, BLUE, '444'],
    calls: 1,
    slots: [RED, '222', RED],
  });
});

it('draws many texts and scrolled areas in one call', async () => {
  expect(await run('crowd')).toEqual({ calls: 1, clipped: [RED, BLACK, BLACK] });
});

it('is not confused by what changes while it is hidden', async () => {
  expect(await run('hiddenChanges')).toEqual({
    meanwhile: [RED, GREEN, BLACK, BLACK],
    after: [RED, GREEN, '088', '880'],
  });
});

it('shows nothing of what has left, and counts its pictures as unseen', async () => {
  expect(await run('leaving')).toEqual({
    left: [BLACK, BLACK, BLACK, WHITE, BLACK],
    unseenFor: 5000,
    back: [BLACK, GREEN, BLACK, WHITE, RED],
  });
});

it('draws in the order of the display list', async () => {
  expect(await run('order')).toEqual(['0122', '0002', '0001', '0111', '0122']);
});

it('stretches a shape about its origin', async () => {
  expect(await run('stretchedShape')).toEqual([40, 0, RED, RED, RED, RED, BLACK]);
});

it('lets a gradient run from one colour to the other', async () => {
  expect(await run('gradient')).toEqual([RED, '303', '004']);
});

it('stretches each axis by itself', async () => {
  expect(await run('stretched')).toEqual([BLACK, RED, BLACK, RED]);
});

it('shares the pictures of equal texts and frees them', async () => {
  expect(await run('texts')).toEqual({ shared: 2, inked: [true, true, false], taken: 1, left: 0 });
});

it('shows each new text of a label, and nothing of those before', async () => {
  const seen = [
    [RED, BLACK],
    [GREEN, BLACK],
    [BLUE, BLACK],
    [WHITE, WHITE],
    [GREEN, GREEN],
    [RED, BLACK],
  ];
  expect(await run('changingText')).toEqual(seen.map(String));
});

it('shows nothing of the texts beside a scaled one', async () => {
  expect(await run('scaledText')).toBe(0);
});

it('draws a text of any length', async () => {
  expect(await run('longText')).toEqual([GREEN, BLACK, GREEN, BLACK, GREEN, BLACK]);
});

it('does nothing on a still screen, and uploads again what was released', async () => {
  expect(await run('stillness')).toEqual({
    still: 0,
    shownSince: 5000,
    changed: [BLUE],
    leftAt: 5000,
    released: true,
    again: [BLUE],
    uploads: 2,
  });
});

it('draws everything again after the device was lost', async () => {
  expect(await run('lostDevice')).toEqual({
    plain: [RED, GREEN],
    recoloured: [BLUE],
    text: [BLUE],
    clipped: [WHITE, GREEN],
    snapshot: [BLUE],
  });
});
