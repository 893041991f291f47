import type { FeatureContent } from '#world/content/kit';
import { backdrop } from '#world/content/kit';

export const content: FeatureContent = {
  pictures: () => ({ yw017_1_jpg: backdrop('noon'), yw017_2_jpg: backdrop('night') }),
  references: { 's_adventure.sk_package_id': 'gift' },
};
