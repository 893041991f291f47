import { strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IsDiyItem } from '#game/data/itemKinds';
import type { s_diy_package_item } from '#game/data/tables/s_diy_package';
import { s_diy_package } from '#game/data/tables/s_diy_package';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WndDiyGiftTbl } from './WndDiyGiftTbl';
import { ZXDiyGiftMgr } from './ZXDiyGiftMgr';

const parts = { list: rows(WndDiyGiftTbl), item: Component, desc: Label, btnYes: Button };

/** Some items of a gift stand for a choice ("DIY items"). Here the player chooses what he wants in place of one of them. */
export class WndDiyGift extends UIBase<typeof parts> {
  static get Ins(): WndDiyGift {
    return singleton(this);
  }

  private mGiftID = 0;
  private mDiyItem = 0;
  /** The chosen group of items; 0 if none is chosen. */
  private mGroup = 0;
  private readonly groups = new ArrayCollection<s_diy_package_item>();
  private readonly choosing = new RequestGuard(Evt.diyGiftStored);

  Open(giftID: number, diyItem: number): void {
    this.mGiftID = giftID;
    this.mDiyItem = diyItem;
    this.mGroup = this.storedGroup;
    UIMgr.Ins.OpenWindow(WND.WndDiyGift);
  }

  /** Whether all choices of a gift are made, so that it can be claimed. With `open`, the window opens for the first missing one. */
  CheckOpen(giftID: number, open: boolean): boolean {
    const unchosen = s_gift.Ins.Query(giftID).find(({ itemType }) => IsDiyItem(itemType) && !ZXDiyGiftMgr.Ins.GetGroup(giftID, itemType));
    if (unchosen && open) this.Open(giftID, unchosen.itemType);
    return !unchosen;
  }

  GetGroup(): number {
    return this.mGroup;
  }

  SetGroup(group: number): void {
    if (group === this.mGroup) return;
    this.mGroup = group;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.groups;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const chosen = s_diy_package.Ins.QueryItemBase(this.mDiyItem, this.mGroup);
    visible(ui.item, !!chosen);
    if (chosen) item.SetBase(ui.item, chosen);
    ui.desc.textFlow = strHtmlParse(s_item_type.Ins.Query(chosen?.itemType ?? 0)?.sk_desc ?? '');
    this.groups.replaceAll(s_diy_package.Ins.Query(this.mDiyItem) ?? []);
  }

  override OnHideWindow(): void {
    this.mGiftID = this.mDiyItem = this.mGroup = 0;
    this.groups.removeAll();
  }

  private get storedGroup(): number {
    return ZXDiyGiftMgr.Ins.GetGroup(this.mGiftID, this.mDiyItem);
  }

  private OnBtnYes(): void {
    const { mGiftID, mDiyItem: diyItem, mGroup: group } = this;
    if (group === this.storedGroup) this.SimpleClose();
    else this.choosing.send(ZXDiyGiftMgr.Ins.requestFor(mGiftID, { diyItem, group }), this.thenClose());
  }
}

registerWindow('WndDiyGift', WndDiyGift, parts, DIALOG);
