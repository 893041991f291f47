import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';

export class ZXBox {
  x = 0;
  y = 0;
  w = 0;
  h = 0;
}

/** Something that happens when an action hits: an effect, or a shake of the struck role. */
export type ActionEvent = { readonly t: 'effect'; readonly v: ActInfo_Effect } | { readonly t: 'roleshake'; readonly v: ActInfo_RoleShake };

export interface ActInfo_Effect {
  readonly tag: string;
  readonly times?: number;
  /** Milliseconds. */
  readonly delay?: number;
  /** At the caster instead of the targets. */
  readonly owner?: unknown;
  /** On the map instead of on a role. */
  readonly IsMap?: unknown;
  readonly oX?: number;
  readonly oY?: number;
  /** Values for the facing that turns the height over. */
  readonly oY_d?: number;
  readonly sX?: number;
  readonly sY?: number;
  readonly roleDir?: unknown;
  readonly xMirrorDirDown?: unknown;
  /** At any angle. */
  readonly RdRotation?: unknown;
  readonly IsBack?: unknown;
  /** Played even in the mode for slow devices. */
  readonly isHit?: unknown;
}

/** Reach across and down, period and length in milliseconds. */
export interface ActInfo_RoleShake {
  readonly x: number;
  readonly y: number;
  readonly ct: number;
  readonly lt: number;
  readonly delay?: number;
}

/** What belongs to an action beside its pictures. */
export class ZXActionInfo {
  /** The room that it takes up. */
  boxRole = new ZXBox();
  /** The animation to play, when it is named otherwise. */
  declare relAction?: string;
  /** At the start and at the hit. */
  declare sound1?: string;
  declare sound2?: string;
  declare hitEffect?: string;
  /** The height of the hit effect, as a share of the target's. */
  declare hitEffectPF?: number;
  declare hitEffectScale?: number;
  declare hitEffectRand?: unknown;
  /** Whether the hit effect moves with its target. */
  declare hitEffectFlw?: unknown;
  declare hitType?: number;
  declare hitShake?: unknown;
  declare hitShakeP?: readonly number[];
  // How far the target is pushed, and the times of the push, the halt, the way back and before it all.
  declare hitBack?: number;
  declare hitBackT?: number;
  declare hitBackHT?: number;
  declare hitBackRT?: number;
  declare hitBackDT?: number;
  declare event?: readonly ActionEvent[];
  /** An arrow that doesn't turn where it flies. */
  declare arrowNoRotaion?: unknown;
}

export type ActionGroup = KeyMap<ZXActionInfo>;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value);

/** A comment for people who edit the file. */
const COMMENT = 'desc';
const DEFAULT_GROUP = 'default';

/** What belongs to the actions of each look, and to everything that skills throw (the group "object"). */
export class ZXActionInfoMgr {
  static get Ins(): ZXActionInfoMgr {
    return singleton(this);
  }

  private readonly groups: KeyMap<ActionGroup> = keyMap();
  private empty?: ZXActionInfo;

  Init(_key: string, document: Record<string, unknown>): boolean {
    if (!isRecord(document)) return false;
    for (const [name, group] of Object.entries(document)) {
      if (!isRecord(group)) continue;
      this.groups[name] ??= keyMap();
      for (const [action, entry] of Object.entries(group))
        if (action !== COMMENT && isRecord(entry)) this.groups[name][action] = readAction(entry);
    }
    return true;
  }

  /** The actions of a look; those of all others where it has none of its own. */
  Query(look: string): ActionGroup {
    return this.groups[look] ?? this.groups[DEFAULT_GROUP] ?? keyMap();
  }

  QueryAction(group: string, action: string): ZXActionInfo | undefined {
    return this.groups[group]?.[action];
  }

  GetDefault(): ZXActionInfo {
    return (this.empty ??= new ZXActionInfo());
  }
}
TBDataMgr.DclIns(ZXActionInfoMgr, 'actionInfo');

/** Records are filled up with what their defaults have; everything else is taken as it is. */
function readAction(entry: Record<string, unknown>): ZXActionInfo {
  const info = new ZXActionInfo() as ZXActionInfo & Record<string, unknown>;
  for (const [field, value] of Object.entries(entry)) {
    if (field === COMMENT || field === '__proto__') continue;
    const given = info[field];
    (info as Record<string, unknown>)[field] = isRecord(value) ? Object.assign(isRecord(given) ? given : {}, value) : value;
  }
  return info;
}
