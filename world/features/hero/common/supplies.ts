import { Item } from '#wire/Item';
import { type Ware, ware } from '#world/features/shop/goods/Shop';
import { pieceOf, RADIANCE, relicOf } from '../saints/content';
import { CAMPS } from './camps';
import { upTo } from './gifts';

const forGold = (itemType: number, amount: number, gold: number): Ware => ware([itemType, amount], [Item.gold, gold], { limit: 5 });
const forDiamonds = (itemType: number, amount: number, diamonds: number, limit = 3): Ware =>
  ware([itemType, amount], [Item.diamonds, diamonds], { limit });

/** The goods of the supply shop for titles, totems, saints, talents and the crystal. */
export const growthSupplies = (): Ware[] => [
  forGold(Item.incense, 20, 30_000),
  forGold(Item.totemDust, 20, 20_000),
  forGold(Item.talentBook, 2, 20_000),
  forDiamonds(Item.holySeal, 1, 100),
  forDiamonds(Item.crystalKey, 10, 100),
  forDiamonds(RADIANCE, 10, 80),
  ...upTo(6).flatMap((saint) => [forDiamonds(pieceOf(saint), 10, 200), forDiamonds(relicOf(saint), 1, 500, 1)]),
  ...CAMPS.flatMap(({ camp }) => [forGold(170 + camp, 5, 40_000), forDiamonds(176 + camp, 1, 80)]),
];
