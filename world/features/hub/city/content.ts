import type { FeatureContent } from '#world/content/kit';
import { cityEffects } from './cityEffects';

export const content: FeatureContent = { effects: () => cityEffects };
