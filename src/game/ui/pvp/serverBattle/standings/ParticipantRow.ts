import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { NumValFormate } from '#game/data/text/numberTexts';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { showParticipant } from '../drawing';
import type { ServerBattleUserRecord } from '../records';

const parts = { head: Component, user_name: Label, power: Label };

/** A participant in the team of a server. A tap on his head shows his heroes. */
export class ParticipantRow extends BaseItemRenderer<typeof parts, ServerBattleUserRecord> {
  override OnCreateTbl(): void {
    this.tap(this.ui.head, () => getWnd('WndServerBattlePlayer').Open(this.data.idUser));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    showParticipant({ head: ui.head, name: ui.user_name }, data);
    ui.power.text = NumValFormate(data.nBattlePower);
  }
}

registerView('ParticipantRow', ParticipantRow, parts, 'ServerBattle_team_tblSkin');
