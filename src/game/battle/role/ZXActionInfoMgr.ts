import { singleton } from '#core/host/singleton';
import { type KeyMap, keyMap } from '#game/data/reader/KeyMap';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';

export class ZXBox {
  x = 0;
  y = 0;
  w = 0;
  h = 0;
}

/** Something that happens when an action hits: an effect, or a shake of the role that is hit. */
export type ActionEvent = { readonly t: 'effect'; readonly v: ActInfo_Effect } | { readonly t: 'roleshake'; readonly v: ActInfo_RoleShake };

export interface ActInfo_Effect {
  readonly tag: string;
  readonly times?: number;
  /** Milliseconds. */
  readonly delay?: number;
  /** Whether the effect appears at the caster instead of the targets. */
  readonly owner?: unknown;
  /** Whether it appears on the map instead of on a role. */
  readonly IsMap?: unknown;
  readonly oX?: number;
  readonly oY?: number;
  /** The height for a caster who looks right, if `roleDir` is set. Without it, `oY` is negated. */
  readonly oY_d?: number;
  readonly sX?: number;
  readonly sY?: number;
  readonly roleDir?: unknown;
  readonly xMirrorDirDown?: unknown;
  /** Whether its angle is random. */
  readonly RdRotation?: unknown;
  readonly IsBack?: unknown;
  /** Whether it is played even in the mode for slow devices. */
  readonly isHit?: unknown;
}

/** Pixels across and down; period and length in milliseconds. */
export interface ActInfo_RoleShake {
  readonly x: number;
  readonly y: number;
  readonly ct: number;
  readonly lt: number;
  readonly delay?: number;
}

/** Everything about an action except its pictures. */
export class ZXActionInfo {
  /** The size of the role in this action. */
  boxRole = new ZXBox();
  /** The name of the animation, if it is not that of the action. */
  declare relAction?: string;
  /** The sounds at the start of the action and at its hit. */
  declare sound1?: string;
  declare sound2?: string;
  declare hitEffect?: string;
  /** The height of the hit effect on the target, as a part of the target's height. */
  declare hitEffectPF?: number;
  declare hitEffectScale?: number;
  declare hitEffectRand?: unknown;
  /** Whether the hit effect moves with its target. */
  declare hitEffectFlw?: unknown;
  declare hitType?: number;
  declare hitShake?: unknown;
  declare hitShakeP?: readonly number[];
  // How far the target is pushed back; then the milliseconds of the push, of the halt, of the way back, and before all that.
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

/** This field is a comment for people who edit the file. */
const COMMENT = 'desc';
const DEFAULT_GROUP = 'default';

/** The data of the actions of each look, and of everything that skills throw (the group "object"). */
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

  /** The actions of a look, or those of the group "default" if it has none of its own. */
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

/** A value that is a record is merged into the default one. Every other value replaces the default. */
function readAction(entry: Record<string, unknown>): ZXActionInfo {
  const info = new ZXActionInfo() as ZXActionInfo & Record<string, unknown>;
  for (const [field, value] of Object.entries(entry)) {
    if (field === COMMENT || field === '__proto__') continue;
    const given = info[field];
    (info as Record<string, unknown>)[field] = isRecord(value) ? Object.assign(isRecord(given) ? given : {}, value) : value;
  }
  return info;
}
