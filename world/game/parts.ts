/**
 * The data of features. A part is plain data that can be saved as JSON: no Map, Set, class or Infinity, and other records only by their
 * ids. It is created at its first use, and missing fields of a saved part are added.
 */
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** The parts by name. */
export type Parts = Record<string, object | undefined>;

export interface Part<Owner, T> {
  /** The record itself, not a copy. Changes to it are saved. */
  of(owner: Owner): T;
}

const names = new Set<string>();

/**
 * Defines a feature's data for each player. It is saved under `name`, which is usually the feature's folder.
 *
 * ```ts
 * const mutes = playerPart('social/mutes', () => ({ ids: [] as number[] }));
 * mutes.of(player).ids.push(idUser);
 * ```
 */
export const playerPart = <T extends object>(name: string, fresh: () => T): Part<Player, T> =>
  part('player', name, (player: Player) => player.parts, fresh);

/** Defines a feature's data for a server. `fill` runs once on the new part, and can call rules that already read it. */
export const realmPart = <T extends object>(name: string, fresh: () => T, fill?: (part: T, server: GameServer) => void) =>
  part('realm', name, (server: GameServer) => server.realm.parts, fresh, fill);

/** Defines a feature's data that all servers share. It is accessible through each of them. */
export const sharedPart = <T extends object>(name: string, fresh: () => T, fill?: (part: T, server: GameServer) => void) =>
  part('shared', name, (server: GameServer) => server.world.state.parts, fresh, fill);

function part<Owner, T extends object>(
  kind: string,
  name: string,
  partsOf: (owner: Owner) => Parts,
  fresh: () => T,
  fill?: (part: T, owner: Owner) => void,
): Part<Owner, T> {
  if (names.has(`${kind} ${name}`)) throw new Error(`there is a ${kind} part "${name}" already`);
  names.add(`${kind} ${name}`);
  const complete = new WeakSet<object>();
  return {
    of(owner) {
      const parts = partsOf(owner);
      const isNew = !parts[name];
      const record = (parts[name] ??= fresh()) as T;
      if (complete.has(record)) return record;
      complete.add(record);
      if (isNew) fill?.(record, owner);
      else if (!Array.isArray(record)) Object.assign(record, { ...fresh(), ...record });
      return record;
    },
  };
}
