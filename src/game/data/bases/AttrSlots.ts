import { numberIn } from '../reader/columns';

/** Rows with attributes in numbered slots from 1 on. An empty slot has the type 0. */
export abstract class AttrSlots {
  GetAttrType(slot: number): number {
    return numberIn(this, `sk_attr_type${slot}`);
  }

  GetAttrVal(slot: number): number {
    return numberIn(this, `sk_attr_val${slot}`);
  }
}
