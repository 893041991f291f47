import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = {
  settings: { HOLY_LAND_OPEN_MAP_DAY: 8, HOLY_LAND_RESET_MAP_DAY: 7 },
};
