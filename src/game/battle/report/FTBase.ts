import type { ICacheAble } from '#core/base/CacheMgr';

/**
 * The fight model: what a report tells event by event, put together to what is shown. A turn (`FTTurnInfo`) is a list of casts
 * (`FTSkillInfo`), and a cast knows what it changes on each role (`FTRole`). All of it comes from the pool.
 */
export abstract class FTBase implements ICacheAble {
  CAOnNew(): void {}
  CAOnRelease(): void {}
}

/** What a copy takes along. */
export interface CloneOptions {
  /** The roles of a cast. */
  readonly targets?: boolean;
  /** The partners of a combination skill strike the same roles again. */
  readonly combTargets?: boolean;
  /** What follows the cast: counterattacks and new fighters. */
  readonly atkBackInfo?: boolean;
}

/** A record that shows make copies of. */
export interface FTInterface {
  /** Into another record, or into one from the pool. */
  Clone(into: FTInterface | undefined, options: CloneOptions): FTInterface;
}
