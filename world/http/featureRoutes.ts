import type { Accounts } from '../account/Accounts';
import { type Found, findModules } from '../features/find';
import type { GameServer } from '../game/GameServer';
import type { Routes } from './Answering';

/** What a feature's web services can read and change. */
export interface RoutedWorld {
  readonly accounts: Accounts;
  /** All game servers; a test world has one. */
  readonly games: readonly GameServer[];
  /** The address of the web services, such as "http://localhost:8080". */
  readonly origin: string;
}

/**
 * The web services of a feature, from the `routes.ts` in its folder. They run both in `npm start` and in a test world.
 *
 * ```ts
 * export const routes: FeatureRoutes = ({ games }) => ({
 *   '/invite/list': (fields) => ({ code: 1, list: invitedBy(games, Number(fields.get('uid'))) }),
 * });
 * ```
 */
export type FeatureRoutes = (world: RoutedWorld) => Routes;

export type FoundRoutes = readonly Found<{ routes: FeatureRoutes }>[];

let search: Promise<FoundRoutes> | undefined;

export const findRoutes = (): Promise<FoundRoutes> => (search ??= findModules('routes.ts'));

/** Joins the routes of all features. Throws if two of them have the same path, or if a path is among `taken`, the local world's own. */
export function joinRoutes(found: FoundRoutes, world: RoutedWorld, taken: readonly string[]): Routes {
  const givenBy = new Map(taken.map((path) => [path, 'the services of the local world']));
  const joined: Routes = {};
  for (const { file, module } of found)
    for (const [path, service] of Object.entries(module.routes(world))) {
      if (givenBy.has(path)) throw new Error(`${path} is answered twice: by ${givenBy.get(path)} and by ${file}`);
      givenBy.set(path, file);
      joined[path] = service;
    }
  return joined;
}
