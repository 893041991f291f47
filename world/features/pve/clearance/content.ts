import type { FeatureContent, MoodName } from '#world/content/kit';
import { banner } from '#world/content/kit';

const heading = (mood: MoodName, sign: string) => banner(mood, sign, 600, 170);

export const content: FeatureContent = {
  pictures: () => ({
    yw074_1_jpg: heading('noon', 'treasure-map'),
    yw074_2_jpg: heading('night', 'evil-tower'),
    yw074_3_jpg: heading('ember', 'crossed-swords'),
    yw074_5_jpg: heading('gold', 'checklist'),
    yw074_8_jpg: heading('sea', 'temple-gate'),
    yw074_9_jpg: heading('dusk', 'crown'),
    yw074_10_jpg: heading('forest', 'book-cover'),
    yw074_12_png: heading('desert', 'greek-temple'),
  }),
};
