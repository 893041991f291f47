import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { backdrop, type FeatureContent, icon, idsOf, lettering, table } from '#world/content/kit';
import { Lot } from '#world/features/guild/boss/content';
import { type Band, placeRewards } from '../rankings/placeRewards';
import { templates } from './templates';

const ids = idsOf('pvp', 11);
const NAME = 'Champions';

/** The team level from which players can fight and guess. */
export const LEVEL = 40;

/** The share of the prizes for each placing. */
const SHARES = { 1: 10, 2: 7, 4: 5, 8: 3, 16: 2 };

const band = ([place, share]: [string, number]): Band => [
  Number(place),
  [
    [Item.diamonds, 100 * share],
    [Item.championsCoin, 50 * share],
  ],
  {
    auction: [
      [Lot.scrolls, share],
      [Lot.chest, Math.floor(share / 2)],
    ],
  },
];
const placings = placeRewards(Ranking.serverPk, ids.gift(100), Object.entries(SHARES).map(band));

export const content: FeatureContent = {
  functions: {
    [Func.serverPk]: { name: NAME, desc: "Saturday's knockout between two realms.", icon: 'crossed-swords', level: LEVEL },
  },
  // `SERVER_PK_GUESS_WIN_RATE` is in hundredths of a percent of the stake.
  settings: { SERVER_PK_GUESS_WIN_RATE: 15000, SERVER_PK_GUESS_BETS_MAX_LIMIT: 500 },
  tables: [
    placings.table,
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      [{ sk_type: MapType.serverPk, sk_name: NAME, sk_getway: Func.serverPk, sk_toptenz: Ranking.serverPk }],
    ),
  ],
  packages: placings.packages,
  pictures: () => ({
    yw063_1_jpg: backdrop('ember'),
    yw063_2_jpg: backdrop('gold'),
    yw063_3_jpg: backdrop('dusk'),
    ywwd206_png: icon('help', 'night'),
    ywwd206_1_png: icon('cancel', 'night'),
    ywwd511_1_png: lettering('Lost', 'frost', 28),
    ywwd511_2_png: lettering('Won', 'gold', 28),
    ywwd516_1_png: lettering('The result'),
    ywwd516_2_png: lettering('Who will win?'),
  }),
  templates,
};
