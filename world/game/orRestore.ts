import type { Player } from './Player';

/** Runs a function. If it throws, the player's data are restored. */
export function orRestore(player: Player, run: () => void): void {
  const before = JSON.stringify(player);
  try {
    run();
  } catch (error) {
    restore(player, JSON.parse(before));
    throw error;
  }
}

type Plain = Record<string, unknown>;

/** Restores plain data from an earlier copy. This changes the existing records, because others may have references to them. */
function restore(data: object, copy: object): void {
  const [now, then] = [data as Plain, copy as Plain];
  for (const key of Object.keys(now)) if (!(key in then)) delete now[key];
  if (Array.isArray(data)) data.length = (copy as unknown[]).length;
  for (const [key, value] of Object.entries(then)) {
    const held = now[key];
    if (value && held && typeof value === 'object' && typeof held === 'object') restore(held, value);
    else now[key] = value;
  }
}
