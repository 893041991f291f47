import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, list, number, text } from '#platform/resource/checked';

/** The effect of a buff, its scale, and its height on the body, as a part of the body's height. */
export type BuffShow = readonly [buffType: number, tag: string, scale: number, height: number] | readonly [];

/**
 * The effects on roles that lose or gain HP by a buff, by the type of the buff:
 *
 * ```json
 * { "100001": ["buff_poison", 1, 0.5] }
 * ```
 */
export class BuffShowMgr {
  static get Ins(): BuffShowMgr {
    return singleton(this);
  }

  private readonly shows: KeyMap<BuffShow> = keyMap();

  Init(_key: string, document: Fields): boolean {
    for (const [type, entry] of Object.entries(document)) {
      const [tag, scale, height] = list(entry);
      this.shows[type] = [Number(type), text(tag), number(scale, 1), number(height, 0.5)];
    }
    return true;
  }

  /** Empty if the buff has no effect. */
  QueryByBuff(buffType: number): BuffShow {
    return this.shows[buffType] ?? [];
  }
}
TBDataMgr.DclIns(BuffShowMgr, 'buffShow');
