import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { NumValFormate, PowerFormate } from '#game/data/text/numberTexts';
import { guildLine, type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzGuildInfo } from '#game/ui/pvp/rankings/ToptenzData';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Label } from '#platform/ui/Label';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';

const parts = { pos: Label, Name: Label, power: Label, score: Label };

/** A guild in the ranking of those that have registered, or in that of the week. */
export class GuildLineTbl extends BaseItemRenderer<typeof parts, ToptenzGuildInfo> {
  OnDataChg(): void {
    showRankLine(this, guildLine(this.data));
  }
}

/** The player's guild with its place, ranked or not. */
export function ownGuildLine(topType: number, value: number): RankLine {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  return {
    place: ZXToptenzMgr.Ins.GetMyPos(topType),
    name: guild?.guildName ?? '',
    power: PowerFormate(guild?.battlePower ?? 0),
    score: NumValFormate(value),
  };
}

registerView('GuildLineTbl', GuildLineTbl, parts, 'GuildBattle_JoinRank_tblSkin');
