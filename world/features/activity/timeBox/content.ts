import { Func } from '#wire/Func';
import { type FeatureContent, lettering } from '#world/content/kit';

export const content: FeatureContent = {
  functions: { [Func.timeBox]: { name: 'Time Box', desc: 'Hours of idle income at once.', icon: 'hourglass', level: 23, hidden: true } },
  pictures: () => ({
    ywwd313_2_1_png: lettering('Four hours in a box', 'gold', 40),
    ywwd313_2_2_png: lettering('Hours in a box', 'gold', 40),
  }),
};
