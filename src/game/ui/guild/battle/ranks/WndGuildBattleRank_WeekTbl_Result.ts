import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import type { GuildBattleGroupLogInfo } from '../battleRecords';
import { showSides, sideParts } from './sides';

const BATTLE_OF = 500000700;
/** Sunday comes first. */
const WEEKDAYS = [500000707, 500000701, 500000702, 500000703, 500000704, 500000705, 500000706];

const parts = { ...sideParts, timeNum: Label };

/** A battle of this week, with the winner on the left. */
export class WndGuildBattleRank_WeekTbl_Result extends BaseItemRenderer<typeof parts, GuildBattleGroupLogInfo> {
  OnDataChg(): void {
    const { idGuild1, idGuild2, idWinGuild, u32TimeStamp, guilds } = this.data;
    const sides = [idGuild1, idGuild2].map((id, n) => ({
      id,
      sName: guilds[n].szGuildName,
      power: guilds[n].i64BattlePower,
      score: guilds[n].i64Point,
    }));
    showSides(this.ui, idWinGuild && idWinGuild === idGuild2 ? sides.reverse() : sides, idWinGuild);
    this.ui.timeNum.text = strGet(BATTLE_OF) + strGet(WEEKDAYS[new Date(u32TimeStamp * SECOND_MS).getDay()]);
  }
}

registerView('WndGuildBattleRank_WeekTbl_Result', WndGuildBattleRank_WeekTbl_Result, parts, 'GuildBattle_Ranking_tbl_ResultSkin');
