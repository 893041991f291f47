import type { Browser } from 'playwright-core';
import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';
import { scriptClock } from '../scriptClock';
import type { Recording } from './pages/Recording';

const WARM_UP = 300;
const ROUNDS = 7;
/** The frames of each round, in which the skill is cast three times. */
const FRAMES = 240;

/** How long a frame took, in milliseconds. `frame` is all of its script, `drawing` the part that draws. */
interface Times {
  readonly frame: number;
  readonly drawing: number;
}

const at = (values: readonly number[], share: number): number => [...values].sort((a, b) => a - b)[Math.floor(values.length * share)];

/** The steps of a page's clock, in milliseconds. They are too coarse for a single drawing, but not for their average. */
const CLOCK_STEP = 0.1;

/**
 * The page's clock runs on while another process has the processor. A drawing that took longer than all of its frame's script was
 * interrupted, and does not count.
 */
function averageDrawing(times: readonly Times[]): number {
  const whole = times.filter(({ frame, drawing }) => drawing <= frame + CLOCK_STEP);
  return whole.reduce((sum, { drawing }) => sum + drawing, 0) / whole.length;
}

function frameAt(times: readonly Times[], share: number): number {
  const frames = times.map(({ frame }) => frame);
  return at(frames, share);
}

/**
 * Compares a frame during the skill that needs the most work with the same moving pictures, drawn directly with PixiJS. PixiJS only draws,
 * while our frame also runs the battle and moves the fighters' limbs. Each has a browser of its own: in one page, the code of PixiJS would
 * have to serve both, and be slow for both.
 */
export async function bench(): Promise<Figure[]> {
  const browsers: Browser[] = [];
  const open = async (name: string) => {
    const browser = await startBrowser();
    browsers.push(browser);
    const page = await browser.newPage();
    await page.route('http://**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>' }));
    await page.goto('http://localhost/');
    await page.addScriptTag({ content: (await bundleAlone(name, `tools/bench/pages/${name}.ts`)).code });
    const scriptTime = await scriptClock(page);
    const draw = async (): Promise<Times> => {
      const before = await scriptTime();
      const drawing = await page.evaluate<number>('bench.draw()');
      return { frame: (await scriptTime()) - before, drawing };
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
      const times = { own: [] as Times[], pixi: [] as Times[] };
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
      {
        name: `the busiest skill, ${Math.round(recording.pictures)} pictures, a frame`,
        msOf: (times: readonly Times[]) => frameAt(times, 0.5),
        limit: 2.2,
      },
      { name: 'the same, 95th percentile', msOf: (times: readonly Times[]) => frameAt(times, 0.95), limit: 2.8 },
      { name: 'the same, only its drawing, on average', msOf: averageDrawing, limit: 1.3 },
    ].map(({ name, msOf, limit }) => {
      const owns = rounds.map(({ own }) => msOf(own));
      const pixis = rounds.map(({ pixi }) => msOf(pixi));
      const ratios = owns.map((own, i) => own / pixis[i]);
      const [own, pixi, ratio] = [owns, pixis, ratios].map((values) => at(values, 0.5));
      return { name, value: `${own.toFixed(3)} ms`, against: `PixiJS ${pixi.toFixed(3)} ms`, ratio, limit };
    });
  } finally {
    await Promise.all(browsers.map((browser) => browser.close()));
  }
}
