import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_activity_config_item } from '#game/data/tables/s_activity_config';
import { getWnd } from '#game/ui/getWnd';
import type { UserSurprisedGiftInfo } from '#game/ui/shop/packs/UserSurprisedGiftInfo';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

export interface OfferTab {
  /** The picture and name that all surprise offers share. */
  readonly info: s_activity_config_item;
  readonly data: UserSurprisedGiftInfo;
  readonly bSel: boolean;
}

const parts = { btnIcon: Button, btnIcon0: Button, flag: UIComponent };

/** The tab of a surprise offer. */
export class WndActSuprisedTbl extends BaseItemRenderer<typeof parts, OfferTab> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnIcon, () => getWnd('WndActSurprisedGiftMain').SetFocused(this.data));
    // The mark of the chosen tab is part of the button's skin, which may come later.
    this.AddCtrlLsn(this.ui.btnIcon, this.dataChanged, Events.SKIN_COMPLETE);
  }

  OnDataChg(): void {
    const { btnIcon, btnIcon0, flag } = this.ui;
    const { info, bSel } = this.data;
    for (const unused of [btnIcon0, flag]) visible(unused, false);
    visible(btnIcon, true);
    btnIcon.icon = info.sk_icon;
    btnIcon.label = info.sk_extra_rel;
    visible(btnIcon.parts.img_sel as UIComponent | undefined, bSel);
  }
}

registerView('WndActSuprisedTbl', WndActSuprisedTbl, parts, 'Activity_Bg_tblSkin');
