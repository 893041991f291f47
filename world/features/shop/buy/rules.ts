import type { s_item_type_item } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgKVRE';
import type { Feature, RequestOf } from '#world/game/Feature';
import { answer, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { shops, ware } from '../goods/Shop';

const priceOf = ZX_GLOBAL.GetTmpShopGoodsPrice;

/** Purchases outside a shop window: temporary items, and items that have their price in their own row. */
export const rules = (): Feature => ({
  adds: [
    shops.add({
      type: ShopType.tempItems,
      wares: [
        ware([Item.recruitmentScroll, 1], [Item.boundDiamonds, priceOf(63001)], { id: 63001, tenFor: priceOf(63002) }),
        ware([Item.recruitmentScroll, 10], [Item.boundDiamonds, priceOf(63002)], { id: 63002 }),
      ],
    }),
  ],
  answers: [answer(wire.BuyItemReq, buyItem, (session) => session.send(wire.OnBuyItemRet, { ok: 0 }))],
});

function buyItem(session: Session, { itemType, num }: RequestOf<typeof wire.BuyItemReq>): void {
  const row = session.server.tables.row<s_item_type_item>('s_item_type', { sk_id: itemType });
  refuseUnless(row?.sk_cost_item_type && row.sk_cost_item_num && num > 0, `${num} of item ${itemType} are not for sale`);
  take(session, [{ itemType: row.sk_cost_item_type, amount: row.sk_cost_item_num * num }]);
  give(session, [{ itemType, amount: num }], GainGroup.itemUse);
  session.send(wire.OnBuyItemRet, { ok: 1 });
}
