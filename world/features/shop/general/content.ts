import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Func } from '#wire/Func';
import type { FeatureContent } from '#world/content/kit';
import { soundEffects } from '#world/content/sounds/effects';
import { shopPictures } from '../base/content';

/** The times of day (HHMM) at which the general shop gets back a free refresh. */
export const RECOVERIES = [1200, 1800];

export const content: FeatureContent = {
  settings: {
    REFRESH_SHOP_RECOVER_TIME1: RECOVERIES[0],
    REFRESH_SHOP_RECOVER_TIME2: RECOVERIES[1],
    TREASURESHOP_REDPOINT: 100005,
    HEROSHOP_REDPOINT: 1000,
  },
  functions: {
    [Func.shop]: { name: 'Treasure Shop', desc: 'Six finds, restocked every day.', icon: 'open-treasure-chest', level: 11 },
    [Func.shop24]: { name: 'Hero Shop', desc: 'Pieces of heroes for their souls.', icon: 'swordman', level: 13 },
    [Func.talentShop]: { name: 'Supply Shop', desc: 'What a growing team needs.', icon: 'swap-bag', level: 13 },
    [Func.leagueShop]: { name: 'Family Shop', desc: 'For the crests of your family.', icon: 'griffin-shield', level: 30 },
    [Func.ingotShops]: { name: 'Diamond Stall', desc: 'Everything for diamonds.', icon: 'cut-diamond', level: 11 },
  },
  // The number of paid refreshes of the treasure shop a day, by VIP level and by growth-VIP level.
  privileges: { 10: (vip) => 5 + vip, 504: [0, 1, 2, 3, 4, 5] },
  pictures: () =>
    shopPictures({
      [ShopType.heroes]: ['Heroes', 'dusk', 'swordman'],
      [ShopType.league]: ['Family', 'forest', 'griffin-shield'],
      [ShopType.talents]: ['Supplies', 'desert', 'swap-bag'],
      [ShopType.ingots]: ['Diamond Stall', 'frost', 'cut-diamond'],
    }),
  sounds: { shangdian_mp3: soundEffects.kaiqi_mp3 },
};
