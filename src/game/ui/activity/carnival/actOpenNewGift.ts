import { later } from '#core/host/later';

/** A gift for new players waits. */
export function GetFlagActOpenNewGift(_stage = 0): boolean {
  later('GetFlagActOpenNewGift');
  return false;
}
