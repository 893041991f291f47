/*
 * Fills one ranking line of a guild: the line shared with other rankings, plus the number of
 * kills. The drawing stands outside the row class, so that WndGuildBossRank can use it for the
 * player's own guild too.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { setText } from '#game/ui/common/fill';
import { whenSkinned } from '#game/ui/common/wearSkin';
import { guildLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzGuildInfo } from '#game/ui/pvp/rankings/ToptenzData';
import type { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const KILLS = 10000364;

const parts = { pos: Label, Name: Label, kills: Label, score: Label };

/** A guild with its kills and its damage. */
export class WndGuildBossRankTbl extends BaseItemRenderer<typeof parts, ToptenzGuildInfo> {
  OnDataChg(): void {
    showBossRank(this, this.data);
  }
}

export function showBossRank(control: Component, guild: ToptenzGuildInfo): void {
  showRankLine(control, guildLine(guild));
  // The kills travel in extVal. The label is found by its name, since a plain Component has no
  // typed parts.
  whenSkinned(control, () => setText(control, 'kills', strFormat(KILLS, guild.extVal)));
}

registerView('WndGuildBossRankTbl', WndGuildBossRankTbl, parts, 'Guild_BOSS_Ranking_tblSkin1');
