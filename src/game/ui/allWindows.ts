/**
 * Loads every window, page and row, so that each registers itself. They are reached by id or by name, and nothing else would
 * bring them in. For the game's script and for tests that play the whole game.
 */
declare global {
  interface ImportMeta {
    /** Filled in by the build. */
    glob(files: string | string[], options: { eager: true }): unknown;
  }
}

// Without "./", the last two would find nothing in a clone whose path has brackets.
import.meta.glob(['./*/**/*.ts', '!./**/*.test.ts', '!./**/testing/**'], { eager: true });

export {};
