/** The rows in `WndActInviteMain`: rewards for daily shares, and invite tasks. */

import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_invite_task_item } from '#game/data/tables/s_invite_task';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { type ActLine, isClaimableLine, isClaimedLine } from '#game/ui/activity/frame/page/lines';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { claimInviteTask } from '../claims';
import { InviteState, InviteTaskType } from '../inviteTasks';
import { ZXInviteMgr } from '../ZXInviteMgr';

const CLAIMS_LEFT = 20010101;

const parts = {
  txt_title: Label,
  resetInfo: Label,
  item: each(Component, 0, 3),
  g_prg: UIComponent,
  ProBar: ProgressBar,
  txt_pro: Label,
  btn_do: Button,
  img_done: UIComponent,
};

interface Look {
  readonly title: string;
  readonly items: readonly ItemBase[];
  readonly canClaim: boolean;
  readonly isDone: boolean;
  /** Undefined if there is no progress bar. */
  readonly progress?: readonly [reached: number, goal: number];
  readonly note?: string;
}

abstract class RewardRow<D> extends BaseItemRenderer<typeof parts, D> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => this.claim());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { title, items, canClaim, isDone, progress, note } = this.look();
    const [reached, goal] = progress ?? [0, 0];
    ui.txt_title.text = title;
    ui.resetInfo.text = note ?? '';
    ui.txt_pro.text = `${Math.min(reached, goal)}/${goal}`;
    ui.ProBar.value = reached >= goal ? 100 : Math.floor((100 * reached) / goal);
    ui.btn_do.enabled = canClaim;
    visible(ui.resetInfo, !!note);
    visible(ui.g_prg, !!progress && !isDone);
    visible(ui.btn_do, !isDone);
    visible(ui.img_done, isDone);
    loopWhile(canClaim, ui.btn_do, 'kelingqu');
    showRewards(ui.item, items);
  }

  protected abstract look(): Look;
  protected abstract claim(): void;
}

export class WndInviteFriendTbl extends RewardRow<ActLine> {
  protected look(): Look {
    const { ActID, AItem } = this.data;
    const progress = [ActInfoMgr.Ins.QueryActInfo(ActID)?.curPrg ?? 0, AItem.maxPrg] as const;
    return { title: AItem.title, items: AItem.ArrItem, canClaim: isClaimableLine(this.data), isDone: isClaimedLine(this.data), progress };
  }

  protected claim(): void {
    if (isClaimableLine(this.data)) claimLine(this.data.AItem.id);
  }
}

export class WndActMainTaskTbl extends RewardRow<s_invite_task_item> {
  protected look(): Look {
    const [invites, row] = [ZXInviteMgr.Ins, this.data];
    const [state, left] = [invites.GetCurState(row), invites.GetLeftNum(row)];
    const isOfLevel = row.sk_type === InviteTaskType.level;
    return {
      title: invites.GetDesc(row),
      items: s_gift.Ins.Query(row.sk_package_id),
      canClaim: state === InviteState.claimable,
      isDone: state === InviteState.claimed,
      progress: isOfLevel ? undefined : [invites.GetCurVal(row.sk_type, row.sk_cond_val1), invites.GetTotalVal(row)],
      note: isOfLevel && left > 0 ? strFormat(CLAIMS_LEFT, left) : undefined,
    };
  }

  protected claim(): void {
    claimInviteTask(this.data);
  }
}

registerView('WndActInviteMain.WndInviteFriendTbl', WndInviteFriendTbl, parts, 'Invitation_tblSkin');
registerView('WndActMainTaskTbl', WndActMainTaskTbl, parts, 'Invitation_tblSkin');
