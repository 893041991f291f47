import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';

export const content: FeatureContent = {
  functions: {
    [Func.sevenDayGift]: { name: 'Seven-Day Gift', desc: 'A gift on each of your first seven days.', icon: 'stars-stack', level: 3 },
    [Func.sixtyDayLogin]: { name: 'Sixty Days', desc: 'A gift on each of sixty days.', icon: 'calendar', level: 10 },
  },
};
