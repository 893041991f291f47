import { s_7day } from '#game/data/tables/s_7day';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { CARNIVAL_WEEKS, daysOfWeek, GetEndDay2, GetNowDay, SHOP_TAG } from '#game/ui/activity/carnival/carnivalDays';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Item } from '#wire/Item';

/**
 * The tags with a dot, by day. The entry of each week's `boxAct` is not empty if one of its boxes can be opened. Without a carnival the map
 * is empty.
 */
export function carnivalDots(): Map<number, ReadonlySet<number>> {
  const { Ins: activities } = ActInfoMgr;
  const dots = new Map<number, ReadonlySet<number>>();
  if (!CARNIVAL_WEEKS.some(({ openAct }) => activities.IsOpen(openAct))) return dots;
  for (const [opType, { boxAct, shopType }] of CARNIVAL_WEEKS.entries()) {
    const today = GetNowDay(opType);
    const hasDot = (day: number, tag: number) =>
      s_7day.Ins.QueryTag(day, tag).some(({ ActID, sk_task_id }) =>
        tag === SHOP_TAG
          ? today <= GetEndDay2(opType) && isBargain(shopType, sk_task_id)
          : activities.QueryActItemPrg(ActID, sk_task_id)?.canGet,
      );
    for (const day of daysOfWeek(opType)) dots.set(day, new Set([1, 2, 3, SHOP_TAG].filter((tag) => day <= today && hasDot(day, tag))));
    dots.set(boxAct, new Set(activities.QueryIsCanGet(boxAct) ? [0] : []));
  }
  return dots;
}

/** Whether the goods cost one diamond and are not sold out. */
function isBargain(shopType: number, goodsId: number): boolean {
  const goods = ZXShopMgr.Ins.GetShopItem(shopType, goodsId);
  return goods?.PriceType1 === Item.diamonds && goods.PriceNum1 === 1 && goods.hasBuyNum < goods.maxBuyNum;
}
