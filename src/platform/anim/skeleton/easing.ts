import { Easing } from './SkeletonData';

/** Returns how far a value has changed towards its next key when this share of the time has passed. Both are from 0 to 1. */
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
