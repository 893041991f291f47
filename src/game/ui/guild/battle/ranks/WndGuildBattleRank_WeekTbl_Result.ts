import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import type { GuildBattleGroupLogInfo } from '../battleRecords';
import { showSides, sideParts } from './sides';

/** "On ". The ids of the weekdays, from Monday to Sunday, follow this one. */
const BATTLE_OF = 500000700;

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
    this.ui.timeNum.text = strGet(BATTLE_OF) + weekdayText(u32TimeStamp);
  }
}

/** Battles have their weekdays on the server's calendar. */
export const weekdayText = (stamp: number): string => strGet(BATTLE_OF + TimeSeviceGet.Ins.calendar.clockAt(stamp * SECOND_MS).weekday);

registerView('WndGuildBattleRank_WeekTbl_Result', WndGuildBattleRank_WeekTbl_Result, parts, 'GuildBattle_Ranking_tbl_ResultSkin');
