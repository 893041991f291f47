import type { FeatureContent } from '#world/content/kit';
import { templates } from './templates';

export const content: FeatureContent = {
  templates,
  // A choice is kept under the id of its gift, which has no items of its own.
  references: { 's_diy_gift.sk_gift': '', 's_diy_gift_group.sk_item_type': 'item' },
};
