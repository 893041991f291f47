/*
 * Shows one sign-in box and lets the player open its packages one day at a time. Open() stores the
 * item type before it opens the window, because OnUpdateUI() derives the rows, the ready day, the
 * button and the item texts from it. A tap on the button requests the ready day's package, and the
 * arrival event runs OnUpdateUI() again, which works out the ready day afresh. Removal of the box
 * closes the window, and hiding clears its state.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { REUSE_UNLOCK_TYPE, s_reuse_item } from '#game/data/tables/s_reuse_item';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxUserReuseMgr } from '#game/model/ZxUserReuseMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { type BoxDay, WndOptimizeLandBoxTip_tbl } from './WndOptimizeLandBoxTip_tbl';

const OPEN_TODAY = 31000000066;
/**
 * Also the label once all packages have been opened, because mDay is 0 then too.
 */
const COME_BACK = 31000000067;

const parts = { item: Component, item_name: Label, num: Label, desc: Label, list: rows(WndOptimizeLandBoxTip_tbl), BtnUse: Button };

/** A box that holds a package for each day on which the player signs in. */
export class WndOptimizeLandBoxTip extends UIBase<typeof parts> {
  static get Ins(): WndOptimizeLandBoxTip {
    return singleton(this);
  }

  private mItemType = 0;
  /** The day whose package can be opened now; 0 for none. */
  private mDay = 0;
  private readonly mList = new ArrayCollection<BoxDay>();
  /**
   * Both events count as the answer, since a request for the last package leads to the removal of
   * the box.
   */
  private readonly guard = new RequestGuard(Evt.reuseGiftArrived, Evt.reuseGiftRemoved);

  Open({ TypeID }: ZXItemInfo): void {
    this.mItemType = TypeID;
    UIMgr.Ins.OpenWindow(WND.WndOptimizeLandBoxTip);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.BtnUse, () => this.OnBtnUse());
  }

  override OnInit(): void {
    this.AddObserver(Evt.reuseGiftArrived, this.OnUpdateUI);
    this.AddObserver(Evt.reuseGiftRemoved, this.OnRemoved);
  }

  override OnUpdateUI(): void {
    const { ui, mItemType: type } = this;
    // Without a record both values are 0, so rows from day 1 on are neither opened nor ready, and
    // the button is disabled.
    const { mCurValue = 0, mTotalValue = 0 } = ZxUserReuseMgr.Ins.QueryType(type) ?? {};
    const held = amountHeld(type);
    this.mList.source = s_reuse_item.Ins.QueryType(REUSE_UNLOCK_TYPE.SGIN, type)
      .map(({ sk_value: day, sk_package }) => ({
        day,
        itemBaseArr: s_gift.Ins.Query(sk_package),
        IsGet: day <= mCurValue,
        CanGet: day > mCurValue && day <= mTotalValue,
      }))
      .sort((a, b) => a.day - b.day);
    // Packages open strictly in order. With mCurValue 2 and mTotalValue 4, days 1 and 2 have
    // IsGet, days 3 and 4 have CanGet, and mDay becomes 3. With 4 and 4 no row has CanGet, so mDay
    // is 0.
    this.mDay = this.mList.source.find(({ day, CanGet }) => CanGet && day === mCurValue + 1)?.day ?? 0;
    ui.BtnUse.enabled = !!this.mDay;
    ui.BtnUse.label = strGet(this.mDay ? OPEN_TODAY : COME_BACK);
    item.SetBase(ui.item, new ItemBase(type, held));
    item.SetTypeName(ui.item_name, type);
    ui.num.text = String(held);
    ui.desc.text = s_item_type.Ins.Query(type)?.sk_desc ?? '';
  }

  override OnHideWindow(): void {
    // With the type back at 0, a later removal of the box no longer matches in OnRemoved().
    this.mItemType = this.mDay = 0;
    this.mList.removeAll();
  }

  private OnBtnUse(): void {
    const { mItemType: type, mDay: day } = this;
    if (day) this.guard.send(MsgCommon.ReusItemOpenPackageReq(type, day));
  }

  /** The server removes the box after its last package. */
  private OnRemoved({ data: itemType }: Heard<'reuseGiftRemoved'>): void {
    // The event names the box that went; if it is another one, this window stays open.
    if (itemType === this.mItemType) this.SimpleClose();
  }
}

registerWindow('WndOptimizeLandBoxTip', WndOptimizeLandBoxTip, parts, DIALOG);
