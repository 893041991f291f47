export const VOYAGE_SLOTS = 6;

/** One voyage of the offer. */
export interface VoyageEvent {
  /** Its slot, from 0. */
  readonly pos: number;
  readonly eventID: number;
  /** Heroes have been sent on it. */
  readonly bDispatch: boolean;
}

/** What both kinds of voyages keep: six offered events, and the missions that are not collected yet. */
export abstract class VoyageStore<Mission extends { readonly id: number; readonly arrCard: number | readonly number[] }> {
  protected readonly mEventAll = new Map<number, VoyageEvent>();
  protected readonly mVInfoAll = new Map<number, Mission>();

  /** The events that nobody has been sent on. */
  get freeEvents(): VoyageEvent[] {
    return [...this.mEventAll.values()].filter(({ bDispatch }) => !bDispatch);
  }

  GetVInfo(id: number): Mission | undefined {
    return this.mVInfoAll.get(id);
  }

  GetVInfoAll(): ReadonlyMap<number, Mission> {
    return this.mVInfoAll;
  }

  /** The heroes that are away. */
  GetVInfoCardList(): number[] {
    return [...this.mVInfoAll.values()].flatMap(({ arrCard }) => arrCard);
  }

  OnClear(): void {
    this.mEventAll.clear();
    this.mVInfoAll.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  protected storeOffer(eventIDs: readonly number[], dispatchBits: number): void {
    for (const [pos, eventID] of eventIDs.entries()) this.mEventAll.set(pos, { pos, eventID, bDispatch: !!(dispatchBits & (1 << pos)) });
  }

  protected storeMissions(missions: readonly Mission[]): void {
    for (const mission of missions) this.mVInfoAll.set(mission.id, mission);
  }
}
