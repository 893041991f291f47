/*
 * Draws the picture tabs that stand for an activity's entrances in two windows. A row takes its
 * icon, its selected state and its flag from the `SideTab` it is given, and a tap hands that same
 * tab to `choose` of the window named in `window`. The second class inherits all of this and
 * changes just the window name.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWndAs } from '#game/ui/getWnd';
import type { WindowName } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import type { SideTab, SideTabWindow } from './SideTabWindow';

const parts = { btnIcon: ToggleButton, flag: UIComponent };

/** The tab of a combo group. Its name is part of its picture. */
export class Wnd_En_ActMainEnterBtnTbl extends BaseItemRenderer<typeof parts, SideTab> {
  protected readonly window: WindowName = 'Wnd_En_ActMainEnter';

  override OnCreateTbl(): void {
    // The window is looked up at the moment of the tap, so the name set by the subclass counts.
    this.tap(this.ui.btnIcon, () => getWndAs<SideTabWindow>(this.window).choose(this.data));
  }

  OnDataChg(): void {
    const { btnIcon, flag } = this.ui;
    const { info, sel } = this.data;
    // A tab without an icon name leaves the button's present icon in place.
    if (info.sk_entrance_icon) btnIcon.icon = info.sk_entrance_icon;
    btnIcon.selected = sel;
    visible(flag, this.data.flag);
  }
}

export class Wnd_Cyclic_ActMainEnterBtnTbl extends Wnd_En_ActMainEnterBtnTbl {
  protected override readonly window = 'Wnd_Cyclic_ActMainEnter';
}

registerView('Wnd_En_ActMainEnterBtnTbl', Wnd_En_ActMainEnterBtnTbl, parts, 'Activity_En_Main_tbl1Skin');
registerView('Wnd_Cyclic_ActMainEnterBtnTbl', Wnd_Cyclic_ActMainEnterBtnTbl, parts);
