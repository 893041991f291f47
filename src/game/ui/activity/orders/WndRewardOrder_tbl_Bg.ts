/*
 * Draws one tab in the head of the pass window, with icon, name, selection mark and dot taken from
 * the kind of its order. A tap hands the order to the window's SetSelData, and the redraw that
 * follows compares each tab with GetSelData.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import type { OrderConfig } from './orderConfigs';
import { kindOf } from './orderKinds';

const parts = { btnIcon: Button, btnIcon0: Button, flag: UIComponent };

/**
 * Looked up by name at each call, because the window's module imports this one and a direct import
 * back would form a cycle.
 */
const orderWindow = () => getWnd('WndRewardOrder');

/** An open order in the head of the pass window. */
export class WndRewardOrder_tbl_Bg extends BaseItemRenderer<typeof parts, OrderConfig> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnIcon, () => orderWindow().SetSelData(this.data));
    // The mark of the chosen tab is part of the button's skin, which may come later.
    this.AddCtrlLsn(this.ui.btnIcon, this.dataChanged, Events.SKIN_COMPLETE);
  }

  OnDataChg(): void {
    const { btnIcon, btnIcon0, flag } = this.ui;
    const kind = kindOf(this.data);
    const { icon, name } = kind.tab();
    visible(btnIcon0, false);
    btnIcon.icon = icon;
    btnIcon.label = name;
    // img_sel can be undefined while the skin is not there yet; the listener in OnCreateTbl then
    // runs the drawing again.
    visible(btnIcon.parts.img_sel as UIComponent | undefined, this.data === orderWindow().GetSelData());
    visible(flag, kind.hasDot());
  }
}

registerView('WndRewardOrder_tbl_Bg', WndRewardOrder_tbl_Bg, parts, 'Activity_Bg_tblSkin');
