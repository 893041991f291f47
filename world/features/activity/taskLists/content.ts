import { banner, type FeatureContent } from '#world/content/kit';
import { poster, titledBanner } from '../frame/pictures';

export const content: FeatureContent = {
  pictures: () => ({
    yw136_jpg: banner('ember'),
    yw112_25_jpg: titledBanner('void', 'crystal-ball', 'Call of Heroes', 'Every hero you recruit counts.'),
    yw112_28_jpg: titledBanner('forest', 'path-distance', 'The Long Road', 'Every boss you beat counts.'),
    push_long_road_jpg: poster('forest', 'path-distance', 'The Long Road', 'Beat bosses, win diamonds and scrolls'),
  }),
};
