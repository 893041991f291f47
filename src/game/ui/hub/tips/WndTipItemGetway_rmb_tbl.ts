/*
 * Draws a way that costs money: what the activity is called, how many of its lines are claimed,
 * the price and the rewards. The data holds just an activity ID; the detail row, the lines and the
 * price are looked up from it at each redraw. Without a detail row the entry is left as it was and
 * its two buttons do nothing.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_act_getway_detail } from '#game/data/tables/s_act_getway_detail';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getWnd } from '#game/ui/getWnd';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { item } from '../../common/item';
import { sk_relRmb } from '../../common/money';

const parts = { Name: Label, num: Label, btnGo: Button, btnBuy: Button, item: each(Component, 0, 3) };

const BOUGHT_OF = 320000393;

/** An activity that sells the item for money. */
export class WndTipItemGetway_rmb_tbl extends BaseItemRenderer<typeof parts, { readonly actID: number }> {
  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.btnBuy, () => this.detail && DoAddRmb(this.detail.sk_act_rmb_lev));
    this.tap(ui.btnGo, () => this.detail && ZXGoFuncMgr.Ins.OnGoFunc(this.detail.sk_goway));
    // The item's tip opens by itself.
    this.tap(ui.item, () => getWnd('WndTipItemGetway').SimpleClose());
  }

  private get detail() {
    return s_act_getway_detail.Ins.Query(this.data.actID);
  }

  OnDataChg(): void {
    const { ui, detail } = this;
    const { actID } = this.data;
    if (!detail) return;
    const lines = ActInfoMgr.Ins.QueryActInfo(actID)?.ArrActItem ?? [];
    // Counts the lines already claimed, for the text "claimed of all". With three lines and one
    // claimed, the numbers passed on are 1 and 3; an unknown activity gives 0 and 0.
    const claimed = lines.filter(({ id }) => ActInfoMgr.Ins.QueryActItemPrg(actID, id)?.hasGet);
    ui.Name.text = detail.sk_act_name;
    visible(ui.btnGo, !!detail.sk_goway);
    ui.num.text = strFormat(BOUGHT_OF, claimed.length, lines.length);
    const price = s_rmbpackage_lev.Ins.Query(detail.sk_act_rmb_lev);
    // Without a price row the button has no label, and the diamonds that come with the payment
    // count as 0 below.
    ui.btnBuy.label = price ? sk_relRmb(price) : '';
    this.showContent(lines[0]?.ArrItem ?? [], price?.sk_emoney ?? 0);
  }

  /** The first slot is for diamonds. It is empty if there are none. */
  private showContent(rewards: readonly ItemBase[], bought: number): void {
    const isDiamonds = ({ itemType }: ItemBase) => itemType === Item.diamonds;
    // The sum starts with the diamonds of the payment itself, so they share one slot with those
    // among the rewards. With 60 bought and a reward of 10 diamonds, the first slot shows 70.
    const diamonds = rewards.filter(isDiamonds).reduce((sum, { itemNum }) => sum + itemNum, bought);
    const others = rewards.filter((reward) => !isDiamonds(reward));
    // The undefined keeps the first place when there are no diamonds, so the other rewards start
    // at the second slot either way. Rewards beyond the last slot are not shown.
    const shown = [diamonds > 0 ? new ItemBase(Item.diamonds, diamonds) : undefined, ...others];
    for (const [n, slot] of this.ui.item.entries()) {
      const reward = shown[n];
      visible(slot, !!reward);
      if (reward) item.SetBase(slot, reward);
    }
  }
}
registerView('WndTipItemGetway_rmb_tbl', WndTipItemGetway_rmb_tbl, parts, 'Tips_item_Rmbgetway_tblSkin');
