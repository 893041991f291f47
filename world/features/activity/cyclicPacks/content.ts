import type { FeatureContent } from '#world/content/kit';
import { paidPackages } from '../../shop/pay/packages';
import { titledBanner } from '../frame/pictures';
import { FREE_PACKAGE } from './activities';

export const content: FeatureContent = {
  tables: [paidPackages({ [FREE_PACKAGE]: { name: 'Daily Gift', price: 0 } })],
  pictures: () => ({ Xyw008_9_jpg: titledBanner('desert', 'sunrise', 'Daily Packs', 'Fresh on the shelf each morning.') }),
};
