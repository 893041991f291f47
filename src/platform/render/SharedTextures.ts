import { Texture, type TextureSource } from 'pixi.js';
import { TextSource } from './TextSource';

/** Makes what a texture shows. A text may answer the spare one that it is offered, written anew. */
export type MakeSource = (spare?: TextSource) => TextureSource;

interface Entry {
  readonly texture: Texture;
  users: number;
}

/**
 * Textures made from a description, say of a text: equal descriptions share one. What nobody uses any more is freed
 * after the next drawing, so that a text that moves from one label to another is not drawn again.
 */
export class SharedTextures {
  private readonly entries = new Map<string, Entry>();
  private readonly unused = new Set<string>();
  /** Texts given up at the last drawing. New ones are written into their textures, which costs the device less than making others. */
  private readonly spares: Texture<TextSource>[] = [];

  /** `shown`: what the screen shows at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {}

  /** To be given back with `release`, as often as it was taken. */
  use(key: string, make: MakeSource): Texture {
    let entry = this.entries.get(key);
    if (!entry) this.entries.set(key, (entry = { texture: this.textureFor(make), users: 0 }));
    entry.users++;
    this.unused.delete(key);
    return entry.texture;
  }

  private textureFor(make: MakeSource): Texture {
    const spare = this.spares.at(-1);
    const source = make(spare?.source);
    if (source !== spare?.source) return new Texture({ source });
    this.spares.pop();
    return spare;
  }

  release(key: string): void {
    const entry = this.entries.get(key);
    if (entry && --entry.users === 0) this.unused.add(key);
  }

  /** Returns whether something must wait, because the batches still name it. */
  freeUnused(): boolean {
    while (this.spares.length) this.spares.pop()?.destroy(true);
    for (const key of this.unused) {
      const texture = this.entries.get(key)?.texture;
      if (texture && this.shown.has(texture.source)) continue;
      if (texture?.source instanceof TextSource) this.spares.push(texture as Texture<TextSource>);
      else texture?.destroy(true);
      this.entries.delete(key);
      this.unused.delete(key);
    }
    return this.unused.size > 0;
  }

  /** Number of textures alive; tests count what is left behind. */
  get size(): number {
    return this.entries.size;
  }
}
