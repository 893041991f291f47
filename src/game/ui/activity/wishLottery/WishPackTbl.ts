import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { showRewards } from '#game/ui/common/showRewards';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { diamondsOfPack } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { GetAstrictDes, type ListedPack } from '../packs/listedPacks';

const parts = { title: Label, prg_num: Label, prg_bar: optional(ProgressBar), item: each(Component, 0, 3), btnDo: Button };

/** A pack that helps with wishes. It is an activity of its own, whose second parameter is its package. */
export class WishPackTbl extends BaseItemRenderer<typeof parts, ListedPack> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnDo, () => DoAddRmb(this.data.packageId));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { actInfo, packageId, items, limit, bought, IsSellAll } = this.data;
    const diamonds = diamondsOfPack(packageId);
    ui.title.text = actInfo.title;
    ui.prg_num.text = GetAstrictDes(actInfo.u32Param3, limit);
    if (ui.prg_bar) ui.prg_bar.value = IsSellAll ? 0 : 100 - (100 * bought) / limit;
    showRewards(ui.item, diamonds.itemNum ? [...items, diamonds] : items);
    ui.btnDo.enabled = !IsSellAll;
    ui.btnDo.label = priceOfPack(packageId);
  }
}

registerView('WishPackTbl', WishPackTbl, parts, 'Activity_Wishhelp_tblSkin');
