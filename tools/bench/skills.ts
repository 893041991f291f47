import { chromium } from 'playwright-core';
import { findBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';
import { scriptClock } from '../scriptClock';

const WARM_UP = 300;
const ROUNDS = 7;
/** The frames of each round, in which the skill is cast three times. */
const FRAMES = 240;

type Scene = 'battle' | 'direct';

const at = (values: readonly number[], share: number): number => [...values].sort((a, b) => a - b)[Math.floor(values.length * share)];

/**
 * Compares the script time of a frame, during the skill that needs the most work, with that of the same moving pictures drawn directly with
 * PixiJS.
 */
export async function bench(): Promise<Figure[]> {
  const { code } = await bundleAlone('battle', 'tools/bench/pages/battle.ts');
  const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage'] });
  try {
    const page = await browser.newPage();
    await page.route('http://**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>' }));
    await page.goto('http://localhost/');
    await page.addScriptTag({ content: code });
    await page.evaluate('bench.start()');
    const scriptTime = await scriptClock(page);
    const timeOf = async (scene: Scene): Promise<number> => {
      const before = await scriptTime();
      await page.evaluate(`bench.draw('${scene}')`);
      return (await scriptTime()) - before;
    };
    /** Measures both scenes frame by frame in turn, so that a slow moment of the machine affects both. */
    const measure = async (frames: number): Promise<Record<Scene, number[]>> => {
      const times: Record<Scene, number[]> = { battle: [], direct: [] };
      for (let i = 0; i < frames; i++) for (const scene of ['battle', 'direct'] as const) times[scene].push(await timeOf(scene));
      return times;
    };
    await measure(WARM_UP);
    const rounds: Record<Scene, number[]>[] = [];
    for (let i = 0; i < ROUNDS; i++) rounds.push(await measure(FRAMES));
    const pictures = Math.round(await page.evaluate<number>('bench.pictures()'));
    return [
      { share: 0.5, name: `the busiest skill, ${pictures} pictures, a frame` },
      { share: 0.95, name: 'the same, 95th percentile' },
    ].map(({ share, name }) => {
      const figures = rounds.map(({ battle, direct }) => ({ own: at(battle, share), pixi: at(direct, share) }));
      const [own, pixi, ratio] = [
        figures.map((round) => round.own),
        figures.map((round) => round.pixi),
        figures.map((round) => round.own / round.pixi),
      ].map((values) => at(values, 0.5));
      return { name, value: `${own.toFixed(3)} ms`, against: `PixiJS ${pixi.toFixed(3)} ms`, ratio, limit: 1.5 };
    });
  } finally {
    await browser.close();
  }
}
