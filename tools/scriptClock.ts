import type { Page } from 'playwright-core';

/**
 * Returns a function that measures how long the scripts of a page have run, in milliseconds. Only the working time of the page's thread
 * counts, so that neither the graphics device nor other work on the machine affects a measurement.
 */
export const scriptClock = (page: Page) => clockOf(page, 'ScriptDuration');

/** The same for everything that the page's thread does, such as compiling scripts. */
export const threadClock = (page: Page) => clockOf(page, 'TaskDuration');

async function clockOf(page: Page, metric: string): Promise<() => Promise<number>> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === metric)?.value ?? Number.NaN);
  };
}
