import { msUntil } from '#game/model/packedTimes';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { Button } from '#platform/ui/controls/Button';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { diamondsOfPack, goodsParts, hasPackage, showGoods } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';

/** The fourth slot is for the package's diamonds. */
const ITEM_SLOTS = 3;

export const rechargePackParts = { ...goodsParts, btnBuy: Button };

/** The special pack of an activity, for money. The activity's first parameter names its package; the server keeps the limit. */
export abstract class RechargePackPage extends ActPage<typeof rechargePackParts> {
  protected readonly spec: PageSpec;

  protected constructor(window: number, act: number) {
    super();
    this.spec = { window, act, countdown: { to: 'end', label: 'lbl_time' } };
  }

  IsShowTime(): boolean {
    return !!this.info && msUntil(this.info.endTime) > 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.info && DoAddRmb(this.info.u32Param1));
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    const packageId = info.u32Param1;
    const items = info.ArrActItem.at(0)?.ArrItem.slice(0, ITEM_SLOTS) ?? [];
    showGoods(ui, hasPackage(packageId) ? [...items, diamondsOfPack(packageId)] : items);
    ui.btnBuy.label = priceOfPack(packageId);
  }
}
