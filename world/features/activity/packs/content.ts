/*
 * Supplies the banners of three pack pages under fixed picture names and passes on the templates
 * that such pages share.
 */
import type { FeatureContent } from '#world/content/kit';
import { titledBanner } from '../frame/pictures';
import { templates } from './templates';

export const content: FeatureContent = {
  pictures: () => ({
    yw112_29_jpg: titledBanner('gold', 'shop', 'Market Week', 'The best stalls of the realm.'),
    yw212_1_jpg: titledBanner('desert', 'gold-stack', 'Gold Rush', 'Fill your coffers in a day.'),
    yw112_26_jpg: titledBanner('rose', 'hanger', 'Wardrobe', 'Dress your heroes for glory.'),
  }),
  templates,
};
