import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXFlagBase } from '../ZXFlagBase';
import type { LastLook } from './LastLook';

/** The base of the dots for modes with records. They tell whether the player has been attacked since he last closed the record window. */
export abstract class RecordFlag extends ZXFlagBase {
  abstract readonly lastLook: LastLook;

  flagNew = false;
  FlagDefFail = false;
  /** Whether the record window is open. */
  FlagRecordCache = false;

  get FlagNew(): boolean {
    return this.flagNew;
  }

  /** Called when the record window opens or closes. */
  SetRecordCache(isOpen: boolean): void {
    this.FlagRecordCache = isOpen;
    if (!isOpen) this.lastLook.setToNow();
    this.Notify();
  }

  /** Whether the records hold a defence that the player has not seen, and whether he has lost one of those. */
  protected unseenDefences(records: readonly EventInfo[]): [any: boolean, lost: boolean] {
    const unseen = this.FlagRecordCache ? [] : this.lastLook.defencesSince(records);
    return [unseen.length > 0, unseen.some(({ atkwin }) => atkwin)];
  }
}
