import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';
import { openScriptPage } from '../scriptPage';

/**
 * The scenes are measured in turn, and the best results count, because other work on the machine only adds time. They stand when so many
 * rounds in a row have bettered none of them.
 */
const STEADY_ROUNDS = 5;
/** By which part a result must be better to count as such. */
const BETTER = 0.02;

/** Compares the script time of a frame with that of the same scene drawn directly with PixiJS. Each runs on a new page. */
export async function bench(): Promise<Figure[]> {
  const { code } = await bundleAlone('frames', 'tools/bench/pages/frames.ts');
  const browser = await startBrowser();
  const measure = async (scene: string): Promise<number> => {
    const page = await openScriptPage(browser, code);
    const ms = await page.evaluate<number>(`measure('${scene}')`);
    await page.close();
    return ms;
  };
  try {
    const figures = [];
    for (const [scene, name, limit] of [
      ['bitmaps', '2,000 moving bitmaps, a frame', 1.5],
      ['labels', '200 labels of which 10 change, a frame', 1.1],
      ['still', '200 labels of which none changes, a frame', undefined],
    ] as const) {
      let [own, pixi] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY];
      for (let steady = 0; steady < STEADY_ROUNDS; steady++) {
        const now = [await measure(`${scene} own`), await measure(`${scene} pixi`)];
        if (now[0] < own * (1 - BETTER) || now[1] < pixi * (1 - BETTER)) steady = -1;
        [own, pixi] = [Math.min(own, now[0]), Math.min(pixi, now[1])];
      }
      figures.push({ name, value: `${own.toFixed(3)} ms`, against: `PixiJS ${pixi.toFixed(3)} ms`, ratio: own / pixi, limit });
    }
    return figures;
  } finally {
    await browser.close();
  }
}
