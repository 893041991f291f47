import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { firstCampaignMap, showPasser } from './passes';

const parts = { pos: Label, item: Component, g_player: UIComponent, head: Component, Name: Label, power: Label, nobody: UIComponent };

/** A map of the campaign, and the player who has beaten it first. */
export class WndLeagueBattleRank_tbl extends BaseItemRenderer<typeof parts, s_sgmap_item> {
  OnDataChg(): void {
    const { ui, data: map } = this;
    const [pass, prize] = [ZXLeagueMgr.Ins.GetPassInfo(map.sk_id), s_gift.Ins.QueryFirstItem(map.sk_activity_gift)];
    ui.pos.text = String(map.sk_id - firstCampaignMap() + 1);
    visible(ui.item, !!prize);
    if (prize) item.SetBase(ui.item, prize);
    visible(ui.g_player, !!pass?.idUser);
    visible(ui.nobody, !pass?.idUser);
    if (!pass?.idUser) return;
    showPasser(ui.head, ui.Name, pass);
    ui.power.text = NumValFormate(pass.nBattlePower);
  }
}

registerView('WndLeagueBattleRank_tbl', WndLeagueBattleRank_tbl, parts, 'family_Battle_Ranking_tblSkin');
