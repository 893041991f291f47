import type { FeatureContent } from '#world/content/kit';
import { templates } from './templates';

export const content: FeatureContent = {
  templates,
  // A choice is stored under the id of its gift. That gift has no items of its own.
  references: { 's_diy_gift.sk_gift': '', 's_diy_gift_group.sk_item_type': 'item' },
};
