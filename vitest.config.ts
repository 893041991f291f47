import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['src/**/*.test.ts', 'world/**/*.test.ts', 'tools/**/*.test.ts', 'tests/unit/**/*.test.ts'],
    setupFiles: ['./tests/setup.ts'],
    // One process a core: modules are loaded once, resetGame() gives each test a fresh game.
    isolate: false,
    pool: 'threads',
    testTimeout: 20_000,
  },
});
