/*
 * Shows the items of a run in one of two layouts, g_Suc for a success and g_End otherwise. The
 * caller sets the outcome with SetRes if it is not a success, then passes the items to Open, and
 * OnUpdateUI draws both. Hiding the window resets them for the next result.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = {
  g_Suc: UIComponent,
  g_End: UIComponent,
  DataList0: rows(ItemTbl),
  DataList1: rows(ItemTbl),
  g_none: UIComponent,
  btnContinue: each(Button, 0, 1),
};

/** The rewards of a run, both for a finished camp and for a run that the player has ended early. */
export class WndRoguelikeRisk extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeRisk {
    return singleton(this);
  }

  private mArrItem: readonly ItemBase[] = [];
  private mSuc = true;

  /** Sets whether the next result is shown as a success. Call it before the window opens. */
  SetRes(isSuccess: boolean): void {
    // This holds for one showing only, because hiding the window sets it back to true.
    this.mSuc = isSuccess;
  }

  Open(items: readonly ItemBase[]): void {
    // The copy keeps the shown rewards unchanged if the caller alters its list later.
    this.mArrItem = [...items];
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeRisk);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnContinue, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui, mSuc, mArrItem } = this;
    visible(ui.g_Suc, mSuc);
    visible(ui.g_End, !mSuc);
    visible(ui.g_none, !mArrItem.length);
    // The list of the other layout is emptied, so that it holds no items from an earlier result.
    fillList(ui.DataList0, mSuc ? mArrItem : []);
    fillList(ui.DataList1, mSuc ? [] : mArrItem);
  }

  override OnHideWindow(): void {
    for (const list of [this.ui.DataList0, this.ui.DataList1]) fillList(list, []);
    this.ReloginClearData();
  }

  ReloginClearData(): void {
    this.mArrItem = [];
    this.mSuc = true;
  }
}

registerWindow('WndRoguelikeRisk', WndRoguelikeRisk, parts, DIALOG);
