import { later } from '#core/host/later';

/** A gift for new players waits. */
export function GetFlagActOpenNewGift(): boolean {
  later('GetFlagActOpenNewGift');
  return false;
}
