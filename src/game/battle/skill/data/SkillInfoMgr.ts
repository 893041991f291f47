import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, fields, list, number } from '#platform/resource/checked';

interface SkillInfo {
  /** The show for each camp. */
  readonly shows: readonly [own: number, foe: number];
  readonly category: number;
}

/**
 * The show that belongs to a skill, by the type of the skill:
 *
 * ```json
 * { "1001": 1001, "1005": [1005, 1905], "1021": { "show": 1001, "category": 2 } }
 * ```
 *
 * If there are two shows, the second one is for camp 2. A role can have its own show for all skills of a category.
 */
export class SkillInfoMgr {
  static get Ins(): SkillInfoMgr {
    return singleton(this);
  }

  private readonly skills: KeyMap<SkillInfo> = keyMap();

  Init(_key: string, document: Fields): boolean {
    for (const [type, entry] of Object.entries(document)) {
      const { show = entry, category } = fields(entry);
      const [own, foe = own] = Array.isArray(show) ? list(show) : [show];
      this.skills[type] = { shows: [number(own), number(foe)], category: number(category) };
    }
    return true;
  }

  /** 0 for an unknown skill. */
  Query(skillType: number, camp: number): number {
    return this.skills[skillType]?.shows[camp === 2 ? 1 : 0] ?? 0;
  }

  /** The category of the skill, from 1; 0 for none. */
  GetSSCate(skillType: number): number {
    return this.skills[skillType]?.category ?? 0;
  }
}
TBDataMgr.DclIns(SkillInfoMgr, 'skillInfo');
