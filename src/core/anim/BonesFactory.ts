import { singleton } from '#core/host/singleton';
import { skeletons } from '#platform/anim/skeleton/SkeletonFactory';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import type { BonesAniKey } from './AniActItem';
import { AniKeys } from './AniKeys';
import type { BonesAnimation } from './BonesAnimation';

const SHEET_ENDING = '_tex_png';

/** The skeleton and the action that an animation shows. */
export interface SkeletonRef {
  name: string;
  action: string;
  /** The name under which the skeleton's data are stored. */
  dataName: string;
}

/** Finds the files of skeleton animations and passes them to the skeleton runtime. All animations of a skeleton share them. */
export class BonesFactory extends AniKeys<BonesAniKey> {
  static get Ins(): BonesFactory {
    return singleton(this);
  }

  readonly Fctory = skeletons;
  /** The record with which each skeleton was last shown. */
  private readonly boneCache = new Map<string, BonesAniKey>();

  protected usualKeys(name: string): BonesAniKey {
    return { img: name + SHEET_ENDING, json: `${name}_tex_json`, bin: `${name}_ske_dbbin` };
  }

  protected withPicture(img: string, { json, bin }: BonesAniKey): BonesAniKey {
    return { img, json, bin };
  }

  /** Whether the action can be shown at once. */
  IsMCResOK(name: string, action: string, subImg = ''): boolean {
    const { img, json, bin } = this.GetAniKey(name, action, subImg);
    return [img, json, bin].every((key) => !!resources.get(key));
  }

  /** Sets the skeleton of an animation. Missing files are loaded in the background, except with `noWait`. */
  SetMCDataForSeq(ani: BonesAnimation, name: string, action: string, fallback = '', noWait = false, subImg = ''): boolean {
    const record = this.GetAniKey(name, action, subImg);
    const description = resources.get(record.json);
    const sheet = resources.get(record.img, Texture);
    const file = resources.get(record.bin);
    if (!description || !sheet || !file) {
      if (noWait || !fallback || !this.IsMCResOK(fallback, action, subImg)) ani.SetMovieClipData(undefined);
      else this.SetMCDataForSeq(ani, fallback, action, '', true, subImg);
      if (noWait) return false;
      ani.LoadResAsync(description ? '' : record.json, sheet ? '' : record.img, subImg, file ? '' : record.bin);
      return true;
    }
    const dataName = record.img.split(SHEET_ENDING)[0];
    this.boneCache.set(dataName, record);
    if (!skeletons.hasSkeleton(dataName)) {
      skeletons.parseSkeleton(dataName, file);
      skeletons.parseSheet(dataName, description, sheet);
    }
    ani.SetMovieClipData({ name, action, dataName });
    ani.blendMode = this.GetBlendMode(this.blendKey(name, action));
    return true;
  }

  /** Removes a skeleton and its three files. */
  removeDB(dataName: string): void {
    skeletons.removeSkeleton(dataName);
    skeletons.removeSheet(dataName);
    const record = this.boneCache.get(dataName);
    if (record) for (const key of [record.json, record.img, record.bin]) resources.destroy(key);
  }

  getBCInfo(dataName: string): BonesAniKey | undefined {
    return this.boneCache.get(dataName);
  }
}
