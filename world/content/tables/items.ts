import { qualityConstants } from '#game/data/constants/quality';
import type { s_item_compose_item } from '#game/data/tables/s_item_compose';
import { type FeatureContent, type Goods, type Item, Page } from '../FeatureContent';
import { eudemons, heroes, placeholders } from './heroes';
import { table } from './table';

const item = (name: string, quality: number, page: Page, icon: string, desc: string, gift?: number): Item => ({
  name,
  quality,
  page,
  icon,
  desc,
  gift,
});

const { none, things, chips, boxes, eggs, gems } = Page;

const plain: Record<number, Item> = {
  3: item('Team Experience', 3, none, 'own:exp', 'Raises the level of your team.'),
  24: item('Information', 3, none, 'own:scroll', 'Scouts bring it home. Voyages cost it.'),
  58: item('Siege Points', 4, none, 'siege-tower', 'What you have done for your guild before the forts.'),
  59: item('Ore', 3, none, 'ore', 'Dug from the mines of your guild.'),
  88: item('Mining Points', 4, none, 'gold-mine', 'Earned for as long as you hold a mine.'),
  100: item('Diamonds', 5, none, 'own:diamond', 'Clear as starlight, and as rare.'),
  101: item('Gold', 4, none, 'own:coin', 'Every blade and every bridge is paid for with it.'),
  102: item('Bound Diamonds', 4, none, 'own:gem', 'Diamonds that cannot be traded.'),
  104: item('Breakthrough Stone', 5, things, 'own:stone', 'Lifts a hero into the next rank.'),
  108: item('Guild Honour', 4, none, 'rally-the-troops', 'The thanks of your guild.'),
  300: item('Hero Experience', 4, none, 'own:book', 'Raises the level of heroes.'),
  301: item('Recruitment Scroll', 4, things, 'tied-scroll', 'Calls one hero to your side.'),
  302: item('Friendship Medal', 3, things, 'medal', 'Calls a hero who is fond of you.'),
  298: item('Greater Seal', 5, things, 'aura', "Keeps a eudemon's skill from falling back."),
  299: item('Lesser Seal', 4, things, 'rune-stone', "Keeps a eudemon's skill from falling back."),
  230: item("Smith's Hammer", 3, things, 'thor-hammer', 'Opens an Ember Egg at once.'),
  500: item('Two Hours of Gold', 4, boxes, 'hourglass', 'All the gold that your team earns in two hours.'),
  501: item('Six Hours of Gold', 5, boxes, 'hourglass', 'All the gold that your team earns in six hours.'),
  502: item('A Day of Gold', 6, boxes, 'hourglass', 'All the gold that your team earns in a day.'),
  510: item('Two Hours of Learning', 4, boxes, 'spell-book', 'All the hero experience of two hours.'),
  511: item('Six Hours of Learning', 5, boxes, 'spell-book', 'All the hero experience of six hours.'),
  540: item('Chest of the Road', 5, boxes, 'knapsack', 'All that your team earns in two hours.'),
  50001: item('Hero Chest', 5, boxes, 'locked-chest', 'A hero waits inside.', 6000002),
  51001: item("Smith's Crate", 4, boxes, 'wooden-crate', 'Good steel, packed in straw.', 6000003),
  57001: { ...item('Chest of Choice', 5, boxes, 'chest', 'Four treasures, and you may keep one.'), choices: 6000005 },
  90001: item('Bag of Wonders', 4, boxes, 'swap-bag', 'Reach in and see what you get.', 6000004),
  80001: item('Ember Egg', 4, eggs, 'egg_80001_png', 'It is warm, and it moves.'),
  80002: item('Frost Egg', 5, eggs, 'egg_80002_png', 'Snow falls when it rolls.'),
};

/** The qualities of gems; each star is one. A gem's id is its type × 1000 + its place × 100 + its star. */
const CUTS = ['Chipped', 'Rough', 'Cut', 'Polished', 'Fine', 'Flawless', 'Radiant', 'Royal', 'Celestial', 'Eternal'];
const PLACES = ['', ' II', ' III', ' IV', ' V', ' VI'];
const stones = [
  [600100, 'Ruby', 'attack'],
  [601100, 'Sapphire', 'defence'],
  [602100, 'Emerald', 'health'],
] as const;
export const jewels = Object.fromEntries(
  stones.flatMap(([base, stone, raises]) =>
    PLACES.flatMap((numeral, place) =>
      CUTS.map((cut, i): [number, Item] => [
        base + 100 * place + i + 1,
        item(`${cut} ${stone}${numeral}`, i + 1, gems, `own:${stone.toLowerCase()}`, `Set in a god weapon, it raises ${raises}.`),
      ]),
    ),
  ),
);

const CHIP = 2_000_000;
const pieces = Object.fromEntries(
  Object.entries(heroes).map(([id, { name, star }]): [number, Item] => {
    const quality = qualityConstants.GetCardQua(star);
    const piece = item(`Piece of ${name}`, quality, chips, '', `Thirty of them call ${name} to your side.`);
    return [
      Number(id) + CHIP,
      {
        ...piece,
        sells: [
          [101, 50 * quality],
          [300, 20 * quality],
        ],
      },
    ];
  }),
);

/** Heroes and eudemons are also items, so that they can be given and sold. */
const cards = Object.fromEntries(
  Object.entries({ ...heroes, ...placeholders }).map(([id, { name, star, intro }]): [number, Item] => [
    Number(id),
    item(name, qualityConstants.GetCardQua(star), chips, '', intro),
  ]),
);

const spirits = Object.fromEntries(
  Object.entries(eudemons).map(([id, { name, quality }]): [number, Item] => [
    Number(id),
    item(name, qualityConstants.GetCardQua(quality), Page.none, '', 'A spirit that fights beside heroes.'),
  ]),
);

/** The contents of packages, which belong to items, chapters and bosses. */
const packages: Readonly<Record<number, Goods>> = {
  6000002: [[102100, 1]],
  // The client counts one place of the bag for each crate.
  6000003: [[21209, 1]],
  6000004: [
    [101, 5000],
    [300, 2000],
    [104, 10],
    [301, 2],
    [302, 5],
    [100, 50],
    [230, 1],
    [101, 20000],
    [500, 1],
    [600102, 1],
  ],
  6000005: [
    [104, 50],
    [301, 5],
    [100, 300],
    [21401, 1],
  ],
  // The rewards of daily tasks and daily points.
  5200001: [
    [101, 2000],
    [300, 500],
  ],
  5200002: [
    [101, 1000],
    [300, 1000],
  ],
  5200003: [
    [100, 10],
    [301, 2],
  ],
  5200004: [[100, 20]],
  5200005: [[500, 1]],
  5200006: [
    [100, 60],
    [104, 10],
  ],
  5100001: [
    [100, 100],
    [301, 2],
  ],
  5100002: [
    [100, 150],
    [104, 30],
  ],
  5100003: [
    [100, 200],
    [50001, 1],
  ],
  // A hero joins at the end of each chapter.
  5100011: [
    [103100, 1],
    [100, 100],
  ],
  5100012: [
    [102100, 1],
    [100, 150],
  ],
  5100013: [
    [101001, 1],
    [100, 200],
  ],
  5100014: [
    [104102, 1],
    [100, 250],
  ],
  5100015: [
    [103102, 1],
    [100, 300],
  ],
  5100016: [
    [105100, 1],
    [100, 400],
  ],
  ...Object.fromEntries(
    Array.from({ length: 60 }, (_, n): [number, Goods] => [
      5000001 + n,
      [
        [3, 50 + 10 * n],
        // This is enough for the first two heroes to keep up with the team's level through the first chapter.
        [101, 200 + 120 * n],
        [300, 150 + 120 * n],
        ...(n % 3 === 2 ? [[21001 + 100 * Math.min(7, Math.floor(n / 4)) + (n % 16), 1] as const] : []),
      ],
    ]),
  ),
};

const recipes = Object.keys(heroes).map((id) => ({ sk_id: Number(id), sk_item_type: Number(id) + CHIP, sk_item_num: 30 }));

export const itemContent: FeatureContent = {
  items: { ...plain, ...jewels, ...pieces, ...cards, ...spirits },
  packages,
  tables: [table<s_item_compose_item>('s_item_compose', ['sk_id'], recipes)],
};
