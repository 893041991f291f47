import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import { actHooks, payLine } from '#world/features/activity/frame/server';
import type { Feature } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { eachDay, shops } from '../goods/Shop';
import { findShop, isUnlocked, stockOf, waresOf } from '../goods/stock';
import { VIP_PACKS } from './activities';
import { dailyWares, vipGifts } from './wares';

/** Goods that only VIPs can buy: gifts that can be bought once, and the wares of the day and of the week. */
export const rules = (): Feature => ({
  // He has all gifts of his level, and today's cheapest ware.
  upToDate(actor) {
    for (const { type, limit } of [{ type: ShopType.vipGifts }, { type: ShopType.vip, limit: 1 }]) {
      const shop = findShop(actor, type);
      if (!shop) continue;
      for (const ware of waresOf(actor, shop).slice(0, limit)) if (isUnlocked(actor, ware)) stockOf(actor, shop).bought[ware.id] = 1;
    }
  },
  adds: [
    shops.add({ type: ShopType.vipGifts, wares: vipGifts }),
    shops.add({ type: ShopType.vip, resets: eachDay, wares: dailyWares }),
    actHooks.add(VIP_PACKS, {
      mayBuy: ({ player }, { activity }) => attributeOf(player, Attr.vipLevel) >= (activity.params?.[3] ?? 0),
      bought(actor, run) {
        const index = run.state.progress++;
        if (run.activity.lines?.[index]) payLine(actor, run, index);
      },
    }),
  ],
});
