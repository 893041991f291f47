import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { WND } from '../../windows';
import { WndTipBox_tbl } from './WndTipBox_tbl';

const parts = { list: rows(WndTipBox_tbl), Desc: UIComponent };

/** What is in a gift package. */
export class WndTipBox extends UIBase<typeof parts> {
  static get Ins(): WndTipBox {
    return singleton(this);
  }

  private mGiftID = 0;
  private mShowDesc = true;
  private readonly gifts = new ArrayCollection<ItemBase>();

  Open(giftId: number, showDescription = true): void {
    this.mGiftID = giftId;
    this.mShowDesc = showDescription;
    UIMgr.Ins.OpenWindow(WND.WndTipBox);
  }

  get GetGiftID(): number {
    return this.mGiftID;
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.gifts;
  }

  override OnUpdateUI(): void {
    this.gifts.source = [...s_gift.Ins.Query(this.mGiftID)];
    this.ui.list.scrollV = 0;
    visible(this.ui.Desc, this.mShowDesc);
  }

  override OnHideWindow(): void {
    this.mGiftID = 0;
    this.gifts.removeAll();
  }
}

registerWindow('WndTipBox', WndTipBox, parts, DIALOG);
