import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const parts = { pos: Label, player_name: Label, score: Label, btnPlayer: Button };

/** A player in the ranking of a dragon. */
export class WndGuildBattleBossRank_Tbl extends BaseItemRenderer<typeof parts, RankLine & { readonly idRole: number }> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnPlayer, () => getWnd('WndPlayerInfo').Open(this.data.idRole));
  }

  OnDataChg(): void {
    showRankLine(this, this.data, 'player_name');
    visible(this.ui.btnPlayer, !IsMe(this.data.idRole));
  }
}

registerView('WndGuildBattleBossRank_Tbl', WndGuildBattleBossRank_Tbl, parts, 'GuildBattle_BOSS_Rank_tblSkin');
