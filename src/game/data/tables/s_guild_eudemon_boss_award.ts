import { type RankAward, RankAwards } from '../bases/RankAwards';
import { TBDataMgr } from '../reader/TBDataMgr';

export type s_guild_eudemon_boss_award_item = RankAward;

/** The rewards for damage to the guild's eudemon boss. */
export class s_guild_eudemon_boss_award extends RankAwards {
  declare static readonly Ins: s_guild_eudemon_boss_award;
}
TBDataMgr.DclIns(s_guild_eudemon_boss_award, 's_guild_eudemon_boss_award');
