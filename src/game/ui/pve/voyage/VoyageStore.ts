export const VOYAGE_SLOTS = 6;

/** One event on offer. */
export interface VoyageEvent {
  /** The number of its slot, from 0. */
  readonly pos: number;
  readonly eventID: number;
  /** Whether heroes have been sent to it. */
  readonly bDispatch: boolean;
}

export enum OfferState {
  open,
  /** Heroes have been sent to the event. */
  taken,
  /** The slot has another event now. New ones come every midnight. */
  gone,
}

/** The data that both kinds of voyages have: six events on offer, and the missions that the player has not collected yet. */
export abstract class VoyageStore<Mission extends { readonly id: number; readonly arrCard: number | readonly number[] }> {
  protected readonly mEventAll = new Map<number, VoyageEvent>();
  protected readonly mVInfoAll = new Map<number, Mission>();

  /** The events to which no hero has been sent yet. */
  get freeEvents(): VoyageEvent[] {
    return [...this.mEventAll.values()].filter(({ bDispatch }) => !bDispatch);
  }

  stateOf(pos: number, eventID: number): OfferState {
    const slot = this.mEventAll.get(pos);
    if (slot?.eventID !== eventID) return OfferState.gone;
    return slot.bDispatch ? OfferState.taken : OfferState.open;
  }

  GetVInfo(id: number): Mission | undefined {
    return this.mVInfoAll.get(id);
  }

  GetVInfoAll(): ReadonlyMap<number, Mission> {
    return this.mVInfoAll;
  }

  /** The ids of all heroes who are on a mission. */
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
