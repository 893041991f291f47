import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { OpenAddRmb } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { SpareAct } from '#wire/SpareAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';

const BUYS_LEFT = 21001587;

/** The items of gift 0, if the tables have it. Usually 0 stands for no gift, and the activity of the page's tab names the items. */
function goodsOfWeekend(): readonly ItemBase[] {
  const gift = s_gift.Ins.Query(0);
  return gift.length ? gift : (ActInfoMgr.Ins.QueryDoing(SpareAct.weekendPackage)?.ArrItem ?? []);
}

/** The first item stands in `item99`. */
const parts = {
  item99: Component,
  itemName99: Label,
  item: each(Component, 0, 1),
  itemName: each(Label, 0, 1),
  buy_num: Label,
  btnBuy: Button,
  img_done: UIComponent,
};

/** Advertises the weekend's package, which is bought in the recharge window. */
export class WndAct_Weekend extends ActPage<typeof parts> {
  static get Ins(): WndAct_Weekend {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_Weekend,
    act: Act.weekendOrder,
    countdown: { to: 'end', form: 'clock', label: 'lbl_time' },
    atEnd: 'stay',
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => OpenAddRmb());
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    const { u32Param2: packageId, u32Param3: left } = info;
    const goods = goodsOfWeekend();
    showRewards([ui.item99, ...ui.item], goods);
    for (const [i, name] of [ui.itemName99, ...ui.itemName].entries())
      name.text = i < goods.length ? s_item_type.Ins.QueryName(goods[i].itemType) : '';
    ui.btnBuy.label = priceOfPack(packageId);
    ui.buy_num.text = `${strGet(BUYS_LEFT)} ${left}`;
    visible(ui.btnBuy, left > 0);
    visible(ui.img_done, !left);
  }
}

registerWindow('WndAct_Weekend', WndAct_Weekend, parts);
registerActs(SpareAct.weekendPackage, { page: 'WndAct_Weekend', hasTab: () => ActInfoMgr.Ins.IsOpen(Act.weekendOrder) });
