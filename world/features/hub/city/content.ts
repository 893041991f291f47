import type { FeatureContent } from '#world/content/kit';
import { cityEffects } from './cityEffects';
import { cityPictures } from './pictures';

export const content: FeatureContent = {
  effects: () => cityEffects,
  pictures: cityPictures,
  templates: {
    /** The name of a house, in place of its `label`, if that would lie on the sign in front of it. */
    LongName: ({ text }) => `<t:Text tone="gold" size="20" text="${text}" horizontalCenter="20" top="187" touchEnabled="false"/>`,
  },
};
