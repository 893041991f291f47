import { GetNumberFlagOpenDate, type s_activity_map_item } from '#game/data/tables/s_activity_map';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

export enum GuildBattlePhase {
  /** No battle is running. If `over` can be returned too, today's battle is still to come. */
  none,
  map,
  forts,
  /** No further phase today. */
  over,
}

/** From `beg` until `end`, as HHMM. */
export interface Hours {
  readonly beg: number;
  readonly end: number;
}

type BattleDays = Pick<s_activity_map_item, 'sk_open_date' | 'sk_begin_time' | 'sk_end_time'>;

export const fortHoursAt = (hhmm: number): Hours | undefined =>
  ZX_GLOBAL.GUILD_BATTLE_FORT_TIME.find(({ beg, end }) => beg <= hhmm && hhmm < end);

/** The phase at a time (HHMM) of a weekday, from 1 for Monday to 7. If the hours of map and forts overlap, those of the forts count. */
export function phaseAt({ sk_open_date, sk_begin_time, sk_end_time }: BattleDays, day: number, hhmm: number): GuildBattlePhase {
  if (!GetNumberFlagOpenDate(sk_open_date, day)) return GuildBattlePhase.over;
  if (fortHoursAt(hhmm)) return GuildBattlePhase.forts;
  if (hhmm < sk_begin_time) return GuildBattlePhase.none;
  return hhmm < sk_end_time ? GuildBattlePhase.map : GuildBattlePhase.over;
}
