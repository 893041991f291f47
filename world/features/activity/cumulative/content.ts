import type { FeatureContent } from '#world/content/kit';
import { titledBanner } from '../frame/pictures';

export const content: FeatureContent = {
  pictures: () => ({
    Xyw200_jpg: titledBanner('sea', 'gems', 'Weekly Total', 'Every recharge adds up.'),
    yw200_jpg: titledBanner('noon', 'archery-target', 'Weekly Goals', 'New goals every week.'),
  }),
};
