import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { descriptionOf, showChoice } from '../giftChoice/choiceSlot';
import { candidateOf, giftSlots, onlyCandidate, slotParts } from './giftSlots';
import { WndActCustomGift } from './WndActCustomGift';
import { WndActCustomGiftChooseTbl } from './WndActCustomGiftChooseTbl';

/** `btn0` cancels, `btn1` confirms. */
const parts = {
  ...slotParts,
  sel: each(UIComponent, 0, 3),
  DataList: rows(WndActCustomGiftChooseTbl),
  desc: Label,
  btn0: Button,
  btn1: Button,
};

/** Fills the slots of the custom gift. It hands its choices to the page, which stores them. */
export class WndActCustomGiftChoose extends UIBase<typeof parts> {
  static get Ins(): WndActCustomGiftChoose {
    return singleton(this);
  }

  /** The slot that is being filled. */
  private mIdx = 0;
  private choices: number[] = [];

  /** `unstored` are the page's choices, by slot. */
  OpenWnd(index: number, unstored: readonly number[]): void {
    this.mIdx = index;
    this.choices = [];
    for (const slot of giftSlots()) this.choices[slot.index] = unstored[slot.index] || slot.stored || (onlyCandidate(slot)?.itemType ?? 0);
    UIMgr.Ins.OpenWindow(WND.WndActCustomGiftChoose);
  }

  IsSel(itemType: number): boolean {
    return itemType === this.choices[this.mIdx];
  }

  SetItemSel(itemType: number): void {
    this.choices[this.mIdx] = itemType;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_item, (index) => {
      this.mIdx = index;
      this.OnUpdateUI();
    });
    this.tap(this.ui.btn0, () => this.SimpleClose());
    this.tap(this.ui.btn1, () => this.confirm());
  }

  override OnUpdateUI(): void {
    const { ui, choices, mIdx } = this;
    const slots = giftSlots();
    for (const [index, holder] of ui.g_item.entries()) {
      const slot = slots.find((one) => one.index === index);
      visible(holder, !!slot);
      visible(ui.sel[index], index === mIdx);
      if (slot) showChoice({ item: ui.item[index], add: ui.add[index] }, candidateOf(slot, choices[index]));
    }
    fillList(ui.DataList, slots.find(({ index }) => index === mIdx)?.candidates ?? [], mIdx);
    ui.desc.text = descriptionOf(choices[mIdx] ?? 0);
  }

  override OnHideWindow(): void {
    this.mIdx = 0;
    this.choices = [];
  }

  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  private confirm(): void {
    const page = WndActCustomGift.Ins;
    for (const [index, itemType] of this.choices.entries()) if (itemType) page.SetSel(index, itemType);
    page.redraw();
    this.SimpleClose();
  }
}

registerWindow('WndActCustomGiftChoose', WndActCustomGiftChoose, parts, DIALOG);
