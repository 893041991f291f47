/**
 * `npm run tour`: opens every window of the running client with a played account and writes contact sheets into dist/tour/. It prints
 * how many windows there are, and what is wrong with which. `npm run tour WndMail WndBag` opens those whose names begin so.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { findBrowser } from '../tests/browser/findBrowser';
import { startLocalWorld } from './build/localWorld';
import { drawSheets, type Picture } from './tour/drawSheets';
import { findWindows } from './tour/findWindows';
import { Visitor } from './tour/Visitor';

const FOLDER = 'dist/tour';
/** Each computes its pictures without a graphics card. */
const MOST_VISITORS = 3;
const WINDOWS_EACH = 8;

const names = process.argv.slice(2);
/** Whoever names windows wants to see them from near. */
const [viewport, columns] = names.length ? [{ width: 600, height: 1067 }, 3] : [{ width: 360, height: 640 }, 6];
const windows = findWindows().filter(({ name }) => !names.length || names.some((begin) => name.startsWith(begin)));
const pictures = new Map<string, Picture>();

const { server, origin } = await startLocalWorld();

const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage', '--mute-audio'] });
try {
  const visitors = Math.min(MOST_VISITORS, Math.ceil(windows.length / WINDOWS_EACH));
  const open = [...windows];
  await Promise.all(Array.from({ length: visitors }, (_, i) => tour(`veteran${i + 1}`, open)));
  rmSync(FOLDER, { recursive: true, force: true });
  mkdirSync(FOLDER, { recursive: true });
  const inOrder = windows.flatMap(({ name }) => pictures.get(name) ?? []);
  for (const [i, sheet] of (await drawSheets(browser, inOrder, columns)).entries()) writeFileSync(`${FOLDER}/${i + 1}.png`, sheet);
} finally {
  await browser.close();
  await server.close();
}
const wrong = [...pictures.values()].filter(({ marked }) => marked);
console.log(`${windows.length} windows, something is wrong with ${wrong.length}; ${FOLDER}/ shows them`);

async function enter(name: string): Promise<Visitor> {
  const page = await browser.newPage({ viewport });
  // Without a graphics card the game would ask in front of every other window whether to show fewer effects.
  await page.addInitScript("localStorage.setItem('lowFrame', '1')");
  await page.goto(`${origin}/`);
  return Visitor.enter(page, name);
}

/** Takes one window after the other, until none is left. */
async function tour(name: string, left: typeof windows): Promise<void> {
  let visitor = await enter(name);
  for (let window = left.shift(); window; window = left.shift()) {
    if (visitor.isLost) {
      await visitor.page.close();
      visitor = await enter(name);
    }
    const { page } = visitor;
    const { name: title } = window;
    let jpeg: Buffer = Buffer.alloc(0);
    const problems = await visitor.visit(window, async () => {
      jpeg = await page.screenshot({ type: 'jpeg', quality: 85 });
    });
    pictures.set(title, { title, jpeg, marked: problems.length > 0 });
    if (problems.length) console.log(`${title}\n  ${problems.join('\n  ')}`);
  }
}
