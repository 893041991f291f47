import type { RankRange } from './rankRange';

/** Rows with a gift for each job of a guild: 200 leader, 100 deputy, 99 official, 98 elite, 0 member. */
export abstract class JobGifts implements RankRange {
  sk_high_pos = 0;
  sk_low_pos = 0;
  sk_leader_gift = 0;
  sk_leader2_gift = 0;
  sk_official_gift = 0;
  sk_elite_gift = 0;
  /** The gift for ordinary members. */
  sk_gift = 0;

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
