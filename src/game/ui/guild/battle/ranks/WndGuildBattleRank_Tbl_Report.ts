import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { setImage, setText, show } from '#game/ui/common/fill';
import { type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';

export type FighterLine = RankLine & { readonly guildName: string };

const parts = { pos: Label, Name: Label, score: Label, guildName: Label, imgMvp: UIComponent, imgCamp: Image };

/** A player with his points in today's battle. */
export class WndGuildBattleRank_Tbl_Report extends BaseItemRenderer<typeof parts, FighterLine> {
  OnDataChg(): void {
    showFighterLine(this, this.data);
  }
}

export function showFighterLine(control: Component, line: FighterLine): void {
  showRankLine(control, line);
  setText(control, 'guildName', line.guildName);
  show(control, 'imgMvp', line.place === 1);
  setImage(control, 'imgCamp', `ywbg513_${line.guildName === ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName ? 1 : 2}_png`);
}

registerView('WndGuildBattleRank_Tbl_Report', WndGuildBattleRank_Tbl_Report, parts, 'GuildBattle_Ranking_tbl_ReportSkin');
