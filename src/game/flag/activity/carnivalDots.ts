import { s_7day } from '#game/data/tables/s_7day';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { CARNIVAL_WEEKS, daysOfWeek, GetEndDay2, GetNowDay, SHOP_TAG } from '#game/ui/activity/carnival/carnivalDays';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { Attr } from '#wire/Attr';

const TAGS = [1, 2, 3, SHOP_TAG];

/** By day, the tags with a dot; and by the activity of each week's boxes, whether one can be opened. Empty without a carnival. */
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
    for (const day of daysOfWeek(opType)) dots.set(day, new Set(TAGS.filter((tag) => day <= today && hasDot(day, tag))));
    dots.set(boxAct, new Set(activities.QueryIsCanGet(boxAct) ? [0] : []));
  }
  return dots;
}

/** It costs one diamond and is not sold out. */
function isBargain(shopType: number, goodsId: number): boolean {
  const goods = ZXShopMgr.Ins.GetShopItem(shopType, goodsId);
  return goods?.PriceType1 === Attr.diamonds && goods.PriceNum1 === 1 && goods.hasBuyNum < goods.maxBuyNum;
}
