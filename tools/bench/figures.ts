import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { Figure } from '../Figure';
import { openScriptPage } from '../scriptPage';

/** Two full line-ups with their eudemons. */
const FIGURES = 20;
const LIMIT_MB = 3;

/** Measures the memory of the figures in a battle: their skeletons with all movements, and what is on the screen. */
export async function bench(): Promise<Figure[]> {
  const browser = await startBrowser();
  try {
    const page = await openScriptPage(browser, (await bundleAlone('figures', 'tools/bench/pages/figures.ts')).code);
    const devtools = await page.context().newCDPSession(page);
    const memory = async () => {
      await devtools.send('HeapProfiler.collectGarbage');
      return (await devtools.send('Runtime.getHeapUsage')).usedSize;
    };
    await page.evaluate('bench.start()');
    // The first figure also fills what all of them share.
    await page.evaluate('bench.show(0, 1)');
    const before = await memory();
    await page.evaluate(`bench.show(1, ${FIGURES + 1})`);
    const mb = ((await memory()) - before) / 1e6;
    const name = `memory of ${FIGURES} figures`;
    return [{ name, value: `${mb.toFixed(2)} MB`, against: `at most ${LIMIT_MB} MB`, ratio: mb / LIMIT_MB, limit: 1 }];
  } finally {
    await browser.close();
  }
}
