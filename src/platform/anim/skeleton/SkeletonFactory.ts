import type { Texture } from '../../display/Texture';
import { report } from '../../log';
import { onReset } from '../../reset';
import { SpriteSheet } from '../../resource/SpriteSheet';
import { ArmatureDisplay } from './ArmatureDisplay';
import { readSkeleton } from './readSkeleton';
import type { SkeletonData } from './SkeletonData';

/** Keeps skeletons and their sprite sheets by the name of the figure, and builds figures from them. */
class SkeletonFactory {
  private readonly skeletons = new Map<string, SkeletonData>();
  private readonly sheets = new Map<string, SpriteSheet>();

  hasSkeleton(name: string): boolean {
    return this.skeletons.has(name);
  }

  /** Reads a skeleton file. If that fails, it is reported in the log, and an empty skeleton is kept so that nobody tries again. */
  parseSkeleton(name: string, file: unknown): void {
    let data: SkeletonData = new Map();
    try {
      if (!(file instanceof Uint8Array)) throw new Error('this is no binary file');
      data = readSkeleton(file);
    } catch (error) {
      report('error', `skeleton ${name}: ${error instanceof Error ? error.message : String(error)}`);
    }
    this.skeletons.set(name, data);
  }

  parseSheet(name: string, description: unknown, picture: Texture): void {
    picture.data.isShrunk = true;
    this.sheets.set(name, SpriteSheet.read(description, name, picture, name));
  }

  removeSkeleton(name: string): void {
    this.skeletons.delete(name);
  }

  removeSheet(name: string): void {
    this.sheets.delete(name);
  }

  /** Builds an armature of the skeleton `name`. Returns undefined when there is no such armature. */
  build(armature: string, name: string): ArmatureDisplay | undefined {
    const data = this.skeletons.get(name)?.get(armature);
    return data && new ArmatureDisplay(data, this.sheets.get(name)?.textures ?? new Map());
  }

  clear(): void {
    this.skeletons.clear();
    this.sheets.clear();
  }
}

export const skeletons = new SkeletonFactory();

onReset(() => skeletons.clear());
