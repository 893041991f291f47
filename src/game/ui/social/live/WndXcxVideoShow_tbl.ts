import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { type ActLine, isClaimableLine, LineState, stateOfLine } from '#game/ui/activity/frame/page/lines';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const CLAIM = 22000186;
const CLAIMED = 22000187;

const parts = { title: Label, item: each(Component, 0, 2), btnGet: Button };

/** One reward for broadcasting. */
export class WndXcxVideoShow_tbl extends BaseItemRenderer<typeof parts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => isClaimableLine(this.data) && claimLine(this.data.AItem.id));
  }

  OnDataChg(): void {
    const { ui } = this;
    const state = stateOfLine(this.data);
    ui.title.text = this.data.AItem.title;
    showRewards(ui.item, this.data.AItem.ArrItem);
    ui.btnGet.label = strGet(state === LineState.claimed ? CLAIMED : CLAIM);
    ui.btnGet.enabled = state === LineState.claimable;
  }
}

registerView('WndXcxVideoShow_tbl', WndXcxVideoShow_tbl, parts, 'xcx_video_show_tblSkin');
