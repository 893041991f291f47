/** The rows of the lucky box. */

import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { item } from '#game/ui/common/item';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DrawLogTbl } from '../draws/DrawLogTbl';
import { type ActLine, isClaimableLine, LineState, progressOfLine, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';

const BOXES_OPENED = 320000329;

const prizeParts = { item0: Component, item_name: Label, tag: UIComponent };

export class WndAct_LuckyBoxMainTbl extends BaseItemRenderer<typeof prizeParts, { readonly itemType: number; readonly isTagged: boolean }> {
  OnDataChg(): void {
    item.SetType(this.ui.item0, this.data.itemType);
    this.ui.item_name.text = item.GetName(this.data.itemType);
    visible(this.ui.tag, this.data.isTagged);
  }
}

export class WndAct_LuckyBoxLogTbl extends DrawLogTbl {}

const rewardParts = { chapter: Label, item: each(Component, 0, 3), btnGet: Button, btnGo: Button, img_get: UIComponent };

export class WndAct_LuckyBoxRewardTbl extends BaseItemRenderer<typeof rewardParts, ActLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => isClaimableLine(this.data) && claimLine(this.data.AItem.id));
  }

  OnDataChg(): void {
    const { ui, data: line } = this;
    const state = stateOfLine(line);
    for (const part of [ui.btnGo, this.ctr('g_prg')]) visible(part, false);
    ui.chapter.text = strFormat(BOXES_OPENED, progressOfLine(line), line.AItem.maxPrg);
    visible(ui.btnGet, state !== LineState.claimed);
    visible(ui.img_get, state === LineState.claimed);
    ui.btnGet.enabled = state === LineState.claimable;
    showRewards(ui.item, line.AItem.ArrItem);
  }
}

registerView('WndAct_LuckyBoxMainTbl', WndAct_LuckyBoxMainTbl, prizeParts, 'LuckyBoxtblSkin');
registerView('WndAct_LuckyBoxLogTbl', WndAct_LuckyBoxLogTbl, {}, 'LuckyBoxLogtblSkin');
registerView('WndAct_LuckyBoxRewardTbl', WndAct_LuckyBoxRewardTbl, rewardParts, 'ClearanceReward_tblSkin');
