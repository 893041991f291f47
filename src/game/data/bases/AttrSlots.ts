import { numberIn } from '../reader/columns';

/** Rows whose attributes stand in numbered slots, the first being 1; an empty slot has the type 0. */
export abstract class AttrSlots {
  GetAttrType(slot: number): number {
    return numberIn(this, `sk_attr_type${slot}`);
  }

  GetAttrVal(slot: number): number {
    return numberIn(this, `sk_attr_val${slot}`);
  }
}
