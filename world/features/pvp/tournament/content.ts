import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import type { s_toptenz_like_reward_item } from '#game/data/tables/s_toptenz_like_reward';
import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { adventureCard } from '#world/features/pve/adventure/card';
import { ticketButton } from '../arena/templates';
import { type Band, placeRewards } from '../rankings/placeRewards';
import { templates } from './templates';

const ids = idsOf('pvp', 10);
const SHOWN_REWARDS = ids.gift(1);

/** The team level from which each tournament is open, by top type. */
export const LEVELS: Readonly<Record<number, number>> = { [Ranking.masterServer]: 25, [Ranking.masterCrossServer]: 35 };

/** The diamonds for each band of places in the tournament of one server. The key is the last place of the band. */
const DIAMONDS_BY_PLACE = { 1: 1000, 2: 700, 4: 500, 8: 300, 16: 200, 128: 100 };

const prize = (diamonds: number): Goods => [
  [Item.diamonds, diamonds],
  [Item.recruitmentScroll, diamonds / 100],
  [Item.arenaLaurel, diamonds],
];
const bands = (times: number): Band[] =>
  Object.entries(DIAMONDS_BY_PLACE).map(([last, diamonds]) => [Number(last), prize(times * diamonds)]);

const inServer = placeRewards(Ranking.masterServer, ids.gift(100), bands(1));
const crossServer = placeRewards(Ranking.masterCrossServer, ids.gift(200), bands(2));
const card = { tab: E_BATTLE_TYPE.TrialBattle, rewards: SHOWN_REWARDS };
const CUP = 'Masters Cup';
const GRAND_CUP = 'Grand Masters';

export const content: FeatureContent = {
  functions: {
    [Func.masterServer]: {
      name: CUP,
      desc: 'The weekly tournament of the realm.',
      icon: 'trophy-cup',
      level: LEVELS[Ranking.masterServer],
    },
    [Func.masterCrossServer]: {
      name: GRAND_CUP,
      desc: 'The weekly tournament of all realms.',
      icon: 'laurels-trophy',
      level: LEVELS[Ranking.masterCrossServer],
    },
  },
  // In hundredths of a percent of the stake.
  settings: { GUESS_WIN_RATE: 18000 },
  tables: [
    inServer.table,
    crossServer.table,
    // The title of replays. These matches belong to no map type, so their functions are the keys.
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      [
        { sk_type: Func.masterServer, sk_name: CUP, sk_getway: Func.masterServer, sk_toptenz: Ranking.masterServer },
        { sk_type: Func.masterCrossServer, sk_name: GRAND_CUP, sk_getway: Func.masterCrossServer, sk_toptenz: Ranking.masterCrossServer },
      ],
    ),
    table<s_toptenz_like_reward_item & { sk_id: number }>(
      's_toptenz_like_reward',
      ['sk_id'],
      [{ sk_id: Ranking.masterServer, sk_max_count: 2 }],
    ),
    adventureCard({
      ...card,
      place: 108,
      func: Func.masterServer,
      mood: 'gold',
      sign: 'trophy_cup',
      text: 'Ten rounds a week, one champion.',
    }),
    adventureCard({
      ...card,
      place: 109,
      func: Func.masterCrossServer,
      mood: 'night',
      sign: 'laurels_trophy',
      text: 'The masters of all realms meet.',
    }),
  ],
  packages: { ...inServer.packages, ...crossServer.packages, [SHOWN_REWARDS]: prize(100).map(([itemType]) => [itemType, 1]) },
  templates,
  skins: { btn_likeSkin: ticketButton('icon_rose_thumb_up_png') },
};
