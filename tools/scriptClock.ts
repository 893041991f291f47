import type { Page } from 'playwright-core';

/**
 * Tells how long the scripts of a page have run so far, in milliseconds. Only the time that its thread really worked counts, so that
 * neither the graphics device nor anything else on the machine slows a measurement.
 */
export async function scriptClock(page: Page): Promise<() => Promise<number>> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN);
  };
}
