import { Item } from '#wire/Item';
import type { Feature } from '#world/game/Feature';
import { eachDay } from '../../shop/goods/Shop';
import { FORTUNE_STALL } from '../draws/things';
import { COMPASS, RUNE_MINE, TALENT_BOX } from '../pickCard/activities';
import { BEAST_SHOP, EUDEMON_STALL, FAIR, SEASONS, SOUL_MARKET, TAILOR } from './activities';
import { actShop } from './actShop';
import { EUDEMON_WARES, FORTUNE_WARES, shelf } from './wares';

const FIRST_SEASON_SHOP = 214;
const SEASON_EGGS = [Item.groveEgg, Item.stormEgg, Item.emberEgg, Item.frostEgg];
const paidOnly = { free: 0 };

/** The shops of activities. The rules in `shop/goods` sell their wares. */
export const rules = (): Feature => ({
  adds: [
    actShop(RUNE_MINE, {
      type: 203,
      wares: shelf(Item.mineScrip, [Item.prism, 50], [Item.recastStone, 100], [Item.runePick, 5], [Item.runeDust, 300]),
    }),
    actShop(TALENT_BOX, {
      type: 207,
      wares: shelf(Item.scholarCoin, [Item.grandTalentBox, 5], [Item.greaterTalentBox, 8], [Item.talentKey, 5], [Item.talentDust, 100]),
    }),
    actShop(COMPASS, {
      type: 210,
      wares: shelf(Item.doubloon, [Item.stormEgg, 1], [Item.chestOfChoice, 2], [Item.compassNeedle, 5], [Item.recruitmentScroll, 1]),
    }),
    actShop(FAIR, {
      type: 205,
      refresh: paidOnly,
      wares: shelf(Item.fairToken, [Item.heroChest, 1], [Item.luckyKey, 3], [Item.goldenMallet, 5], [Item.smithsHammer, 2]),
    }),
    actShop(SOUL_MARKET, {
      type: 206,
      refresh: paidOnly,
      wares: shelf(
        Item.heroSoul,
        [Item.royalSummons, 10],
        [Item.greaterSeal, 6],
        [Item.recruitmentScroll, 3],
        [Item.heroExperience, 30000],
        10,
      ),
    }),
    actShop(TAILOR, {
      type: 218,
      wares: shelf(
        Item.silkThread,
        [Item.queenOfTheThaw, 1],
        [Item.skinVoucher, 10],
        [Item.wardrobeTicket, 5],
        [Item.recruitmentScroll, 1],
      ),
    }),
    actShop(BEAST_SHOP, {
      type: 219,
      wares: shelf(Item.beastFang, [Item.emberEgg, 1], [Item.chestOfChoice, 2], [Item.royalSummons, 1], [Item.spiritDust, 100]),
    }),
    ...SEASONS.map(({ id }, i) =>
      actShop(id, {
        type: FIRST_SEASON_SHOP + i,
        wares: shelf(id, [Item.heroChest, 1], [SEASON_EGGS[i], 1], [Item.lesserSeal, 5], [Item.recruitmentScroll, 1]),
      }),
    ),
    actShop(EUDEMON_STALL, { type: 209, resets: eachDay, wares: EUDEMON_WARES }),
    actShop(FORTUNE_STALL, { type: 211, resets: eachDay, wares: FORTUNE_WARES }),
  ],
});
