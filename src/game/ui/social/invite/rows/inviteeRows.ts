/** Rows for invited players. */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import { type Invitee, invite, showInvitee } from '../invitees';

const PROGRESS = 20010103;

const parts = { head0: Component, Name0: Label, desc: Label, btnAdd: Button };

/** A place for an invited friend in `WndActInvite`. The last place is empty and has an invite button. */
export class ActInviteFriendsTbl extends BaseItemRenderer<typeof parts, Invitee> {
  protected readonly withFrame: boolean = true;

  override OnCreateTbl(): void {
    this.tap(this.ui.btnAdd, invite);
    this.tap(this.ui.head0, () => this.data.profile && getWnd('WndPlayerInfo').Open(this.data.profile.userid));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    showInvitee(ui.head0, ui.Name0, data, this.withFrame);
    ui.desc.text = data.profile ? strFormat(PROGRESS, mapsBefore(data.user?.mapId ?? 0)) : '';
    visible(ui.head0, !!data.profile);
    visible(ui.btnAdd, !data.profile && !data.user);
  }
}

/** A place for an invited friend in `WndActInviteMain`. */
export class WndActInviteFriendsList extends ActInviteFriendsTbl {
  protected override readonly withFrame = false;
}

/** How many maps of its kind come before this one. */
function mapsBefore(mapId: number): number {
  const kind = s_sgmap.Ins.Query(mapId)?.sk_activity_type ?? MapType.trialTower;
  return Math.max(0, mapId - s_sgmap.Ins.GetBeginMapId(kind));
}

registerView('ActInviteFriendsTbl', ActInviteFriendsTbl, parts, 'Invitation_tbl_FriendsSkin');
registerView('WndActInviteFriendsList', WndActInviteFriendsList, parts, 'Invitation_tbl_FriendsSkin');
