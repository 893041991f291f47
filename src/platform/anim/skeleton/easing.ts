import { Easing } from './SkeletonData';

/** How far a value is on its way to the next key, for a share of the time. */
export function ease(easing: number, share: number): number {
  switch (easing) {
    case Easing.HOLD:
      return 0;
    case Easing.IN:
      return share * share;
    case Easing.OUT:
      return share * (2 - share);
    case Easing.IN_OUT:
      return share * share * (3 - 2 * share);
    default:
      return share;
  }
}
