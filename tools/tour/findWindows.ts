import { readdirSync, readFileSync } from 'node:fs';
import { WND } from '#game/ui/windows';
import { ids } from './ids';

export interface TourWindow {
  readonly id: number;
  readonly name: string;
  /** Its folder: "game/ui/bag". */
  readonly feature: string;
}

const REGISTERED = /^register(?:Window\('([\w.]+)'|Definition\('(\w+)', new WndSet)/gm;

/** Every window that has an id and a class, the lowest in the stack first: those are the main ones. */
export function findWindows(): TourWindow[] {
  const found = new Map<number, TourWindow>();
  for (const file of readdirSync('src', { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue;
    const feature = file.split(/[\\/]/).slice(0, 3).join('/');
    for (const [, window, set] of readFileSync(`src/${file}`, 'utf8').matchAll(REGISTERED)) {
      const name = window ?? set;
      const id = ids[name];
      // The game's own windows take the places of the launcher's.
      if (id && (name in WND || !found.has(id))) found.set(id, { id, name, feature });
    }
  }
  return [...found.values()].sort((a, b) => b.id - a.id);
}
