import { Attr } from '#wire/Attr';
import { type Ware, ware } from '#world/features/shop/goods/Shop';
import { HOLY_SEAL, INCENSE } from '../clergy/content';
import { CRYSTAL_KEY } from '../crystal/content';
import { pieceOf, RADIANCE, relicOf } from '../saints/content';
import { TOTEM_DUST } from '../totems/content';
import { CAMPS } from './camps';
import { upTo } from './gifts';

const TALENT_BOOK = 63;

const forGold = (itemType: number, amount: number, gold: number): Ware => ware([itemType, amount], [Attr.gold, gold], { limit: 5 });
const forDiamonds = (itemType: number, amount: number, diamonds: number): Ware =>
  ware([itemType, amount], [Attr.diamonds, diamonds], { limit: 3 });

/** The goods of the supply shop for titles, totems, saints, talents and the crystal. */
export const growthSupplies = (): Ware[] => [
  forGold(INCENSE, 20, 30_000),
  forGold(TOTEM_DUST, 20, 20_000),
  forGold(TALENT_BOOK, 2, 20_000),
  forDiamonds(HOLY_SEAL, 1, 100),
  forDiamonds(CRYSTAL_KEY, 10, 100),
  forDiamonds(RADIANCE, 10, 80),
  ...upTo(6).flatMap((saint) => [forDiamonds(pieceOf(saint), 10, 200), forDiamonds(relicOf(saint), 1, 500)]),
  ...CAMPS.flatMap(({ camp }) => [forGold(170 + camp, 5, 40_000), forDiamonds(176 + camp, 1, 80)]),
];
