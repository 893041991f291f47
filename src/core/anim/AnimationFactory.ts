/*
 * Turns a name and an action into a clip made from a picture and a description, and gives that
 * clip to an animation. The record of the action keeps the built clip, so a later request takes it
 * from there instead of building it again. While a file is missing, the animation shows a fallback
 * or nothing and is told to load what it lacks. The picture is locked here, when a clip is built;
 * the clip itself is locked by the animation that shows it.
 */
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { LockKind, ResMgr } from '#core/res/ResMgr';
import { MovieClipFactory } from '#platform/anim/MovieClipData';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { clipRecords, type SeqAniKey } from './AniActItem';
import { AniKeys, InsteadAniPrefix } from './AniKeys';
import type { SeqAnimation } from './SeqAnimation';

/** Finds the files of sequence-frame animations and builds their clips. All animations that show a clip share it. */
export class AnimationFactory extends AniKeys<SeqAniKey> {
  static get Ins(): AnimationFactory {
    return singleton(this);
  }

  /** Builds the clips. The records hold them, not the factory. */
  readonly Factory = new MovieClipFactory();

  protected usualKeys(name: string): SeqAniKey {
    return { img: `${name}_png`, json: `${name}_json` };
  }

  /**
   * Leaves `cache` behind, because that clip was built from the other picture.
   */
  protected withPicture(img: string, { json }: SeqAniKey): SeqAniKey {
    return { img, json };
  }

  /** Whether the action can be shown at once. */
  IsMCResOK(name: string, action: string, subImg = ''): boolean {
    const { cache, img, json } = this.GetAniKey(name, action, subImg);
    return !!cache || (!!resources.get(json) && !!resources.get(img));
  }

  /** Sets the clip of an animation. Missing files are loaded in the background, except with `noWait`. */
  SetMCDataForSeq(ani: SeqAnimation, name: string, action: string, fallback = '', noWait = false, subImg = ''): boolean {
    const record = this.GetAniKey(name, action, subImg);
    if (record.cache) {
      ani.SetMovieClipData(record.cache);
      ani.blendMode = this.GetBlendMode(this.blendKey(name, action));
      return true;
    }
    const description = resources.get(record.json);
    const sheet = resources.get(record.img, Texture);
    if (!description || !sheet) {
      // The fallback gets no fallback of its own and must not load, so this call goes only one
      // level deep.
      if (noWait || !fallback || !this.IsMCResOK(fallback, action, subImg)) ani.SetMovieClipData(undefined);
      else this.SetMCDataForSeq(ani, fallback, action, '', true, subImg);
      if (noWait) return false;
      ani.LoadResAsync(description ? '' : record.json, sheet ? '' : record.img, subImg);
      // True means here that loading has begun. Whether the action exists shows only when the clip
      // is built.
      return true;
    }
    return this.build(ani, name, action, record, description, sheet);
  }

  private build(ani: SeqAnimation, name: string, action: string, record: SeqAniKey, description: unknown, sheet: Texture): boolean {
    const clip =
      this.Factory.build(description, sheet, action) ??
      (name.includes(InsteadAniPrefix) ? this.Factory.build(description, sheet, '') : undefined);
    if (!clip) log.PrintError(`undefined seqAnimation: ${name}--${action}`);
    if (!clip?.isDataValid() || !clip.isTextureValid()) {
      ani.SetMovieClipData(undefined);
      return false;
    }
    // Must come before `SetMovieClipData`, which looks up the record to learn whether the clip
    // needs a lock.
    clipRecords.set(clip, record);
    record.cache = clip;
    ani.SetMovieClipData(clip);
    ani.blendMode = this.GetBlendMode(this.blendKey(name, action));
    if (!record.noRelease) ResMgr.Ins.lockFile(LockKind.resource, record.img);
    return true;
  }
}
