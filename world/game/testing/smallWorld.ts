import type { Feature } from '../Feature';
import { foundRules } from '../foundRules';
import { GameServer, type GameServerSettings } from '../GameServer';
import { Rulebook } from '../Rulebook';

/** The features that a test needs to make a role, to give commands and to move the clock. */
const GROUND = ['hub/role', 'hub/clock', 'social/barrage'];

/** A rulebook with a test's own rules, by the folders that they pretend to be in, and with the named real features but no others. */
export function rulesOf(own: Readonly<Record<string, Feature>>, ...real: string[]): Rulebook {
  const found = foundRules.features.filter(({ file }) => [...GROUND, ...real].some((name) => file.endsWith(`/${name}/rules.ts`)));
  return new Rulebook([...found, ...Object.entries(own).map(([name, feature]) => ({ file: `${name}/rules.ts`, feature }))]);
}

/** A server that lets everybody in and makes everybody an operator. */
export const openServer = (settings: Partial<GameServerSettings>): GameServer =>
  new GameServer({ id: 1, check: () => true, isOperator: () => true, clock: () => 0, ...settings });
