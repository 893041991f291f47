/** The rows of the hubs' tab lists. */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWndAs } from '#game/ui/getWnd';
import type { WindowName } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { HERO_OFFERS, type Type_Tbl_Data } from './tabs';
import type { WndActMainBase } from './WndActMainBase';

const focusIn = (hub: WindowName, tab: Type_Tbl_Data) => getWndAs<WndActMainBase>(hub).SetFocused(tab);

/** `btnIcon0` is framed for a hero's portrait. */
const iconParts = { btnIcon: Button, btnIcon0: Button, flag: UIComponent };

/** A tab with a picture and a name. */
export class WndActMainNormal_tbl extends BaseItemRenderer<typeof iconParts, Type_Tbl_Data> {
  protected readonly hub: WindowName = 'WndActMainNormal';

  override OnCreateTbl(): void {
    for (const button of [this.ui.btnIcon, this.ui.btnIcon0]) {
      this.tap(button, () => focusIn(this.hub, this.data));
      // The mark of the chosen tab is part of the button's skin, which may come later.
      this.AddCtrlLsn(button, this.dataChanged, Events.SKIN_COMPLETE);
    }
  }

  OnDataChg(): void {
    const { btnIcon, btnIcon0, flag } = this.ui;
    const { info, bSel } = this.data;
    const [used, unused] = info.sk_actwnd === HERO_OFFERS ? [btnIcon0, btnIcon] : [btnIcon, btnIcon0];
    visible(unused, false);
    visible(used, true);
    used.icon = info.sk_icon;
    used.label = info.sk_extra_rel;
    visible(used.parts.img_sel as UIComponent | undefined, bSel);
    visible(flag, this.data.flag);
  }
}

export class WndActMainFest_tbl extends WndActMainNormal_tbl {
  protected override readonly hub = 'WndActMainFestival';
}

export class WndActMainSpring_tbl extends WndActMainNormal_tbl {
  protected override readonly hub = 'WndActMainSpring';
}

const wordParts = { btnTab: ToggleButton, flag: UIComponent };

/** A tab with a name only. */
export class WndActMainCombo_En_tbl extends BaseItemRenderer<typeof wordParts, Type_Tbl_Data> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnTab, () => {
      focusIn('WndActMainCombo_En', this.data);
      // The tap has toggled the button, even if its tab was chosen already.
      this.OnDataChg();
    });
  }

  OnDataChg(): void {
    const { btnTab, flag } = this.ui;
    btnTab.label = this.data.info.sk_extra;
    btnTab.selected = this.data.bSel;
    visible(flag, this.data.flag);
  }
}

registerView('WndActMainNormal_tbl', WndActMainNormal_tbl, iconParts, 'Activity_Bg_tblSkin');
registerView('WndActMainFest_tbl', WndActMainFest_tbl, iconParts, 'Activity_Bg_tbl2Skin');
registerView('WndActMainSpring_tbl', WndActMainSpring_tbl, iconParts, 'Activity_New_Bg_tblSkin');
registerView('WndActMainCombo_En_tbl', WndActMainCombo_En_tbl, wordParts, 'Activity_En_Main_tblSkin');
