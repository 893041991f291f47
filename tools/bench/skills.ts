import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';
import { scriptClock } from '../scriptClock';
import type { Recording } from './pages/Recording';

const WARM_UP = 300;
const ROUNDS = 7;
/** The frames of each round, in which the skill is cast three times. */
const FRAMES = 240;

/** Draws one frame and returns its script time. */
type Draw = () => Promise<number>;

const at = (values: readonly number[], share: number): number => [...values].sort((a, b) => a - b)[Math.floor(values.length * share)];

/**
 * Compares the script time of a frame, during the skill that needs the most work, with that of the same moving pictures drawn directly with
 * PixiJS. Each has a browser of its own: in one page, the code of PixiJS would have to serve both, and be slow for both.
 */
export async function bench(): Promise<Figure[]> {
  const browsers: Browser[] = [];
  const open = async (name: string) => {
    const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage'] });
    browsers.push(browser);
    const page = await browser.newPage();
    await page.route('http://**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>' }));
    await page.goto('http://localhost/');
    await page.addScriptTag({ content: (await bundleAlone(name, `tools/bench/pages/${name}.ts`)).code });
    const scriptTime = await scriptClock(page);
    const draw: Draw = async () => {
      const before = await scriptTime();
      await page.evaluate('bench.draw()');
      return (await scriptTime()) - before;
    };
    return { page, draw };
  };
  try {
    const battle = await open('battle');
    await battle.page.evaluate('bench.start()');
    const recording = await battle.page.evaluate<Recording>('bench.record()');
    const direct = await open('pictures');
    await direct.page.evaluate(
      (all) => (window as unknown as { bench: { start(r: Recording): Promise<void> } }).bench.start(all),
      recording,
    );
    /** Measures both scenes frame by frame in turn, so that a slow moment of the machine affects both. */
    const measure = async (frames: number) => {
      const times = { own: [] as number[], pixi: [] as number[] };
      for (let i = 0; i < frames; i++) {
        times.own.push(await battle.draw());
        times.pixi.push(await direct.draw());
      }
      return times;
    };
    await measure(WARM_UP);
    const rounds: Awaited<ReturnType<typeof measure>>[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push(await measure(FRAMES));
    return [
      { share: 0.5, name: `the busiest skill, ${Math.round(recording.pictures)} pictures, a frame` },
      { share: 0.95, name: 'the same, 95th percentile' },
    ].map(({ share, name }) => {
      const figures = rounds.map(({ own, pixi }) => ({ own: at(own, share), pixi: at(pixi, share) }));
      const [own, pixi, ratio] = [
        figures.map((round) => round.own),
        figures.map((round) => round.pixi),
        figures.map((round) => round.own / round.pixi),
      ].map((values) => at(values, 0.5));
      return { name, value: `${own.toFixed(3)} ms`, against: `PixiJS ${pixi.toFixed(3)} ms`, ratio, limit: 1.5 };
    });
  } finally {
    await Promise.all(browsers.map((browser) => browser.close()));
  }
}
