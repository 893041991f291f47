/** The time-limited offers: what each of them sells, and when it is made. */
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import type { MoodName } from '#world/content/art/moods';
import type { Goods } from '#world/content/FeatureContent';
import { idsOf, pieceOf } from '#world/content/ids';
import { FIRST_MAP } from '#world/content/tables/maps';
import { CAMPS } from '../../hero/common/camps';

export type Occasion =
  /** The player passes this map of the main line, or this floor of a tower. */
  | { readonly map: number }
  | { readonly floor: number }
  | { readonly teamLevel: number }
  /** Any hero gets this many stars. */
  | { readonly star: number }
  /** This hero reaches this level. */
  | { readonly hero: number; readonly level: number }
  /** The player fights a battle of this map type. */
  | { readonly battle: number };

export interface Offer {
  readonly id: number;
  readonly title: string;
  readonly tab: string;
  readonly look: readonly [MoodName, string];
  readonly occasion: Occasion;
  /** The price in units of money. */
  readonly price: number;
  readonly goods: Goods;
}

const ARDEN = 101000;
const LYRA = 100110;
const TOWER_FLOOR = 6;

const towerOffer = (camp: number, hero: number): Offer => ({
  id: 2999 + camp,
  title: `${CAMPS[camp - 1].name} Tower Pack`,
  tab: 'Element Towers',
  look: [CAMPS[camp - 1].mood, CAMPS[camp - 1].sign],
  occasion: { floor: mapIdOf(MapType.elementTower1 + camp - 1, TOWER_FLOOR) },
  price: 30,
  goods: [
    [pieceOf(hero), 30],
    [Item.breakthroughStone, 200],
  ],
});

const breachOffer = (id: number, name: string, hero: number, level: number, price: number): Offer => ({
  id,
  title: `${name}'s Breakthrough`,
  tab: name,
  look: ['gold', 'upgrade'],
  occasion: { hero, level },
  price,
  goods: [
    [pieceOf(hero), 30],
    [Item.breakthroughStone, 10 * price],
    [Item.heroExperience, 2000 * price],
  ],
});

export const catalogue: readonly Offer[] = [
  {
    id: 700,
    title: "Pathfinder's Pack",
    tab: 'Pathfinder',
    look: ['forest', 'path-distance'],
    occasion: { map: FIRST_MAP + 16 },
    price: 6,
    goods: [
      [Item.diamonds, 120],
      [Item.recruitmentScroll, 3],
      [Item.gold, 100_000],
    ],
  },
  {
    id: 900,
    title: "Marshal's Pack",
    tab: 'Marshal',
    look: ['noon', 'rank-3'],
    occasion: { teamLevel: 32 },
    price: 30,
    goods: [
      [Item.recruitmentScroll, 10],
      [Item.sixHoursOfLearning, 3],
      [Item.sixHoursOfGold, 3],
    ],
  },
  {
    id: 3500,
    title: 'Rising Star Pack',
    tab: 'Rising Star',
    look: ['night', 'star-medal'],
    occasion: { star: 8 },
    price: 68,
    goods: [
      [Item.heroChest, 2],
      [Item.breakthroughStone, 600],
      [Item.recruitmentScroll, 15],
    ],
  },
  {
    id: 3700,
    title: "Climber's Pack",
    tab: 'Climber',
    look: ['dusk', 'evil-tower'],
    occasion: { floor: mapIdOf(MapType.trialTower, 20) },
    price: 30,
    goods: [
      [Item.smithsCrate, 3],
      [Item.breakthroughStone, 300],
    ],
  },
  {
    id: 3400,
    title: "Storyteller's Pack",
    tab: 'Storyteller',
    look: ['rose', 'open-book'],
    occasion: { battle: MapType.heroicBiography },
    price: 12,
    goods: [
      [Item.recruitmentScroll, 5],
      [Item.heroExperience, 50_000],
    ],
  },
  {
    id: 3810,
    title: "Slayer's Pack",
    tab: 'Slayer',
    look: ['ember', 'dragon-head'],
    occasion: { battle: MapType.openServerBoss },
    price: 30,
    goods: [
      [Item.smithsCrate, 2],
      [Item.cutRuby, 2],
      [Item.sixHoursOfLearning, 2],
    ],
  },
  towerOffer(1, 101005),
  towerOffer(2, 102202),
  towerOffer(3, 103200),
  towerOffer(4, 104201),
  breachOffer(3600, 'Arden', ARDEN, 41, 30),
  breachOffer(3601, 'Arden', ARDEN, 81, 68),
  breachOffer(3610, 'Lyra', LYRA, 41, 30),
];

export const packageOf = ({ id }: Offer): number => idsOf('activity', 23).row(catalogue.findIndex((offer) => offer.id === id) + 1);
