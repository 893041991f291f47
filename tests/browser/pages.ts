import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, afterEach, beforeEach, expect } from 'vitest';
import { startBrowser } from './findBrowser';

let browser: Promise<Browser> | undefined;
const open: { page: Page; errors: string[] }[] = [];
/** The number of pages that were opened before a file's tests. They stay open for all of them. */
let kept = 0;
let expected: RegExp[] = [];

/** Call this if the running test causes these errors on its page. */
export function expectError(...messages: RegExp[]): void {
  expected.push(...messages);
}

/** Test machines usually have no graphics card. The browser computes the pictures itself, so they are the same everywhere. */
const flags = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--mute-audio'];

/** Warnings of the graphics driver because the tests read pixels. */
const isHarmless = (text: string) => text.includes('GPU stall due to ReadPixels');

const BLANK = '<!DOCTYPE html><meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1"><body></body>';

/**
 * Opens a new page. Errors that it reports, and uncaught exceptions, fail the test that opened it.
 *
 * ```ts
 * const page = await openPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
 * await page.goto(`${origin}/gallery`);
 * ```
 */
export async function openPage(options: BrowserContextOptions = {}): Promise<Page> {
  browser ??= startBrowser(...flags);
  const context = await (await browser).newContext(options);
  const page = await context.newPage();
  page.setDefaultTimeout(15_000);
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
  page.on('console', (message) => {
    if (message.type() === 'error' && !isHarmless(message.text())) errors.push(message.text());
  });
  open.push({ page, errors });
  return page;
}

/** Runs a script in a new page without a server. The page's requests are answered from `files`, by path. */
export async function openScript(
  code: string,
  options: BrowserContextOptions = {},
  files: Record<string, Buffer | string> = {},
): Promise<Page> {
  const page = await openPage(options);
  await page.route('**/*', (route) => {
    const { hostname, pathname: path } = new URL(route.request().url());
    if (hostname !== 'localhost') return route.abort();
    if (path === '/') return route.fulfill({ contentType: 'text/html', body: BLANK });
    return Object.hasOwn(files, path) ? route.fulfill({ body: files[path] }) : route.fulfill({ status: 404 });
  });
  await page.goto('http://localhost/');
  await page.addScriptTag({ content: code });
  return page;
}

beforeEach(() => {
  kept = open.length;
});

afterEach(async () => {
  const errors = open.flatMap((entry) => entry.errors.splice(0)).filter((error) => !expected.some((message) => message.test(error)));
  expected = [];
  for (const { page } of open.splice(kept)) await page.context().close();
  expect(errors).toEqual([]);
});

afterAll(async () => {
  open.length = 0;
  await (await browser)?.close();
  browser = undefined;
});
