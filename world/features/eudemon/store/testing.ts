/** Steps for the road tests of eudemons. */
import type { Actor } from '#world/game/Actor';
import { type Eudemon, eudemonsOf } from '#world/game/eudemons';
import type { Gamer } from '#world/game/testing/Gamer';
import { addEudemon, baseValues } from './eudemons';

export const PYRELORD = 880001;
export const WINTERFANG = 880002;
export const EMBERWING = 800001;
export const DEWCAP = 800004;

/** Gives a eudemon without random values. Tests find it by its name. */
export function bring(actor: Actor, szName: string, type: number, values: readonly number[], more: Partial<Eudemon> = {}): Eudemon {
  return addEudemon(actor, type, { szName, ...baseValues(values), u8PassiveLev: 1, u32ActiveSkill: 0, ...more });
}

export const owned = (player: Gamer): Eudemon[] => Object.values(eudemonsOf.of(player.record));

export function named(player: Gamer, name: string): Eudemon {
  const found = owned(player).find(({ szName }) => szName === name);
  if (!found) throw new Error(`the player has no eudemon named ${name}`);
  return found;
}

/** `tab`: 0 hatching, 1 the player's eudemons, 2 the handbook. */
export async function openEudemons(player: Gamer, tab = 0): Promise<void> {
  await player.tap('WndBattle', 'btnEudemon');
  await player.tap('WndEudemonsList', `btnTab${tab}`);
}

export async function openDetail(player: Gamer, szName: string): Promise<void> {
  await openEudemons(player, 1);
  await player.tap('WndEudemonsList', 'DataList', { szName });
}

/** Selects eudemons in an open picker. */
export async function tick(player: Gamer, picker: string, ...names: string[]): Promise<void> {
  for (const name of names) await player.tap(picker, 'DataList', (id: number) => id === named(player, name).idEudemon, 'btnSel');
}
