import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, list, number } from '#platform/resource/checked';

/** Steps that begin at the same moment of a show: milliseconds from its start, then the ids of the steps. */
export type ShowEntry = readonly [ms: number, ...events: number[]];

/**
 * The course of every show, in the order of time:
 *
 * ```json
 * { "1001": [[0, 11], [10, 12, 13], [260, 14]] }
 * ```
 */
export class SkillShowMgr {
  static get Ins(): SkillShowMgr {
    return singleton(this);
  }

  private readonly shows: KeyMap<readonly ShowEntry[]> = keyMap();

  Init(_key: string, document: Fields): boolean {
    for (const [id, entries] of Object.entries(document)) {
      const read = list(entries).map((entry) => list(entry).map((n) => number(n)) as unknown as ShowEntry);
      // An entry that stands behind a later one would always begin too late.
      this.shows[id] = read.filter((entry) => entry.length).sort(([a], [b]) => a - b);
    }
    return true;
  }

  Query(showId: number): readonly ShowEntry[] | undefined {
    return this.shows[showId];
  }
}
TBDataMgr.DclIns(SkillShowMgr, 'skillShow');
