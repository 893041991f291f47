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

/** The shops of activities. The shop service sells their goods. */
export const rules = (): Feature => ({
  adds: [
    actShop(RUNE_MINE, {
      type: 203,
      wares: shelf(ActCoin.mine, [Prize.prism, 5], [Prize.recastStone, 10], [Token.pick, 1], [Prize.runeDust, 100]),
    }),
    actShop(TALENT_BOX, {
      type: 207,
      wares: shelf(
        ActCoin.talentBox,
        [Prize.grandTalentBox, 1],
        [Prize.greaterTalentBox, 1],
        [Token.talentKey, 1],
        [Prize.talentDust, 100],
      ),
    }),
    actShop(COMPASS, {
      type: 210,
      wares: shelf(ActCoin.compass, [Thing.chestOfChoice, 1], [Thing.stormEgg, 1], [Token.needle, 1], [Thing.scroll, 1]),
    }),
    actShop(FAIR, {
      type: 205,
      refresh: paidOnly,
      wares: shelf(ActCoin.fair, [Thing.heroChest, 1], [Thing.bagOfWonders, 2], [Token.eggHammer, 1], [Thing.hammer, 2]),
    }),
    actShop(SOUL_MARKET, {
      type: 206,
      refresh: paidOnly,
      wares: shelf(Coin.heroSouls, [Prize.royalSummons, 1], [Thing.greaterSeal, 1], [Thing.scroll, 1], [Thing.heroExp, 3000]),
    }),
    actShop(TAILOR, {
      type: 218,
      wares: shelf(ActCoin.skin, [Prize.thawSkin, 1], [Prize.skinVoucher, 10], [Token.skinTicket, 1], [Thing.scroll, 1]),
    }),
    actShop(BEAST_SHOP, {
      type: 219,
      wares: shelf(ActCoin.yearBoss, [Thing.chestOfChoice, 1], [Thing.emberEgg, 1], [Prize.royalSummons, 1], [Coin.eudemon, 100]),
    }),
    ...SEASONS.map(({ id }, i) =>
      actShop(id, {
        type: FIRST_SEASON_SHOP + i,
        wares: shelf(id, [Thing.heroChest, 1], [SEASON_EGGS[i], 1], [Thing.lesserSeal, 2], [Thing.scroll, 1]),
      }),
    ),
    actShop(EUDEMON_STALL, { type: 209, resets: eachDay, wares: EUDEMON_WARES }),
    actShop(FORTUNE_STALL, { type: 211, resets: eachDay, wares: FORTUNE_WARES }),
  ],
});
