import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_skin_lottery_award_item } from '#game/data/tables/s_skin_lottery_award';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

const parts = { gTbl: Group, eudemon: Component, item_name: Label, gSel: Group };

const chooser = () => getWnd('WndAct_SkinLotteryChoice');

/** A prize that can be chosen for the next board. */
export class SkinCandidateTbl extends BaseItemRenderer<typeof parts, s_skin_lottery_award_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.gTbl, () => chooser().OnRowTapped(this.data));
  }

  OnDataChg(): void {
    const { sk_id, sk_item_type, sk_item_num } = this.data;
    item.SetType(this.ui.eudemon, sk_item_type, sk_item_num);
    this.ui.item_name.text = item.GetName(sk_item_type);
    visible(this.ui.gSel, chooser().IsSel(sk_id));
  }
}

registerView('SkinCandidateTbl', SkinCandidateTbl, parts, 'Activity_Lottery_choiceS_tblSkin');
