/** The ways in which a feature can be extended by others without knowing them. */
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';

/** One number, several, or a test such as `IsRune`. Explicit numbers have priority over tests. */
export type Keys = number | readonly number[] | ((key: number) => boolean);

/** An entry of a feature's `adds`. */
export interface Addition {
  readonly to: { readonly name: string };
  readonly keys?: Keys;
  readonly value: unknown;
}

/**
 * Values by number, each defined by a single feature.
 *
 * ```ts
 * export const offers = new Cases<Offer>('package');
 * adds: [offers.add(1201, monthCard)]; // in the rules of another feature
 * offers.find(server, idPackage);
 * ```
 */
export class Cases<T> {
  /** `name` describes the numbers, for errors about duplicates. */
  constructor(readonly name: string) {}

  add(keys: Keys, value: T): Addition {
    return { to: this, keys, value };
  }

  find(server: GameServer, key: number): T | undefined {
    return server.rules.caseOf(this, key) as T | undefined;
  }
}

/** A list of values from any number of features, in the order of the features. */
export class Contributions<T> {
  constructor(readonly name: string) {}

  add(value: T): Addition {
    return { to: this, value };
  }

  all(server: GameServer): readonly T[] {
    return server.rules.addedTo(this) as readonly T[];
  }
}

/**
 * An event of a player, to which other features can listen.
 *
 * ```ts
 * export const paid = new Signal<[order: Order]>('paid');
 * adds: [paid.on((actor, order) => …)];
 * paid.raise(actor, order);
 * ```
 */
export class Signal<Details extends unknown[] = []> {
  private readonly listeners: Contributions<(actor: Actor, ...details: Details) => void>;

  constructor(name: string) {
    this.listeners = new Contributions(name);
  }

  on(listener: (actor: Actor, ...details: Details) => void): Addition {
    return this.listeners.add(listener);
  }

  raise(actor: Actor, ...details: Details): void {
    for (const listener of this.listeners.all(actor.server)) listener(actor, ...details);
  }
}
