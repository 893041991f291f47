import type { ActItem } from './ActItem';

/** A reward line together with its activity, as reward windows list them. */
export class ActTbl {
  constructor(
    public ActID: number,
    public AItem?: ActItem,
  ) {}
}
