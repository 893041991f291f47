import { type RankAward, RankAwards } from '../bases/RankAwards';
import { TBDataMgr } from '../reader/TBDataMgr';

export type s_hero_trial_award_item = RankAward;

/** The guild rewards of the hero trial. */
export class s_hero_trial_award extends RankAwards {
  declare static readonly Ins: s_hero_trial_award;
}
TBDataMgr.DclIns(s_hero_trial_award, 's_hero_trial_award');
