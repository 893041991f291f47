/*
 * Keeps the prize of the last flip and shows it in a dialog. `SetItem` has to come before `Open`,
 * since `Open` does nothing without a prize.
 */
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, item_name: Label, btnOk: Button };

/** Shows the grand prize that has ended a round. */
export class WndAct_WeekEndPokerCardsGet extends UIBase<typeof parts> {
  static get Ins(): WndAct_WeekEndPokerCardsGet {
    return singleton(this);
  }

  /**
   * Stays after the dialog closes, until the next `SetItem` or `ReloginClearData`.
   */
  private prize?: ItemBase;

  /** What the last flip has brought. */
  SetItem(items: readonly ItemBase[]): void {
    // Takes the first item only. An empty list clears the prize, so that a later `Open` shows
    // nothing.
    [this.prize] = items;
  }

  Open(): void {
    if (this.prize) UIMgr.Ins.OpenWindow(WND.WndAct_WeekEndPokerCardsGet);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnOk, () => UIMgr.Ins.CloseWindow(WND.WndAct_WeekEndPokerCardsGet));
  }

  override OnUpdateUI(): void {
    if (!this.prize) return;
    item.SetBase(this.ui.item, this.prize);
    item.SetTypeName(this.ui.item_name, this.prize.itemType);
  }

  /**
   * Without this, `Open` could show a prize from before the new login.
   */
  ReloginClearData(): void {
    this.prize = undefined;
  }
}

registerWindow('WndAct_WeekEndPokerCardsGet', WndAct_WeekEndPokerCardsGet, parts, DIALOG);
