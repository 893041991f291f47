import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ActLineTbl } from '#game/ui/activity/frame/page/ActLineTbl';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

const PROGRESS = 510000333;

const parts = { btnGet: Button, getFlag: UIComponent };

/** A reward of the share page. */
export class WndInviteFriendTbl extends ActLineTbl<typeof parts> {
  override OnDataChg(): void {
    super.OnDataChg();
    visible(this.ui.getFlag, this.ui.btnGet.enabled);
  }

  protected override get button(): Button {
    return this.ui.btnGet;
  }

  protected override titleText(): string {
    const { ActID, AItem } = this.data;
    return AItem.title + strFormat(PROGRESS, ActInfoMgr.Ins.QueryActInfo(ActID)?.curPrg ?? 0, AItem.maxPrg);
  }
}

registerView('WndAct_InviteFriend_Share.WndInviteFriendTbl', WndInviteFriendTbl, parts, 'Invite_friend_tblSkin');
