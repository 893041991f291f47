import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { type Fields, fields, list } from '#platform/resource/checked';

/** An effect of a buff: on the role, or with `IsMap` on the map. A flag is set if it has any value. */
export interface BuffEffectEntry {
  readonly tag?: string;
  /** Whether the effect lies behind the role, or on the map behind all roles. */
  readonly IsBack?: unknown;
  /** -1 repeats it without end. */
  readonly times?: number;
  readonly sX?: number;
  readonly sY?: number;
  /** On a role as a fraction of its size, on the map in pixels. */
  readonly oX?: number;
  readonly oY?: number;
  /** Mirrored for the camp on the right. */
  readonly xMirrorDirDown?: unknown;

  // On the role.
  /** At the height of the bar over its head. */
  readonly oYHead?: unknown;
  readonly autoR?: unknown;
  /** Milliseconds. */
  readonly fadeIn?: number;
  readonly fadeOut?: number;

  // On the map.
  readonly IsMap?: unknown;
  /** Whether the effect stands at the role. Otherwise it comes from the sky on the role's side. */
  readonly owner?: unknown;
  readonly roleDir?: unknown;
  /** In place of `oY` for a role that faces right. */
  readonly oY_d?: number;
  readonly RdRotation?: unknown;
  readonly delay?: number;
}

/** A word that pops up over a role. */
export interface ActInfo_Buff_Word {
  readonly text?: string;
  readonly size?: number;
  /** Colours are six hexadecimal digits. */
  readonly textColor?: string;
  readonly stroke?: number;
  readonly strokeColor?: string;
  /** The animation of the skin that moves the word. */
  readonly idTween?: string;
  /** How high it begins, as a part of the height of the role's bar. */
  readonly offY?: number;
  // The same for a boss that is much larger than the others.
  readonly idTweenBoss?: string;
  readonly offYBoss?: number;
  /** Puts the name of the buff's level before the text. `buffType` chooses one of several families of names. */
  readonly lev?: unknown;
  readonly buffType?: number;
  /** Puts the name of the side's eudemon before the text. */
  readonly isEudemon?: unknown;
}

/** How a buff looks when it is added, and each time it is triggered. */
export class BuffEffectData {
  readonly sk_skill?: number;
  readonly sk_skillTrg?: number;
  readonly sk_effects?: readonly BuffEffectEntry[];
  readonly sk_effectTrgs?: readonly BuffEffectEntry[];
  readonly sk_wordAdd?: readonly ActInfo_Buff_Word[];
  readonly sk_wordTrg?: readonly ActInfo_Buff_Word[];

  constructor(entry: Fields) {
    this.sk_skill = entry.skill as number | undefined;
    this.sk_skillTrg = entry.skillTrg as number | undefined;
    this.sk_effects = series(entry, 'effect');
    this.sk_effectTrgs = series(entry, 'effectTrg');
    this.sk_wordAdd = series(entry, 'wordAdd');
    this.sk_wordTrg = series(entry, 'wordTrg');
  }
}

/** `effect`, `effect1` and so on up to `effect4`; the first that is missing ends them. */
function series<T extends object>(entry: Fields, name: string): T[] | undefined {
  const found: T[] = [];
  for (const member of [name, ...[1, 2, 3, 4].map((n) => name + n)]) {
    if (!entry[member]) break;
    found.push(fields(entry[member]) as T);
  }
  return found.length ? found : undefined;
}

/**
 * The looks of buffs, by the key that `s_buff_info` gives to a buff:
 *
 * ```json
 * { "buffeffect": [{ "id": 12, "effect": { "tag": "poison", "times": -1 }, "wordAdd": { "text": "Poison", "idTween": "up" } }] }
 * ```
 */
export class BuffEffectMgr {
  static get Ins(): BuffEffectMgr {
    return singleton(this);
  }

  private readonly looks: KeyMap<BuffEffectData> = keyMap();

  Init(_key: string, document: Fields): boolean {
    if (!document?.buffeffect) return false;
    for (const entry of list(document.buffeffect)) this.looks[String(fields(entry).id)] = new BuffEffectData(fields(entry));
    return true;
  }

  Query(key: number): BuffEffectData | undefined {
    return this.looks[key];
  }
}
TBDataMgr.DclIns(BuffEffectMgr, 'buffEffect');
