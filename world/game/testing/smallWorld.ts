import type { Feature } from '../Feature';
import { foundRules } from '../foundRules';
import { GameServer, type GameServerSettings } from '../GameServer';
import { Rulebook } from '../Rulebook';

/** What it takes to make a role, to give commands and to move the clock. */
const GROUND = ['hub/role', 'hub/clock', 'social/barrage'];

/** Rules of a test's own, by their folders, together with these of the real features and no others. */
export function rulesOf(own: Readonly<Record<string, Feature>>, ...real: string[]): Rulebook {
  const found = foundRules.features.filter(({ file }) => [...GROUND, ...real].some((name) => file.endsWith(`/${name}/rules.ts`)));
  return new Rulebook([...found, ...Object.entries(own).map(([name, feature]) => ({ file: `${name}/rules.ts`, feature }))]);
}

/** A server that lets everybody in, as an operator. */
export const openServer = (settings: Partial<GameServerSettings>): GameServer =>
  new GameServer({ id: 1, check: () => true, isOperator: () => true, clock: () => 0, ...settings });
