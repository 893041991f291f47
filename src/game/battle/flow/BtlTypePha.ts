import type { BtlTypeBase } from './BtlTypeBase';

/** A part of a battle's course: its request, its fight, its result. */
export abstract class BtlTypePha {
  constructor(readonly BtlType: BtlTypeBase) {}
}
