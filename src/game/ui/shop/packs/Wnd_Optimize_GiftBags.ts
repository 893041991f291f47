import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { s_reuse_item_item } from '#game/data/tables/s_reuse_item';
import { REUSE_UNLOCK_TYPE, s_reuse_item } from '#game/data/tables/s_reuse_item';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { UserReuseItemInfo } from '#game/model/ZxUserReuseMgr';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { DoAddRmb } from '../pay/DoAddRmb';
import { dayAfter } from './dayAfter';

const OPEN = 10000158;
const OPENED = 10100606;
const UNTIL = 30000178;
const RECHARGE_FIRST = 20008227;
/** The two halves of a bag. The numbers are used in its record and in requests. */
const [FREE_HALF, PAID_HALF] = [1, 2];

const parts = {
  title: Label,
  free_item: each(Component, 0, 1),
  paid_item: each(Component, 0, 1),
  diamonds: Component,
  btnFree: Button,
  btnPaid: Button,
  endTime: Label,
};

/** A gift bag that can be opened again and again. One half is free. The other one can be opened after it, if the player has bought it. */
export class Wnd_Optimize_GiftBags extends UIBase<typeof parts> {
  static get Ins(): Wnd_Optimize_GiftBags {
    return singleton(this);
  }

  private itemType = 0;
  private readonly opening = new RequestGuard(Evt.reuseGiftArrived, Evt.reuseGiftRemoved);

  Open(itemType: number): void {
    this.itemType = itemType;
    UIMgr.Ins.OpenWindow(WND.Wnd_Optimize_GiftBags);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnFree, () => this.openHalf(FREE_HALF));
    this.tap(this.ui.btnPaid, () => this.OnBtnPaid());
  }

  override OnInit(): void {
    this.AddObserver(Evt.reuseGiftArrived, this.OnBagChanged);
    this.AddObserver(Evt.reuseGiftRemoved, this.OnBagRemoved);
  }

  override OnUpdateUI(): void {
    const { ui, record, packageId } = this;
    const [free, paid] = this.halves;
    ui.title.text = s_item_type.Ins.QueryName(this.itemType);
    showRewards(ui.free_item, s_gift.Ins.Query(free?.sk_package ?? 0));
    showRewards(ui.paid_item, s_gift.Ins.Query(paid?.sk_package ?? 0));
    const sold = s_rmbpackage_lev.Ins.Query(packageId);
    if (!sold || !record) return;

    const { mCurValue: opened, mTotalValue: owned } = record;
    item.SetBase(ui.diamonds, new ItemBase(Item.diamonds, sold.sk_emoney));
    ui.btnFree.enabled = opened < FREE_HALF;
    ui.btnFree.label = strGet(opened < FREE_HALF ? OPEN : OPENED);
    ui.btnPaid.enabled = opened === FREE_HALF;
    ui.btnPaid.label = owned === PAID_HALF ? strGet(opened === PAID_HALF ? OPENED : OPEN) : sk_relRmb(sold);
    ui.endTime.text = strFormat(UNTIL, ...dayAfter(record.mGotData));
  }

  override OnHideWindow(): void {
    this.itemType = 0;
  }

  private get record(): UserReuseItemInfo | undefined {
    return ZxUserReuseMgr.Ins.QueryType(this.itemType);
  }

  private get halves(): readonly (s_reuse_item_item | undefined)[] {
    return s_reuse_item.Ins.QueryType(REUSE_UNLOCK_TYPE.RECHARGE, this.itemType);
  }

  /** The id of the recharge package that contains the bag. */
  private get packageId(): number {
    const [free, paid] = this.halves;
    return free?.sk_param || paid?.sk_param || 0;
  }

  private OnBagChanged({ data: itemType }: Heard<'reuseGiftArrived'>): void {
    if (itemType === this.itemType) this.OnUpdateUI();
  }

  private OnBagRemoved({ data: itemType }: Heard<'reuseGiftRemoved'>): void {
    if (itemType === this.itemType) this.SimpleClose();
  }

  private OnBtnPaid(): void {
    if (!ZXComAttrMgr.Ins.Query(Attr.rechargedEMoney, 0)) errorTip_strGet(RECHARGE_FIRST);
    else if (this.record?.mTotalValue === PAID_HALF) this.openHalf(PAID_HALF);
    else if (this.record) DoAddRmb(this.packageId);
  }

  private openHalf(half: number): void {
    this.opening.send(MsgCommon.ReusItemOpenPackageReq(this.itemType, half));
  }
}

registerWindow('Wnd_Optimize_GiftBags', Wnd_Optimize_GiftBags, parts, { need_black: true, ani: true, skin: 'Optimize_GiftBagsSkin' });
