import type { s_order_act_item } from '#game/data/tables/s_order_act';
import { Offers } from '#game/ui/activity/offers/offerKinds';
import { Func } from '#wire/Func';
import { banner, type FeatureContent, table } from '#world/content/kit';
import { titledBanner } from '../frame/pictures';
import { catalogue } from './catalogue';
import { skins, templates } from './layouts';

const towerBanners = () =>
  catalogue
    .filter(({ id }) => Offers.elementTower.includes(id))
    .map(({ title, look }, i) => [`yw060_${i + 1}_jpg`, titledBanner(...look, title, 'For the floors above you')] as const);

export const content: FeatureContent = {
  functions: {
    [Func.timeLimitedPacks]: { name: 'Limited Packs', desc: 'Offers that do not wait.', icon: 'stopwatch' },
    [Func.breachOffers]: { name: 'Hero Offers', desc: 'For a hero who has broken through.', icon: 'upgrade' },
  },
  tables: [
    table<s_order_act_item & { sk_id: number }>(
      's_order_act',
      ['sk_id'],
      catalogue.flatMap(({ id, occasion }) => {
        if ('floor' in occasion) return { sk_id: id, sk_lev: occasion.floor, sk_type: 0 };
        // All offers of one hero have the same type.
        return 'hero' in occasion ? { sk_id: id, sk_lev: 0, sk_type: occasion.hero } : [];
      }),
    ),
  ],
  pictures: () => ({
    yw058_jpg: titledBanner('forest', 'path-distance', 'Well Travelled', 'Supplies for the road ahead'),
    yw058_1_jpg: titledBanner('noon', 'rank-3', 'A New Rank', 'Your team has grown'),
    yw058_3_jpg: titledBanner('night', 'star-medal', 'Rising Star', 'The next star is in reach'),
    // As high as the hero's scene on a tall screen. Smaller screens show only the middle of it, without the star.
    breach_land_jpg: banner('dusk', undefined, 686, 760),
    ...Object.fromEntries(towerBanners()),
  }),
  templates,
  skins,
};
