import type { RankRange } from './rankRange';

/** Rows with a gift for each job of a guild: 200 leader, 100 deputy, 99 official, 98 elite, 0 member. */
export abstract class JobGifts implements RankRange {
  declare sk_high_pos: number;
  declare sk_low_pos: number;
  declare sk_leader_gift: number;
  declare sk_leader2_gift: number;
  declare sk_official_gift: number;
  declare sk_elite_gift: number;
  /** The members'. */
  declare sk_gift: number;

  protected giftOf(job: number): number | undefined {
    const gifts: Record<number, number> = {
      200: this.sk_leader_gift,
      100: this.sk_leader2_gift,
      99: this.sk_official_gift,
      98: this.sk_elite_gift,
      0: this.sk_gift,
    };
    return gifts[job];
  }
}
