import type { Browser } from 'playwright-core';
import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import { type Figure, median } from '../Figure';
import { scriptClock } from '../scriptClock';
import type { Recording } from './pages/Recording';

/** A browser may be slower than the next one for as long as it runs, so several are compared. */
const PAIRS = 7;
/** How often each casts the skill before the measurement, and during it. */
const [WARM_UP, CASTS] = [14, 8];

/** How long a frame took, in milliseconds. `frame` is all of its script, `drawing` the part that draws. */
interface Times {
  readonly frame: number;
  readonly drawing: number;
}

/** The steps of a page's clock, in milliseconds. They are too coarse for a single drawing, but not for their average. */
const CLOCK_STEP = 0.1;

/**
 * The page's clock runs on while another process has the processor. A drawing that took longer than all of its frame's script was
 * interrupted, and does not count.
 */
function averageDrawing(casts: readonly (readonly Times[])[]): number {
  const whole = casts.flat().filter(({ frame, drawing }) => drawing <= frame + CLOCK_STEP);
  return whole.reduce((sum, { drawing }) => sum + drawing, 0) / whole.length;
}

/**
 * How long each frame of the skill takes, the quickest first. This is the median of all casts, because now and then a frame also pays for
 * something else, such as the garbage of those before it.
 */
const framesOf = (casts: readonly (readonly Times[])[]): number[] =>
  casts[0].map((_, i) => median(casts.map((times) => times[i].frame))).sort((a, b) => a - b);

const frameAt = (share: number) => (casts: readonly (readonly Times[])[]) => {
  const frames = framesOf(casts);
  return frames[Math.floor(frames.length * share)];
};

const figures = [
  { name: 'a frame', msOf: frameAt(0.5), limit: 2.2 },
  { name: 'the same, 95th percentile', msOf: frameAt(0.95), limit: 2.8 },
  { name: 'the same, only its drawing, on average', msOf: averageDrawing, limit: 1.3 },
];

/**
 * Compares a frame during the skill that needs the most work with the same moving pictures, drawn directly with PixiJS. PixiJS only draws,
 * while our frame also runs the battle and moves the fighters' limbs.
 */
export async function bench(): Promise<Figure[]> {
  const pairs: Awaited<ReturnType<typeof measure>>[] = [];
  while (pairs.length < PAIRS) pairs.push(await measure());
  return figures.map(({ name, msOf, limit }, i) => {
    const times = pairs.map(({ own, pixi }) => [msOf(own), msOf(pixi)] as const);
    const [own, pixi] = [0, 1].map((side) => median(times.map((both) => both[side])));
    return {
      name: i ? name : `the busiest skill, ${Math.round(pairs[0].pictures)} pictures, ${name}`,
      value: `${own.toFixed(3)} ms`,
      against: `PixiJS ${pixi.toFixed(3)} ms`,
      ratio: median(times.map(([ours, theirs]) => ours / theirs)),
      limit,
    };
  });
}

/**
 * The times of all frames, by the cast. Each side has a browser of its own: in one page, the code of PixiJS would have to serve both, and be
 * slow for both.
 */
async function measure(): Promise<{ own: Times[][]; pixi: Times[][]; pictures: number }> {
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
    const casts = { own: [] as Times[][], pixi: [] as Times[][] };
    for (let cast = 0; cast < WARM_UP + CASTS; cast++) {
      const [own, pixi]: Times[][] = [[], []];
      // Frame by frame in turn, so that a slow moment of the machine affects both.
      for (const _ of recording.frames) {
        own.push(await battle.draw());
        pixi.push(await direct.draw());
      }
      casts.own.push(own);
      casts.pixi.push(pixi);
    }
    return { own: casts.own.slice(WARM_UP), pixi: casts.pixi.slice(WARM_UP), pictures: recording.pictures };
  } finally {
    await Promise.all(browsers.map((browser) => browser.close()));
  }
}
