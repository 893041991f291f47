import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { barePrice, purchasesLeft, soldPacks } from './actPacks';

/** The package that brings all daily packs of the recharge centre at once. */
export const dailyBundle = (): number => s_config.Ins.QueryVal('ONE_CLICK_BUY_GRADE_ID');

/** How much the player saves if he buys the bundle and not the remaining daily packs one by one. If he saves nothing, it is not sold. */
export function savingOfBundle(): number {
  const price = barePrice(dailyBundle());
  const oneByOne = soldPacks(ZX_GLOBAL.AllDailySinglePay).reduce((sum, pack) => sum + barePrice(pack.packageId) * purchasesLeft(pack), 0);
  return price ? Number((oneByOne - price).toFixed(2)) : 0;
}
