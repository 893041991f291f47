import { qualityConstants } from '#game/data/constants/quality';
import type { s_item_compose_item } from '#game/data/tables/s_item_compose';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, type ItemContent, Page } from '../FeatureContent';
import { pieceOf } from '../ids';
import { eudemons, heroes, placeholders } from './heroes';
import { table } from './table';

const item = (name: string, quality: number, page: Page, icon: string, desc: string, gift?: number): ItemContent => ({
  name,
  quality,
  page,
  icon,
  desc,
  gift,
});

const { none, things, chips, boxes, eggs, gems } = Page;

const plain: Record<number, ItemContent> = {
  [Item.teamExperience]: item('Team Experience', 3, none, 'own:exp', 'Raises the level of your team.'),
  [Item.information]: item('Sea Charts', 3, none, 'own:scroll', 'Your heroes find them on the road. Voyages cost them.'),
  [Item.siegePoints]: item('Siege Points', 4, none, 'siege-tower', 'What you have done for your guild before the forts.'),
  [Item.ore]: item('Ore', 3, none, 'ore', 'Dug from the mines of your guild.'),
  [Item.miningPoints]: item('Mining Points', 4, none, 'gold-mine', 'Earned for as long as you hold a mine.'),
  [Item.diamonds]: item('Diamonds', 5, none, 'own:diamond', 'Clear as starlight, and as rare.'),
  [Item.gold]: item('Gold', 4, none, 'own:coin', 'Every blade and every bridge is paid for with it.'),
  [Item.boundDiamonds]: item('Bound Diamonds', 4, none, 'own:gem', 'Diamonds that cannot be traded.'),
  [Item.breakthroughStone]: item('Breakthrough Stone', 5, things, 'own:stone', 'Lifts a hero into the next rank.'),
  [Item.guildHonour]: item('Guild Honour', 4, none, 'rally-the-troops', 'The thanks of your guild.'),
  [Item.heroExperience]: item('Hero Experience', 4, none, 'own:book', 'Raises the level of heroes.'),
  [Item.recruitmentScroll]: item('Recruitment Scroll', 4, things, 'tied-scroll', 'Calls one hero to your side.'),
  [Item.friendshipMedal]: item('Friendship Medal', 3, things, 'medal', 'Calls a hero who is fond of you.'),
  [Item.greaterSeal]: item(
    'Greater Seal',
    5,
    things,
    'aura',
    "Keeps a eudemon's passive skill from falling back, and a power skill of level 7.",
  ),
  [Item.lesserSeal]: item('Lesser Seal', 4, things, 'rune-stone', "Keeps a eudemon's power skill from falling back, up to level 6."),
  [Item.smithsHammer]: item("Smith's Hammer", 3, things, 'thor-hammer', 'Opens an Ember Egg at once.'),
  [Item.twoHoursOfGold]: item('Two Hours of Gold', 4, boxes, 'hourglass', 'The gold that your team earns in two hours, before bonuses.'),
  [Item.sixHoursOfGold]: item('Six Hours of Gold', 5, boxes, 'hourglass', 'The gold that your team earns in six hours, before bonuses.'),
  [Item.aDayOfGold]: item('A Day of Gold', 6, boxes, 'hourglass', 'The gold that your team earns in a day, before bonuses.'),
  [Item.twoHoursOfLearning]: item('Two Hours of Study', 4, boxes, 'spell-book', 'The hero experience of two hours, before bonuses.'),
  [Item.sixHoursOfLearning]: item('Six Hours of Study', 5, boxes, 'spell-book', 'The hero experience of six hours, before bonuses.'),
  [Item.chestOfTheRoad]: item(
    'Chest of the Road',
    5,
    boxes,
    'knapsack',
    'The gold, hero experience and Sea Charts of two hours, before bonuses.',
  ),
  [Item.heroChest]: item('Hero Chest', 5, boxes, 'locked-chest', 'A hero waits inside.', 6000002),
  [Item.smithsCrate]: item("Smith's Crate", 4, boxes, 'wooden-crate', 'Good steel, packed in straw.', 6000003),
  [Item.chestOfChoice]: { ...item('Chest of Choice', 5, boxes, 'chest', 'Four treasures, and you may keep one.'), choices: 6000005 },
  [Item.bagOfWonders]: item('Bag of Wonders', 4, boxes, 'swap-bag', 'Reach in and see what you get.', 6000004),
  [Item.emberEgg]: item('Ember Egg', 4, eggs, 'egg_80001_png', 'It is warm, and it moves. Few Ember Eggs hold a Pyros.'),
  [Item.frostEgg]: item('Frost Egg', 5, eggs, 'egg_80002_png', 'Snow falls when it rolls. Some Frost Eggs hold a Boreas.'),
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
      CUTS.map((cut, i): [number, ItemContent] => [
        base + 100 * place + i + 1,
        item(`${cut} ${stone}${numeral}`, i + 1, gems, `own:${stone.toLowerCase()}`, `Set in a god weapon, it raises ${raises}.`),
      ]),
    ),
  ),
);

const pieces = Object.fromEntries(
  Object.entries(heroes).map(([id, { name, star }]): [number, ItemContent] => {
    const quality = qualityConstants.GetCardQua(star);
    const piece = item(`Piece of ${name}`, quality, chips, '', `Thirty of them call ${name} to your side.`);
    return [
      pieceOf(Number(id)),
      {
        ...piece,
        sells: [
          [Item.gold, 50 * quality],
          [Item.heroExperience, 20 * quality],
        ],
      },
    ];
  }),
);

/** Heroes and eudemons are also items, so that they can be given and sold. */
const cards = Object.fromEntries(
  Object.entries({ ...heroes, ...placeholders }).map(([id, { name, star, intro }]): [number, ItemContent] => [
    Number(id),
    item(name, qualityConstants.GetCardQua(star), chips, '', intro),
  ]),
);

const eudemonItems = Object.fromEntries(
  Object.entries(eudemons).map(([id, { name, quality }]): [number, ItemContent] => [
    Number(id),
    item(name, qualityConstants.GetCardQua(quality), Page.none, '', 'A creature that fights beside heroes.'),
  ]),
);

/** The contents of packages, which belong to items, chapters and bosses. */
const packages: Readonly<Record<number, Goods>> = {
  6000002: [[102100, 1]],
  // The client counts one place of the bag for each crate.
  6000003: [[21209, 1]],
  6000004: [
    [Item.gold, 5000],
    [Item.heroExperience, 2000],
    [Item.breakthroughStone, 10],
    [Item.recruitmentScroll, 2],
    [Item.friendshipMedal, 5],
    [Item.diamonds, 50],
    [Item.smithsHammer, 1],
    [Item.gold, 20000],
    [Item.twoHoursOfGold, 1],
    [600102, 1],
  ],
  6000005: [
    [Item.breakthroughStone, 50],
    [Item.recruitmentScroll, 5],
    [Item.diamonds, 300],
    [21401, 1],
  ],
  // The rewards of daily tasks and daily points.
  5200001: [
    [Item.gold, 2000],
    [Item.heroExperience, 500],
  ],
  5200002: [
    [Item.gold, 1000],
    [Item.heroExperience, 1000],
  ],
  5200003: [
    [Item.diamonds, 10],
    [Item.recruitmentScroll, 2],
  ],
  5200004: [[Item.diamonds, 60]],
  5200005: [[Item.twoHoursOfGold, 1]],
  5200006: [
    [Item.diamonds, 150],
    [Item.breakthroughStone, 10],
  ],
  5100001: [
    [Item.diamonds, 100],
    [Item.recruitmentScroll, 2],
  ],
  5100002: [
    [Item.diamonds, 150],
    [Item.breakthroughStone, 30],
  ],
  5100003: [
    [Item.diamonds, 200],
    [Item.heroChest, 1],
  ],
  // A hero joins at the end of each chapter.
  5100011: [
    [103100, 1],
    [Item.diamonds, 100],
  ],
  5100012: [
    [102100, 1],
    [Item.diamonds, 150],
  ],
  5100013: [
    [101001, 1],
    [Item.diamonds, 200],
  ],
  5100014: [
    [104102, 1],
    [Item.diamonds, 250],
  ],
  5100015: [
    [103102, 1],
    [Item.diamonds, 300],
  ],
  5100016: [
    [105100, 1],
    [Item.diamonds, 400],
  ],
  ...Object.fromEntries(
    Array.from({ length: 60 }, (_, n): [number, Goods] => [
      5000001 + n,
      [
        [Item.teamExperience, 50 + 10 * n],
        // This is enough for the first two heroes to keep up with the team's level through the first chapter.
        [Item.gold, 200 + 120 * n],
        [Item.heroExperience, 150 + 120 * n],
        ...(n % 3 === 2 ? [[21001 + 100 * Math.min(7, Math.floor(n / 4)) + (n % 16), 1] as const] : []),
      ],
    ]),
  ),
};

const recipes = Object.keys(heroes).map((id) => ({ sk_id: Number(id), sk_item_type: pieceOf(Number(id)), sk_item_num: 30 }));

export const itemContent: FeatureContent = {
  items: { ...plain, ...jewels, ...pieces, ...cards, ...eudemonItems },
  packages,
  tables: [table<s_item_compose_item>('s_item_compose', ['sk_id'], recipes)],
};
