/**
 * `npm run tour`: opens every window of the running client with a played account and writes contact sheets into dist/tour/, or where
 * TOUR_DIR says. It prints how many windows there are and what is wrong with which, and fails if anything is.
 *
 *   npm run tour WndMail WndBag          those whose names begin so, from near
 *   npm run tour phone tablet desktop    on these screens; on a phone if none is named
 */
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium, type ViewportSize } from 'playwright-core';
import { findBrowser } from '../tests/browser/findBrowser';
import { startLocalWorld } from './build/localWorld';
import { drawSheets, type Picture } from './tour/drawSheets';
import { findWindows } from './tour/findWindows';
import { Visitor } from './tour/Visitor';

const FOLDER = process.env.TOUR_DIR ?? 'dist/tour';
/** Each computes its pictures without a graphics card. */
const MOST_VISITORS = 3;
const WINDOWS_EACH = 8;

/** With how many pictures stand side by side on a sheet, and how the names of its sheets begin. */
const SCREENS: Readonly<Record<string, { size: ViewportSize; columns: number; prefix: string }>> = {
  phone: { size: { width: 360, height: 640 }, columns: 6, prefix: '' },
  tablet: { size: { width: 600, height: 800 }, columns: 4, prefix: 'tablet-' },
  desktop: { size: { width: 1024, height: 576 }, columns: 3, prefix: 'desktop-' },
};
/** Whoever names windows wants to see them from near. */
const NEAR = 5 / 3;

const words = process.argv.slice(2);
const screens = words.filter((word) => word in SCREENS);
const names = words.filter((word) => !screens.includes(word));
const windows = findWindows().filter(({ name }) => !names.length || names.some((begin) => name.startsWith(begin)));
if (!windows.length) throw new Error(`no window's name begins with ${names.join(' or ')}`);

const { server, origin } = await startLocalWorld();
const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage', '--mute-audio'] });
let accounts = 0;
try {
  for (const screen of screens.length ? screens : ['phone']) await tourOn(screen);
} finally {
  await browser.close();
  await server.close();
}

async function tourOn(screen: string): Promise<void> {
  const { size, columns, prefix } = SCREENS[screen];
  const zoom = names.length ? NEAR : 1;
  const viewport = { width: Math.round(size.width * zoom), height: Math.round(size.height * zoom) };
  const left = [...windows];
  const visitors = Math.min(MOST_VISITORS, Math.ceil(windows.length / WINDOWS_EACH));
  const taken = (await Promise.all(Array.from({ length: visitors }, () => walk(left, viewport)))).flat();
  const pictures = windows.flatMap(({ name }) => taken.filter(({ title }) => title === name));
  const files = saveSheets(await drawSheets(browser, pictures, Math.max(1, Math.floor(columns / zoom))), prefix);

  const wrong = pictures.filter(({ marked }) => marked).length;
  const verdict = wrong ? `something is wrong with ${wrong}` : 'nothing is wrong';
  console.log(`${screen}: ${windows.length} windows, ${verdict}; in ${FOLDER}/ see ${files.join(' ')}`);
  if (wrong) process.exitCode = 1;
}

/** One visitor takes one window after the other, until none is left. */
async function walk(left: typeof windows, viewport: ViewportSize): Promise<Picture[]> {
  const account = `veteran${++accounts}`;
  const pictures: Picture[] = [];
  let visitor = await enter(account, viewport);
  for (let window = left.shift(); window; window = left.shift()) {
    if (visitor.isLost) {
      await visitor.page.close();
      visitor = await enter(account, viewport);
    }
    const { page } = visitor;
    let jpeg: Buffer = Buffer.alloc(0);
    const problems = await visitor.visit(window, async () => {
      jpeg = await page.screenshot({ type: 'jpeg', quality: 85 });
    });
    pictures.push({ title: window.name, jpeg, marked: problems.length > 0 });
    if (problems.length) console.log(`${window.name}\n  ${problems.join('\n  ')}`);
  }
  await visitor.page.close();
  return pictures;
}

async function enter(account: string, viewport: ViewportSize): Promise<Visitor> {
  const page = await browser.newPage({ viewport });
  // Without a graphics card the game would ask in front of every other window whether to show fewer effects.
  await page.addInitScript("localStorage.setItem('lowFrame', '1')");
  await page.goto(`${origin}/`);
  return Visitor.enter(page, account);
}

/** In place of the earlier sheets of this screen; whatever else the folder holds stays. Answers the names of the files. */
function saveSheets(sheets: readonly Buffer[], prefix: string): string[] {
  mkdirSync(FOLDER, { recursive: true });
  const earlier = new RegExp(`^${prefix}\\d+\\.png$`);
  for (const file of readdirSync(FOLDER)) if (earlier.test(file)) rmSync(join(FOLDER, file));
  return sheets.map((sheet, i) => {
    const file = `${prefix}${i + 1}.png`;
    writeFileSync(join(FOLDER, file), sheet);
    return file;
  });
}
