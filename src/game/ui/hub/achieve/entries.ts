import { IsPayClosed } from '#core/host/ZXGameAdp';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';

/** An entry of the achievements window. Each type of achievement is listed once, with its current goal. */
export interface AchieveEntry {
  readonly info: s_achieve_item;
  readonly state: AchiState;
  /** Whether the goal is reset regularly. Its row shows a note then. */
  readonly isShow: boolean;
}

export interface AchieveTab {
  readonly group: number;
  /** The type of achievement for the points that all goals of the tab bring. It fills the tab's box and is not listed. */
  readonly points: number;
}

export const DAILY = 0;
export const ACHIEVEMENTS = 1;
export const achieveTabs: readonly AchieveTab[] = [
  { group: AchieveGroup.daily, points: AchieveType.dailyPoints },
  { group: AchieveGroup.achievements, points: AchieveType.points },
];

function entryOf(type: number, tab: number): AchieveEntry | undefined {
  const info = s_achieve.Ins.QueryCurAchieve(type, achieveTabs[tab].group);
  const isShow = tab === ACHIEVEMENTS && ZX_GLOBAL.TOTAL_DAILY_ACHIEVE_TYPE.includes(type);
  return info && { info, state: GetAchiState(info.sk_id, false), isShow };
}

export function entriesOf(tab: number): AchieveEntry[] {
  const { group, points } = achieveTabs[tab];
  const isListed = (type: number) =>
    type !== points && !(IsPayClosed() && s_achieve.Ins.IsNotShowAch(type)) && (tab === DAILY || s_achieve.Ins.CheckGetway(type));
  const types = [...s_achieve.Ins.QueryTypeIdGroup(group)].filter(isListed);
  return types.flatMap((type) => entryOf(type, tab) ?? []).sort(byUrgency);
}

const PLACES: Readonly<Partial<Record<AchiState, number>>> = { [AchiState.claimable]: 0, [AchiState.running]: 1, [AchiState.claimed]: 2 };

/** Compares two entries. Those that can be claimed come first, and claimed ones last. */
export function byUrgency(a: AchieveEntry, b: AchieveEntry): number {
  const place = ({ state }: AchieveEntry) => PLACES[state] ?? 1;
  return place(a) - place(b) || Number(b.isShow) - Number(a.isShow) || a.info.sk_id - b.info.sk_id;
}

/**
 * Returns the list after progress in one type. An entry stays in its place while it can be claimed, and daily tasks also while they run, so
 * that nothing moves under the player's finger.
 */
export function withChange(entries: readonly AchieveEntry[], type: number, tab: number): AchieveEntry[] {
  const at = entries.findIndex(({ info }) => info.sk_achieveType === type);
  const next = at < 0 ? undefined : entryOf(type, tab);
  if (!next) return [...entries];
  const { state, isShow } = next;
  const staysInPlace = state === AchiState.claimable || (state === AchiState.running && tab === DAILY);
  if (staysInPlace) return entries.with(at, next);
  const others = entries.toSpliced(at, 1);
  return state === AchiState.claimed && tab === ACHIEVEMENTS && !isShow ? others : [...others, next];
}
