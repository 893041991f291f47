import { beforeEach } from 'vitest';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';

/** A fresh clock, random source, pools, buses and singletons. */
export function resetGame(): void {
  useTestHost();
  resetAll();
}

resetGame();
beforeEach(resetGame);
