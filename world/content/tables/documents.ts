import { readdirSync } from 'node:fs';
import type { s_effect_mode_item } from '#game/data/tables/s_effect_mode';
import { glowingEffects, skillDocuments } from '../skills';
import { bagTables } from './bag';
import { buffTables } from './buffs';
import { goalTables } from './goals';
import { heroTables, skillHeads } from './heroes';
import { itemPictures, itemTables } from './items';
import { lookTables } from './looks';
import { mapTables } from './maps';
import { outfitTables } from './outfits';
import { progressTables } from './progress';
import { skillTables } from './skills';
import { type Documents, table } from './table';
import { textTables } from './texts';

/** Every table that the client has a class for. Those of features that the local world does not have yet stay empty. */
const NAMES = readdirSync('src/game/data/tables').flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);

/** The whole archive of tables: client and server read the same. */
export const documents = (): Documents => ({
  ...Object.assign({}, ...NAMES.map((name) => table(name, [], []))),
  icon_json: { ...itemPictures, ...skillHeads },
  ...bagTables,
  ...buffTables,
  ...goalTables,
  ...heroTables,
  ...itemTables,
  ...lookTables,
  ...mapTables,
  ...outfitTables,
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
