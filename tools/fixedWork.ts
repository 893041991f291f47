import type { Browser } from 'playwright-core';
import { threadClock } from './scriptClock';

/** Makes, sorts, indexes, writes and reads 200,000 words: things that the client does, too. */
const WORK = `(() => {
  const words = Array.from({ length: 200000 }, (_, i) => ((i * 7919) % 1000003).toString(36)).sort();
  const places = new Map(words.map((word, i) => [word, { i, word }]));
  return JSON.parse(JSON.stringify([...places])).length;
})()`;

/**
 * The thread time of a fixed piece of work in a new page, in milliseconds. It says how fast this processor is at the moment, so that the
 * thread time of a part of the client can have a limit on every machine.
 */
export async function fixedWork(browser: Browser): Promise<number> {
  const page = await browser.newPage();
  const threadTime = await threadClock(page);
  const before = await threadTime();
  await page.evaluate(WORK);
  const ms = (await threadTime()) - before;
  await page.close();
  return ms;
}
