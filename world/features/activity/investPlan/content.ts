import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = {
  functions: {
    [Func.investPlan]: { name: 'Invest Plan', desc: 'Lend diamonds, and get more back.', icon: 'bank', level: 22, hidden: true },
  },
};
