import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { covers, type RankRange } from './rankRange';

export class RankAward implements RankRange {
  sk_high_pos = 0;
  sk_low_pos = 0;
  sk_leader_award = 0;
  sk_leader2_award = 0;
  sk_official_award = 0;
  sk_elite_award = 0;
  sk_member_award = 0;
  sk_limit_num = 0;
}

const AWARDS = ['sk_leader_award', 'sk_leader2_award', 'sk_official_award', 'sk_elite_award', 'sk_member_award'] as const;

/** The rewards for the places of a guild ranking, for each job in a guild. */
export abstract class RankAwards extends BaseDataJsonReader<RankAward> {
  protected override readonly rowCls = RankAward;
  private readonly all = this.list();
  /** How many places are rewarded. */
  length = 0;

  protected override onRow({ sk_high_pos, sk_low_pos }: RankAward): void {
    this.length += sk_low_pos - sk_high_pos + 1;
  }

  Query(place: number): RankAward | undefined {
    return this.all.get().find(covers(place));
  }

  /** The gift for a job: 0 leader, 1 deputy, 2 official, 3 elite, 4 member. */
  QueryGift(place: number, job: number): number {
    return (place && AWARDS[job] && this.Query(place)?.[AWARDS[job]]) || 0;
  }

  /** The rows for each place. */
  QueryAll(): KeyMap<RankAward[]> {
    const places: KeyMap<RankAward[]> = keyMap();
    for (const row of this.all.get()) for (let place = row.sk_high_pos; place <= row.sk_low_pos; place++) (places[place] ??= []).push(row);
    return places;
  }
}
