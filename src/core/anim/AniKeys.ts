import type { BlendMode } from '#platform/display/DisplayObject';
import type { AniActItem } from './AniActItem';

/** The animation that replaces a missing one. */
export const WEN_HAO_RES = 'wenhao';

/** The names of replacement animations contain this. They show the action that they have, whichever is requested. */
export const InsteadAniPrefix = WEN_HAO_RES;

export const ANI_DEFAULT_BLEND_MODE: BlendMode = 'normal';

const blendModes: readonly string[] = ['normal', 'add', 'erase'] satisfies BlendMode[];

/** Records by animation name and action. */
export type AniKeyTable<K> = Record<string, Record<string, K>>;

export type BlendModeRows = Record<string, { sk_mode: string }>;

const emptyTable = <T>(): Record<string, T> => Object.create(null);
const own = <T>(table: Record<string, T>, key: string): T | undefined => (Object.hasOwn(table, key) ? table[key] : undefined);

/** Knows the files of every animation: from the presets, or else by the usual names of their keys. */
export abstract class AniKeys<K extends AniActItem> {
  private dicData: AniKeyTable<K> = emptyTable();
  /** Records made on demand, also by the key of a variant's picture. */
  private readonly crtDics: AniKeyTable<K> = emptyTable();
  private blendModeCfg: BlendModeRows = emptyTable();

  /** The record of an animation whose files have the usual keys. */
  protected abstract usualKeys(name: string): K;
  /** The record of the same action with another picture. */
  protected abstract withPicture(img: string, parent: K): K;

  /** Returns false when there is nothing to install. */
  InitCfg(presets?: AniKeyTable<K>, blendModes?: BlendModeRows): boolean {
    this.dicData = presets ?? emptyTable();
    this.blendModeCfg = blendModes ?? emptyTable();
    return !!presets || !!blendModes;
  }

  GetAniKeys(): AniKeyTable<K> {
    return this.dicData;
  }

  /** The record of an action. Equal arguments give the same record. */
  GetAniKey(name: string, action: string, subImg = ''): K {
    const actions = own(this.dicData, name) ?? (this.crtDics[name] ??= emptyTable());
    let record = own(actions, action);
    if (!record) {
      record = actions[action] = this.usualKeys(name);
      if (name === WEN_HAO_RES) record.noRelease = true;
    }
    const img = subImg && record.subImg && own(record.subImg, subImg);
    return img ? this.GetSubAniKey(img, action, record) : record;
  }

  GetSubAniKey(img: string, action: string, parent: K): K {
    const actions = (this.crtDics[img] ??= emptyTable());
    return (actions[action] ??= this.withPicture(img, parent));
  }

  GetBlendMode(key: string): BlendMode {
    const mode = own(this.blendModeCfg, key)?.sk_mode ?? '';
    return blendModes.includes(mode) ? (mode as BlendMode) : ANI_DEFAULT_BLEND_MODE;
  }

  /** The key for the blend mode of an action. */
  protected blendKey(name: string, action: string): string {
    return action && action !== name ? name + action : name;
  }

  ClearCache(): void {}
  ReleaseRes(): void {}
}
