/*
 * Shows the choosable rewards and keeps the choice for the back gift window. A tap in a row calls
 * `select`, which moves the mark and redraws the list; confirming copies the mark to `mPreIndex`,
 * the value that the other window reads. Cancelling leaves the confirmed value alone.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { type Choice, ChoiceTbl, NO_CHOICE } from './ChoiceTbl';

/** `btnConfirm0` confirms, `btnConfirm` cancels. */
const parts = { DataList: rows(ChoiceTbl), btnConfirm0: Button, btnConfirm: Button };

/** Lets the player choose the reward of the back gift. */
export class WndBackGift_UpDown extends UIBase<typeof parts> {
  static get Ins(): WndBackGift_UpDown {
    return singleton(this);
  }

  /** The choice stays until the client restarts. */
  static readonly keptAtRelogin = ['mList', 'mSelectIndex', 'mPreIndex'];

  /** The reward that is marked now, and the one that was confirmed. */
  mSelectIndex = NO_CHOICE;
  /**
   * Changes on confirming alone, so marking rewards has no effect on the purchase until then.
   */
  mPreIndex = NO_CHOICE;
  private mList: readonly Choice[] = [];

  open(items: readonly ItemBase[] = []): void {
    // An empty list opens nothing and leaves the last list and mark as they were.
    if (!items.length) return;
    // Puts the mark back on the confirmed reward. If 2 was confirmed and the player then marked 0
    // and cancelled, the window opens with 2 marked.
    if (this.mPreIndex !== NO_CHOICE) this.mSelectIndex = this.mPreIndex;
    this.mList = items.map((itemBase, index) => ({ itemBase, index }));
    UIMgr.Ins.OpenWindow(WND.WndBackGift_UpDown);
  }

  select(index: number): void {
    this.mSelectIndex = index;
    this.Refresh();
  }

  Refresh(): void {
    fillList(this.ui.DataList, this.mList);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnConfirm0, () => this.confirm());
    this.tap(this.ui.btnConfirm, () => this.cancel());
  }

  override OnUpdateUI(): void {
    this.Refresh();
  }

  private confirm(): void {
    // Must come before the refresh, since the back gift window reads it while redrawing.
    // Confirming without a mark stores -1 and so takes the earlier choice back.
    this.mPreIndex = this.mSelectIndex;
    if (UIMgr.Ins.IsWndVisible(WND.WndActBackGift)) UIMgr.Ins.OpenRefresh(WND.WndActBackGift);
    this.SimpleClose();
  }

  private cancel(): void {
    // Clears just the mark, so a player who never confirmed finds nothing marked next time.
    this.mSelectIndex = NO_CHOICE;
    this.SimpleClose();
  }
}

registerWindow('WndBackGift_UpDown', WndBackGift_UpDown, parts, DIALOG);
