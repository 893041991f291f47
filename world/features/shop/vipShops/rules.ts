import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import { actHooks, payLine } from '#world/features/activity/frame/server';
import type { Feature } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { eachDay, shops } from '../goods/Shop';
import { VIP_PACKS } from './activities';
import { dailyWares, vipGifts } from './wares';

/** Goods that only VIPs can buy: gifts that can be bought once, and the wares of the day and of the week. */
export const rules = (): Feature => ({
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
