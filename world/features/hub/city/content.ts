import type { FeatureContent } from '#world/content/kit';
import { cityEffects } from './cityEffects';
import { cityPictures } from './pictures';

export const content: FeatureContent = { effects: () => cityEffects, pictures: cityPictures };
