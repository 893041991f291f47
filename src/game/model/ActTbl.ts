import type { ActItem } from './ActItem';

/** A reward line together with its activity: what reward windows list. */
export class ActTbl {
  constructor(
    public ActID: number,
    public AItem?: ActItem,
  ) {}
}
