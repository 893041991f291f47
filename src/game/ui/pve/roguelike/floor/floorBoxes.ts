import type { UserRoguelikeInfo } from '../records';

export enum BoxState {
  locked = 1,
  claimable,
  claimed,
}

/** `thresholds`: how many camps must be finished for each box. */
export function boxState(info: UserRoguelikeInfo | undefined, thresholds: readonly number[], box: number): BoxState {
  if (!info || info.MapCount < (thresholds[box] ?? 0)) return BoxState.locked;
  return info.hasClaimed(box) ? BoxState.claimed : BoxState.claimable;
}
