/** Finds red dots that have missed a change: computing them all anew must change nothing. */
import { flagSet } from '#game/flag/flagSet';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { ZXFlagMgr } from '#game/flag/ZXFlagMgr';
import type { Gamer } from './Gamer';

const STEP_MS = 250;
const PATIENCE_MS = 3000;

/** A line for each value of a flag that was out of date. */
export function staleDots(): string[] {
  // The flag of new heroes is left out, because it opens windows.
  const flags = flagSet.filter((flag) => !(flag instanceof GetCardTypeFirstTimeFlag));
  const before = flags.map(knownTo);
  for (const flag of flags.toReversed()) {
    flag.SetUpdateFlagAll();
    flag.DoUpdate();
  }
  return flags.flatMap((flag, i) =>
    Object.entries(knownTo(flag))
      .filter(([part, now]) => now !== before[i][part])
      .map(([part, now]) => `${flag.constructor.name}.${part} was ${before[i][part]} and should be ${now}`),
  );
}

/** The red dots that are out of date at the end of a road, once everything that was marked has been computed. */
export async function staleDotsAfter(player: Gamer): Promise<string[]> {
  const { Ins: dots } = ZXFlagMgr;
  // After skipped time the dots are right only from the next full minute on.
  if (player.hasSkippedTime || player.world.shows !== 'game') return [];
  for (let waited = 0; waited < PATIENCE_MS && !dots.IsSettled; waited += STEP_MS) await player.wait(STEP_MS);
  return dots.IsSettled ? staleDots() : [];
}

const OF_ALL_FLAGS = Object.keys(new ZXFlagBase());

function knownTo(flag: ZXFlagBase): Record<string, string> {
  const parts = Object.entries(flag).filter(([part]) => !OF_ALL_FLAGS.includes(part));
  return Object.fromEntries(parts.map(([part, value]) => [part, JSON.stringify(plain(value)) ?? 'nothing']));
}

/** A copy of the value without anything false, empty or no plain data, so that "off" and "never on" are the same. */
function plain(value: unknown): unknown {
  if (!value || typeof value !== 'object') return typeof value === 'function' ? undefined : value || undefined;
  if (value instanceof Set) return value.size ? [...value].map(plain).sort() : undefined;
  const isData = value instanceof Map || Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
  if (!isData) return undefined;
  const entries = (value instanceof Map ? [...value] : Object.entries(value)).map(([key, one]) => [String(key), plain(one)] as const);
  const held = entries.filter(([, one]) => one !== undefined).sort(([a], [b]) => (a < b ? -1 : 1));
  return held.length ? Object.fromEntries(held) : undefined;
}
