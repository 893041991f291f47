import type { s_effect_mode_item } from '#game/data/tables/s_effect_mode';
import { effects } from '../art/effects';
import type { FeatureContent, Source } from '../FeatureContent';
import { cast } from '../figures/cast';
import { glowingEffects, skillDocuments, skillEffects } from '../skills';
import { bagContent } from './bag';
import { buffTables } from './buffs';
import { equipmentContent } from './equipment';
import { goalContent } from './goals';
import { heroContent } from './heroRows';
import { itemContent } from './items';
import { mapTables } from './maps';
import { outfitContent } from './outfits';
import { progressContent } from './progress';
import { shapeContent } from './shapes';
import { skillTables } from './skills';
import { table } from './table';

const glowing = glowingEffects.map((sk_name) => ({ sk_name, sk_mode: 'add' as const }));

const parts: Readonly<Record<string, FeatureContent>> = {
  'art/effects': { effects: () => effects },
  'figures/cast': { figures: cast },
  'skills/index': {
    tables: [skillDocuments(), table<s_effect_mode_item & { sk_name: string }>('s_effect_mode', ['sk_name'], glowing)],
    effects: () => Object.fromEntries(Object.entries(skillEffects).map(([name, clip]) => [name, { [name]: clip }])),
  },
  'tables/bag': bagContent,
  'tables/buffs': { tables: [buffTables] },
  'tables/equipment': equipmentContent,
  'tables/goals': goalContent,
  'tables/heroRows': heroContent,
  'tables/items': itemContent,
  'tables/maps': { tables: [mapTables], counts: { 's_offline.sk_id': 'map' } },
  'tables/outfits': outfitContent,
  'tables/progress': progressContent,
  'tables/rows': { counts: { 's_sacrifice_price.sk_count': { of: 'purchase', end: 'holds' } } },
  'tables/shapes': shapeContent,
  'tables/skills': { tables: [skillTables] },
};

/** The content that all features share, in the same form as a feature's own content. */
export const base: readonly Source[] = Object.entries(parts).map(([name, content]) => ({ file: `world/content/${name}.ts`, content }));
