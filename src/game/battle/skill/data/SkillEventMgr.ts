import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, list } from '#platform/resource/checked';

/** One step of a show: its id, its type, and the values that `eventForms` lists for that type. */
export type EventRecord = readonly unknown[];

/**
 * All steps that shows can have, by id:
 *
 * ```json
 * { "11": [11, 1, 80, 1], "14": [14, 3, 100, 0, "hit_fire", 1, 1, 0.5] }
 * ```
 */
export class SkillEventMgr {
  static get Ins(): SkillEventMgr {
    return singleton(this);
  }

  private readonly events: KeyMap<EventRecord> = keyMap();

  Init(_key: string, document: Fields): boolean {
    for (const [id, record] of Object.entries(document)) this.events[id] = list(record);
    return true;
  }

  Query(eventId: number): EventRecord | undefined {
    return this.events[eventId];
  }
}
TBDataMgr.DclIns(SkillEventMgr, 'skillEvent');
