import { chromium } from 'playwright-core';
import { findBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';

/** Both scenes are measured this often, turn by turn, and the best figure counts: what else the machine does only adds time. */
const ROUNDS = 4;

/** Browsers tell time precisely only to pages that are shut off from others. */
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

const at = (times: number[], share: number): number => times.sort((a, b) => a - b)[Math.floor(times.length * share)];

/** Script time of a frame of the busiest skill, beside the same moving pictures drawn directly in PixiJS. */
export async function bench(): Promise<Figure[]> {
  const { code } = await bundleAlone('battle', 'tools/bench/pages/battle.ts');
  const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage'] });
  try {
    const page = await browser.newPage();
    await page.route('http://**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>', headers }));
    await page.goto('http://localhost/');
    await page.addScriptTag({ content: code });
    await page.evaluate('bench.start()');
    await page.evaluate('bench.record()');
    const rounds: { own: number[]; pixi: number[] }[] = [];
    for (let i = 0; i < ROUNDS; i++)
      rounds.push({ own: await page.evaluate<number[]>('bench.battle()'), pixi: await page.evaluate<number[]>('bench.direct()') });
    const pictures = Math.round(await page.evaluate<number>('bench.pictures()'));
    return [
      { share: 0.5, name: `the busiest skill, ${pictures} pictures, a frame` },
      { share: 0.95, name: 'the same, 95th percentile' },
    ].map(({ share, name }) => {
      const own = Math.min(...rounds.map((round) => at(round.own, share)));
      const pixi = Math.min(...rounds.map((round) => at(round.pixi, share)));
      return { name, value: `${own.toFixed(3)} ms`, against: `PixiJS ${pixi.toFixed(3)} ms`, ratio: own / pixi, limit: 1.5 };
    });
  } finally {
    await browser.close();
  }
}
