import type { Feature } from '#world/game/Feature';
import { eachDay } from '../../shop/goods/Shop';
import { Coin, Thing } from '../../shop/goods/things';
import { ActCoin, FORTUNE_STALL, Prize, Token } from '../draws/things';
import { COMPASS, RUNE_MINE, TALENT_BOX } from '../pickCard/activities';
import { BEAST_SHOP, EUDEMON_STALL, FAIR, SEASONS, SOUL_MARKET, TAILOR } from './activities';
import { actShop } from './actShop';
import { EUDEMON_WARES, FORTUNE_WARES, shelf } from './wares';

const FIRST_SEASON_SHOP = 214;
const SEASON_EGGS = [Thing.groveEgg, Thing.stormEgg, Thing.emberEgg, Thing.frostEgg];
const paidOnly = { free: 0 };

/** The shops of activities. The rules in `shop/goods` sell their wares. */
export const rules = (): Feature => ({
  adds: [
    actShop(RUNE_MINE, {
      type: 203,
      wares: shelf(ActCoin.mine, [Prize.prism, 50], [Prize.recastStone, 100], [Token.pick, 5], [Prize.runeDust, 300]),
    }),
    actShop(TALENT_BOX, {
      type: 207,
      wares: shelf(
        ActCoin.talentBox,
        [Prize.grandTalentBox, 5],
        [Prize.greaterTalentBox, 8],
        [Token.talentKey, 5],
        [Prize.talentDust, 100],
      ),
    }),
    actShop(COMPASS, {
      type: 210,
      wares: shelf(ActCoin.compass, [Thing.stormEgg, 1], [Thing.chestOfChoice, 2], [Token.needle, 5], [Thing.scroll, 1]),
    }),
    actShop(FAIR, {
      type: 205,
      refresh: paidOnly,
      wares: shelf(ActCoin.fair, [Thing.heroChest, 1], [Token.luckyKey, 3], [Token.eggHammer, 5], [Thing.hammer, 2]),
    }),
    actShop(SOUL_MARKET, {
      type: 206,
      refresh: paidOnly,
      wares: shelf(Coin.heroSouls, [Prize.royalSummons, 10], [Thing.greaterSeal, 6], [Thing.scroll, 3], [Thing.heroExp, 30000], 10),
    }),
    actShop(TAILOR, {
      type: 218,
      wares: shelf(ActCoin.skin, [Prize.thawSkin, 1], [Prize.skinVoucher, 10], [Token.skinTicket, 5], [Thing.scroll, 1]),
    }),
    actShop(BEAST_SHOP, {
      type: 219,
      wares: shelf(ActCoin.yearBoss, [Thing.emberEgg, 1], [Thing.chestOfChoice, 2], [Prize.royalSummons, 1], [Coin.eudemon, 100]),
    }),
    ...SEASONS.map(({ id }, i) =>
      actShop(id, {
        type: FIRST_SEASON_SHOP + i,
        wares: shelf(id, [Thing.heroChest, 1], [SEASON_EGGS[i], 1], [Thing.lesserSeal, 5], [Thing.scroll, 1]),
      }),
    ),
    actShop(EUDEMON_STALL, { type: 209, resets: eachDay, wares: EUDEMON_WARES }),
    actShop(FORTUNE_STALL, { type: 211, resets: eachDay, wares: FORTUNE_WARES }),
  ],
});
