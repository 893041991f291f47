/**
 * What features remember. A part is plain data that survives JSON: no Map, Set, class or Infinity, and other records by their ids.
 * It is made when it is first read, and a saved one gets the fields that it lacks.
 */
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** Parts by name. */
export type Parts = Record<string, object | undefined>;

export interface Part<Owner, T> {
  /** The record itself: change it in place. */
  of(owner: Owner): T;
}

const names = new Set<string>();

/**
 * A feature's part of every player. It is saved under `name`, by convention the feature's folder.
 *
 * ```ts
 * const mutes = playerPart('social/mutes', () => ({ ids: [] as number[] }));
 * mutes.of(player).ids.push(idUser);
 * ```
 */
export const playerPart = <T extends object>(name: string, fresh: () => T): Part<Player, T> =>
  part('player', name, (player: Player) => player.parts, fresh);

/** A feature's part of a server. `fill` runs once, on the fresh part, and may call rules that read the part themselves. */
export const realmPart = <T extends object>(name: string, fresh: () => T, fill?: (part: T, server: GameServer) => void) =>
  part('realm', name, (server: GameServer) => server.realm.parts, fresh, fill);

/** A feature's part of what all servers share; any of them leads to it. */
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
