import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = { settings: { SERVER_PK_BARRAGE_COST_MONEY: 1000 } };
