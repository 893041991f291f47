/*
 * Writes a guild's place, name, leader, level, members and power into a line of the ranking.
 * showRankedGuild does the work for two callers: the list row below, which passes itself as the
 * line, and WndGuildRank, which passes the player's own line.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { PowerFormate } from '#game/data/text/numberTexts';
import { setText } from '#game/ui/common/fill';
import { showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import type { GuildListInfo } from '../home/guildRecords';

const MEMBERS = 10000081;
const LEVEL = 22000349;

/**
 * Limited to the fields that are drawn, so the player's own guild record fits as well as a record
 * from the ranking.
 */
type RankedGuildInfo = Pick<GuildListInfo, 'pos' | 'guildName' | 'leaderName' | 'lev' | 'memberNum' | 'battlePower'>;

/** Draws a guild into a row of the ranking, or into the own line below it. */
export function showRankedGuild(line: Component, guild: RankedGuildInfo): void {
  const score = strFormat(LEVEL, guild.lev);
  showRankLine(line, { place: guild.pos, name: guild.guildName, power: PowerFormate(guild.battlePower), score }, 'guildName');
  setText(line, 'leaderName', guild.leaderName);
  // The upper number is not part of the record: it is looked up from the guild's level.
  setText(line, 'curMenber', strFormat(MEMBERS, guild.memberNum, s_guild_up.Ins.GetMaxMember(guild.lev)));
}

const parts = { guildName: Label, leaderName: Label, curMenber: Label };

/** A guild in the ranking. */
export class WndTopten_Tbl_Guild extends BaseItemRenderer<typeof parts, GuildListInfo> {
  OnDataChg(): void {
    showRankedGuild(this, this.data);
  }
}

registerView('WndTopten_Tbl_Guild', WndTopten_Tbl_Guild, parts, 'GuildRank_tblSkin');
