import { beforeEach } from 'vitest';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';

/** Resets the clock, random numbers, pools, event buses and singletons. */
export function resetGame(): void {
  useTestHost();
  resetAll();
}

resetGame();
beforeEach(resetGame);
