/*
 * Draws one row of a pack list and handles its button. When the data changes, the row fills
 * whichever parts its skin has; a tap later reads the same data to claim a free line or to buy the
 * package. The row classes share this code and differ in the skin they are registered with, which
 * is why most parts are optional.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { showRewards } from '#game/ui/common/showRewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import { checkNeeded } from '#game/ui/shop/goods/needless';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { buyInAct, diamondsOfPack, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { claimLine } from '../frame/page/requests';
import { BuyLimit, GetAstrictDes, type ListedPack } from './listedPacks';

const FREE = 714400001;

/** The skins name the same things differently: `title` or `desc`, `prg_num` or `left_num`, `btnDo` or `btnGo`. */
const parts = {
  item: each(Component, 0, 3),
  title: optional(Label),
  desc: optional(Label),
  prg_num: optional(Label),
  left_num: optional(Label),
  prg_bar: optional(ProgressBar),
  btnDo: optional(Button),
  btnGo: optional(Button),
};

/** A pack with its limit and its price. One without a package is free, and is claimed. */
class ListedPackTbl extends BaseItemRenderer<typeof parts, ListedPack> {
  /**
   * The handler reads `this.data` at the moment of the tap, so a row that has been given another
   * pack acts on the new one.
   */
  override OnCreateTbl(): void {
    this.tap(this.button, () => this.OnBtnBuy());
  }

  OnDataChg(): void {
    const { ui, button } = this;
    const { actInfo, packageId, items, limit, bought, IsSellAll } = this.data;
    const limitText = ui.prg_num ?? ui.left_num;
    if (ui.title) ui.title.text = actInfo.title;
    if (ui.desc) ui.desc.text = actInfo.ArrActItem.at(0)?.title ?? '';
    if (limitText) limitText.text = GetAstrictDes(actInfo.u32Param3, limit);
    // The bar shows what is left: 1 bought of 4 gives 75, and more purchases than the limit give
    // 0. `limit || 1` avoids 0 / 0, whose NaN would pass through Math.max.
    if (ui.prg_bar) ui.prg_bar.value = actInfo.u32Param3 === BuyLimit.none ? 100 : 100 * Math.max(0, 1 - bought / (limit || 1));
    showRewards(ui.item, [...items, diamondsOfPack(packageId)]);
    if (!button) return;
    button.label = hasPackage(packageId) ? priceOfPack(packageId) : strGet(FREE);
    button.enabled = !IsSellAll;
  }

  private get button(): Button | undefined {
    return this.ui.btnDo ?? this.ui.btnGo;
  }

  private OnBtnBuy(): void {
    const { actInfo, packageId, items, bought } = this.data;
    // Each claim moves the activity on by one line, so the count of claims is the index of the
    // next: after 2 claims it is the third line. Past the end there is no line, and nothing is
    // sent.
    const line = actInfo.ArrActItem.at(bought);
    // Free lines are claimed without asking `checkNeeded`, which can hold back a purchase only.
    if (!hasPackage(packageId)) line && claimLine(line.id);
    else if (checkNeeded(items)) buyInAct(actInfo.ActID, packageId);
  }
}

export class WndAct_ActiveWelfare_tbl extends ListedPackTbl {
  override OnDataChg(): void {
    super.OnDataChg();
    if (this.ui.btnDo) wearSkin(this.ui.btnDo, 'Button_wd_yellowSkin', () => {});
  }
}
export class WndAct_HolyDomain_Tbl extends ListedPackTbl {}
export class WndActMoneyGiftTbl extends ListedPackTbl {}
export class WndActSkinHelpTbl extends ListedPackTbl {}

registerView('WndAct_ActiveGift.WndAct_ActiveWelfare_tbl', WndAct_ActiveWelfare_tbl, parts, 'Activity_ActiveWelfare_tblSkin');
registerView('WndAct_HolyDomain_Tbl', WndAct_HolyDomain_Tbl, parts, 'Activity_RUHoliday_topup_tblSkin');
registerView('WndActMoneyGiftTbl', WndActMoneyGiftTbl, parts, 'Activity_moneyGift_tblSkin');
registerView('WndActSkinHelpTbl', WndActSkinHelpTbl, parts, 'Activity_Wishhelp_tblSkin');
