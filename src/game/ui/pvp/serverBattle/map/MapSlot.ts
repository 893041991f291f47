import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_server_battle_pos } from '#game/data/tables/s_server_battle_pos';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showParticipant } from '../drawing';
import { ServerBattleMgr } from '../ServerBattleMgr';

const parts = { pos_icon: Image, g_player: UIComponent, player_head: Component, player_name: Label, player_svr_icon: Image };

/** A position on the map, and the participant who holds it. */
export class MapSlot extends ComponentEx<typeof parts> {
  /** Shows a position of a group. While its data are missing, the slot does not change. */
  Show(idGroup: number, pos: number): void {
    const { ui } = this;
    const model = ServerBattleMgr.Ins;
    const [row, record] = [s_server_battle_pos.Ins.Query(pos), model.GetPosInfo(idGroup, pos)];
    if (!row || !record) return;
    const holder = model.GetUserInfo(record.idTarget);
    ui.pos_icon.source = row.sk_icon;
    visible(ui.g_player, !!holder);
    if (!holder) return;
    showParticipant({ head: ui.player_head, name: ui.player_name }, holder);
    ui.player_svr_icon.source = model.GetSvrIcon(holder.idSvr);
  }
}

registerView('MapSlot', MapSlot, parts, 'ServerBattle_MapCompSkin');
