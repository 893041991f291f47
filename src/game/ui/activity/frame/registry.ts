/**
 * What each feature says of its activities: their page, their red dot, their entrance. It is filled while the game loads, by a call at
 * the end of a page's file, and read by the hubs, the dispatcher, the entrances and `ActInfoFlag`.
 *
 * ```ts
 * registerActs([2665, 2667], { page: 'WndAct_AchieveDirection' });
 * registerActs(actRange(700, 999), { page: 'WndActTimeLimitedMain', dot: (act) => !WndActTimeLimitedMain.Ins.IsBuy(act) });
 * ```
 */
import type { WindowName } from '#game/ui/windows';
import { addTo, type EntranceRule } from '../../entrances';

/**
 * What every page of a hub can do. `flag` is always false. `extra` comes from the caller of `WndActMain`, and only at the first showing.
 */
export interface ActUpdateInterface {
  OpenWnd(actId?: number, flag?: boolean, extra?: unknown): void;
  CloseWnd(): void;
}

export interface ActEntry {
  /** The registered name of the window that shows it in a hub. */
  readonly page?: WindowName;
  /** Opens a window of its own, in place of a hub. */
  readonly ownWindow?: (actId: number, extra?: unknown) => void;
  /** All activities of this call share one tab. */
  readonly sharedTab?: true;
  /** The server sends the activities of this call as one series. */
  readonly family?: true;
  /** A condition for its tab, beside being open. */
  readonly hasTab?: (actId: number) => boolean;

  /** A further reason for its red dot, beside a claimable line. It is worked out each time that the dot is read. */
  readonly dot?: (actId: number) => boolean;
  /** The only reason for its red dot, so claimable lines do not count. It is worked out each time that the dot is read. */
  readonly onlyDot?: (actId: number) => boolean;
  /**
   * The reason for its red dot while it is open, in place of claimable lines. It is worked out once each time that `ActInfoFlag` updates.
   */
  readonly passDot?: (actId: number) => boolean;

  readonly entrance?: EntranceRule;
}

/** An entry in the registry. `sharedTab` and `family` hold all activities of the call. */
export type KnownAct = Omit<ActEntry, 'sharedTab' | 'family'> & {
  readonly sharedTab?: readonly number[];
  readonly family?: readonly number[];
};

const acts = new Map<number, KnownAct>();

export const actRange = (first: number, last: number): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Several calls may add to the entry of one activity, as long as they say different things. */
export function registerActs(ids: number | readonly number[], { sharedTab, family, ...entry }: ActEntry): void {
  const all = [ids].flat();
  for (const id of all) addTo(acts, 'activity', id, { ...entry, ...(sharedTab && { sharedTab: all }), ...(family && { family: all }) });
}

export const knownAct = (actId: number): KnownAct => acts.get(actId) ?? {};
export const knownActs = (): ReadonlyMap<number, KnownAct> => acts;
