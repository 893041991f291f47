/*
 * Draws one offer as a button with an icon, an optional title and a mark, and leads to its target
 * when tapped. The base class supplies `data`; each change of it redraws the row, while a tap
 * reads `data` afresh.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { btnFunc: Button, imgFlag: UIComponent };

/** An offer that opens an activity or a function. */
export interface Offer {
  readonly actID?: number;
  readonly getway?: number;
}

/** A row with an offer, on the right side of the city. */
export class WndMapEntrance_tbl extends BaseItemRenderer<typeof parts, Offer> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
  }

  OnDataChg(): void {
    const { ui } = this;
    // A missing `actID` becomes 0, which below means no title and no mark.
    const { actID = 0, getway } = this.data;
    ui.btnFunc.icon = ZX_GLOBAL.GetMapEntranceRightIcon(actID, getway);
    ui.btnFunc.label = actID && getWnd('WndAct_GrowthFund').IsGrowthFund(actID) ? getWnd('WndAct_GrowthFund').GetTitle(actID) : '';
    visible(ui.imgFlag, !!actID && ActInfoFlag.Ins.GetNormal(actID));
  }

  private OnBtnFunc(): void {
    const { actID, getway } = this.data;
    // An activity wins when both ids are set; with neither, the tap does nothing.
    if (actID) getWnd('WndActMain').OpenForAct(actID);
    else if (getway) ZXGoFuncMgr.Ins.OnGoFunc(getway);
  }
}

registerView('WndMapEntrance_tbl', WndMapEntrance_tbl, parts, 'Map_Entrance_tbl_rightSkin');
