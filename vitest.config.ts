import { defineConfig } from 'vitest/config';
import { Watchdog } from '#tools/Watchdog';

// Players' devices are seldom in the servers' zone (UTC+8), so tests don't run in it. This one is UTC-3 all the year; TZ=… takes another.
process.env.TZ ||= 'America/Sao_Paulo';

export default defineConfig({
  test: {
    silent: 'passed-only',
    reporters: ['default', new Watchdog()],
    projects: [
      {
        test: {
          name: 'unit',
          include: ['src/**/*.test.ts', 'world/**/*.test.ts', 'pages/**/*.test.ts', 'tools/**/*.test.ts', 'tests/unit/**/*.test.ts'],
          exclude: ['src/**/*.zones.test.ts'],
          setupFiles: ['./tests/setup.ts'],
          // Translating the whole client takes most of a short run, so the result is kept.
          experimental: { fsModuleCache: true },
          // One process a core: modules are loaded once, resetGame() gives each test a fresh game.
          isolate: false,
          pool: 'threads',
          // What a test puts in the place of something else must not reach the next one, which may be of another file.
          restoreMocks: true,
          unstubGlobals: true,
          testTimeout: 180_000,
        },
      },
      {
        // The tests of the clock run a second time, in a zone with summer time. Only a process can change its zone, a thread cannot.
        test: {
          name: 'zones',
          include: ['src/**/*.zones.test.ts', 'src/game/model/time.test.ts', 'src/game/net/TimeSeviceGet.test.ts'],
          setupFiles: ['./tests/setup.ts'],
          experimental: { fsModuleCache: true },
          isolate: false,
          pool: 'forks',
          env: { TZ: 'Europe/Berlin' },
          restoreMocks: true,
          unstubGlobals: true,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          globalSetup: ['./tests/browser/drawContentOnce.ts'],
          // Each step has a shorter patience of its own; this only has to hold on a busy machine.
          testTimeout: 900_000,
          hookTimeout: 600_000,
        },
      },
    ],
  },
});
