import { Item } from '#wire/Item';
import { type Ware, ware } from '#world/features/shop/goods/Shop';
import { GEM_POUCH } from '../gems/content';
import { godWeapons, RELIC_SHARD, STAR_METAL } from '../godWeapon/content';
import { FIRST_HEART, HEART_DUST } from '../hearts/content';
import { CAMP_SEAL, GOD_IRON } from './content';

/** The goods for the forge and for god weapons in the diamond shop. */
export const forgeWares = (): Ware[] => [
  ware([GOD_IRON, 10], [Item.diamonds, 200], { limit: 5 }),
  ware([CAMP_SEAL, 1], [Item.diamonds, 100], { limit: 4 }),
  ware([RELIC_SHARD, 10], [Item.diamonds, 300], { limit: 10 }),
  ware([STAR_METAL, 10], [Item.diamonds, 150], { limit: 10 }),
  ware([GEM_POUCH, 1], [Item.diamonds, 120], { limit: 10 }),
  ware([FIRST_HEART, 1], [Item.diamonds, 900], { limit: 1 }),
  ware([HEART_DUST, 20], [Item.diamonds, 200], { limit: 5 }),
  ware([Item.threeDayGift, 1], [Item.diamonds, 380], { limit: 1 }),
  { title: 'Shards of Choice', items: godWeapons.map(({ shard }) => [shard, 5]), price: [[Item.diamonds, 200]], chooseOne: true, limit: 4 },
];
