import type { s_effect_mode_item } from '#game/data/tables/s_effect_mode';
import { glowingEffects, skillDocuments } from '../skills';
import { heroTables } from './heroes';
import { itemTables } from './items';
import { lookTables } from './looks';
import { mapTables } from './maps';
import { progressTables } from './progress';
import { skillTables } from './skills';
import { type Documents, table } from './table';
import { textTables } from './texts';

/** The whole archive of tables: client and server read the same. */
export const documents = (): Documents => ({
  ...heroTables,
  ...itemTables,
  ...lookTables,
  ...mapTables,
  ...progressTables,
  ...skillTables,
  ...textTables(),
  ...skillDocuments(),
  ...table<s_effect_mode_item & { sk_name: string }>(
    's_effect_mode',
    ['sk_name'],
    glowingEffects.map((sk_name) => ({ sk_name, sk_mode: 'add' })),
  ),
});
