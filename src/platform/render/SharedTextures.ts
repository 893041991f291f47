import { Texture, type TextureSource } from 'pixi.js';
import { TextPart } from './TextPages';

export type MakeTexture = () => Texture | TextureSource;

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

  /** `shown`: what the screen shows at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {}

  /** To be given back with `release`, as often as it was taken. */
  use(key: string, make: MakeTexture): Texture {
    let entry = this.entries.get(key);
    if (!entry) {
      const made = make();
      entry = { texture: made instanceof Texture ? made : new Texture({ source: made }), users: 0 };
      this.entries.set(key, entry);
    }
    entry.users++;
    this.unused.delete(key);
    return entry.texture;
  }

  release(key: string): void {
    const entry = this.entries.get(key);
    if (entry && --entry.users === 0) this.unused.add(key);
  }

  /** Returns whether something must wait, because the batches still name it. */
  freeUnused(): boolean {
    for (const key of this.unused) {
      const texture = this.entries.get(key)?.texture;
      // Batches name whole pages, and nobody shows this part any more.
      if (texture && !(texture instanceof TextPart) && this.shown.has(texture.source)) continue;
      texture?.destroy(true);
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
