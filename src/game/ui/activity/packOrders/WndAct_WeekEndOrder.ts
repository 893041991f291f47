import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_weekend_order, type s_weekend_order_item } from '#game/data/tables/s_weekend_order';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { item } from '#game/ui/common/item';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { buyInAct, diamondsOfPack } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { registerActs } from '../frame/registry';

const BUYS_LEFT = 22000300;
const STAGE_SLOT = 0;

/** Slot 0 of the player's record holds the stage. Each other slot counts the purchases of the goods with its number. */
const slotOf = (slot: number) => UserDataMgr.Ins.GetUserDataInfo(UserRecord.weekendOrder).GetData(slot);
const leftOf = ({ sk_num, sk_goodstype_id }: s_weekend_order_item) => Math.max(0, sk_num - slotOf(sk_goodstype_id));

const rowParts = { p: each(Component, 0, 2), title: Label, desc: Label, btnDo: Button };

export class WndAct_WeekEndOrder_tbl extends BaseItemRenderer<typeof rowParts, s_weekend_order_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnDo, () => leftOf(this.data) > 0 && buyInAct(Act.weekendOrder, this.data.sk_goodstype));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_goodstype: packageId, sk_name, sk_gift } = this.data;
    const left = leftOf(this.data);
    // The slot of the diamonds is named "p", without a number.
    const diamonds = this.ctr('p', Component);
    if (diamonds) item.SetBase(diamonds, diamondsOfPack(packageId));
    showRewards(ui.p, s_gift.Ins.Query(sk_gift));
    ui.title.text = sk_name;
    ui.desc.text = strFormat(BUYS_LEFT, left);
    ui.btnDo.label = priceOfPack(packageId);
    ui.btnDo.enabled = left > 0;
  }
}

const parts = { DataList: rows(WndAct_WeekEndOrder_tbl), lbl_time: Label };

/** The packs of a weekend. Those that are bought out sink to the end. */
export class WndAct_WeekEndOrder extends ActPage<typeof parts> {
  static get Ins(): WndAct_WeekEndOrder {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_WeekEndOrder,
    act: Act.weekendOrder,
    countdown: { to: 'end', label: 'lbl_time' },
    atEnd: 'stay',
    redraw: { records: [UserRecord.weekendOrder] },
  };

  override OnUpdateUI(): void {
    const goods = [...s_weekend_order.Ins.QueryStage(slotOf(STAGE_SLOT) || 1)];
    goods.sort((a, b) => Number(!leftOf(a)) - Number(!leftOf(b)) || a.sk_goodstype_id - b.sk_goodstype_id);
    fillList(this.ui.DataList, goods);
  }
}

registerView('WndAct_WeekEndOrder_tbl', WndAct_WeekEndOrder_tbl, rowParts, 'Activity_Weekend_Recharge_tblSkin');
registerWindow('WndAct_WeekEndOrder', WndAct_WeekEndOrder, parts);
registerActs(Act.weekendOrder, { page: 'WndAct_WeekEndOrder' });
