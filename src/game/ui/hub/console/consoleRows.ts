/** The rows of the console's two lists. */

import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Label } from '#platform/ui/Label';
import type { ItemTblL, ItemTblR } from './commands';

const parts = { Desc: Label };

/** A command. */
export class WndPM_TBL_L extends BaseItemRenderer<typeof parts, ItemTblL> {
  override OnCreateTbl(): void {
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndPM').OnSelLeft(this.itemIndex));
  }

  OnDataChg(): void {
    this.ui.Desc.text = this.data.desc;
  }
}

/** An argument for the chosen command. */
export class WndPM_TBL_R extends BaseItemRenderer<typeof parts, ItemTblR> {
  override OnCreateTbl(): void {
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndPM').OnSelRight(this.data));
  }

  OnDataChg(): void {
    const { param, desc } = this.data;
    this.ui.Desc.text = desc ? `${param} - ${desc}` : String(param);
  }
}

registerView('WndPM_TBL_L', WndPM_TBL_L, parts, 'pm_tblSkin');
registerView('WndPM_TBL_R', WndPM_TBL_R, parts, 'pm_tblSkin');
