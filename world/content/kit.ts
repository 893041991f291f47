/** All that a feature's `content.ts` usually needs, under one import. */
export { hitBurst, shine, slash } from '../anim/effects';
export type { MoodName } from './art/moods';
export { Sketch } from './art/Sketch';
export { backdrop, banner, emblem, ground, icon, letter, lettering, medal, plainScenery, scenery } from './art/scenery';
export { type FeatureContent, type Goods, Page } from './FeatureContent';
export { idsOf } from './ids';
export { fill, idOf, rest } from './skins/attributes';
export { groupedTable, orderedTable, table } from './tables/table';
