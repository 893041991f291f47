import type { Browser } from 'playwright-core';
import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import { type Figure, median } from '../Figure';
import { openScriptPage } from '../scriptPage';
import type { Times } from './pages/canvas';
import type { Recording } from './pages/Recording';

/** A browser may be slower than the next one for as long as it runs, so several are compared. */
const PAIRS = 5;
/** How often each casts the skill until its code is as quick as it gets, and how often afterwards. */
const [WARM_UP, CASTS] = [150, 100];

/** The times of all frames, by the cast. */
type Casts = readonly (readonly Times[])[];

/**
 * How long each frame of the skill takes. This is the median of all casts, because now and then a frame also pays for something else, such as
 * the garbage of those before it.
 */
const framesOf = (casts: Casts, part: keyof Times): number[] => casts[0].map((_, i) => median(casts.map((times) => times[i][part])));

const slowestTenth = (times: readonly number[]): number[] => times.toSorted((a, b) => b - a).slice(0, times.length / 10);

const average = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

/**
 * How long a frame takes on average. The browser's clock moves in steps of 0.005 ms, which is much for the quickest frames, but little for a
 * whole cast.
 */
const frameMs = (casts: Casts): number => median(casts.map((times) => average(times.map(({ frame }) => frame))));

const figures = [
  { name: 'a frame on average', msOf: frameMs, limit: 2 },
  { name: 'the same, its slowest tenth', msOf: (casts: Casts) => average(slowestTenth(framesOf(casts, 'frame'))), limit: 3.8 },
  { name: 'the same, only its drawing', msOf: (casts: Casts) => average(framesOf(casts, 'drawing')), limit: 1.2 },
];

/**
 * Compares a frame during the skill that needs the most work with the same moving pictures, drawn directly with PixiJS. PixiJS only draws,
 * while our frame also runs the battle and moves the fighters' limbs.
 */
export async function bench(): Promise<Figure[]> {
  const { code: battle } = await bundleAlone('battle', 'tools/bench/pages/battle.ts');
  const { code: direct } = await bundleAlone('pictures', 'tools/bench/pages/pictures.ts');
  const pairs: Awaited<ReturnType<typeof measure>>[] = [];
  while (pairs.length < PAIRS) pairs.push(await measure(battle, direct));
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
 * Casts the skill on two pages in turn, so that a slow moment of the machine affects both. Each has a browser of its own: in one page, the
 * code of PixiJS would have to serve both, and be slow for both.
 */
async function measure(battle: string, direct: string): Promise<{ own: Casts; pixi: Casts; pictures: number }> {
  const browsers: Browser[] = [];
  const open = async (script: string) => {
    const browser = await startBrowser();
    browsers.push(browser);
    return openScriptPage(browser, script);
  };
  try {
    const ours = await open(battle);
    await ours.evaluate('bench.start()');
    const recording = await ours.evaluate<Recording>('bench.record()');
    const theirs = await open(direct);
    await theirs.evaluate((all) => (window as unknown as { bench: { start(r: Recording): Promise<void> } }).bench.start(all), recording);
    const cast = `bench.play(${recording.frames.length})`;
    const [own, pixi]: Times[][][] = [[], []];
    for (let i = 0; i < WARM_UP + CASTS; i++) {
      own.push(await ours.evaluate<Times[]>(cast));
      pixi.push(await theirs.evaluate<Times[]>(cast));
    }
    return { own: own.slice(WARM_UP), pixi: pixi.slice(WARM_UP), pictures: recording.pictures };
  } finally {
    await Promise.all(browsers.map((browser) => browser.close()));
  }
}
