/** Loads every window, like the game's script. The long tests run in plain Node, without a bundler that finds the files. */
import { readdirSync } from 'node:fs';

const UI = new URL('../../../src/game/ui/', import.meta.url);

if (process.env.VITEST) await import('#game/ui/allWindows');
else
  for (const file of readdirSync(UI, { recursive: true, encoding: 'utf8' }).sort())
    if (/[\\/].*\.ts$/.test(file) && !/\.test\.ts$|[\\/]testing[\\/]/.test(file)) await import(new URL(file, UI).href);
