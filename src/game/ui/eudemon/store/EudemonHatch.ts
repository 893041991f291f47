import type { RecordOf } from '#wire/layout';
import type { hatchSlot } from '#wire/MsgT7VQ2';

/** An egg in a hatch slot: its item type (`nEudemonType`), the second at which it hatches, and the slot, from 1. */
export type EudemonHatch = Readonly<RecordOf<typeof hatchSlot>>;
