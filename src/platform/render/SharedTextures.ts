import { Texture, type TextureSource } from 'pixi.js';
import { TextPart } from './TextPages';

export type MakeTexture = () => Texture | TextureSource;

interface Entry {
  readonly texture: Texture;
  users: number;
}

/**
 * Textures that several nodes share, for example because they show the same text. A texture that nobody uses any more is freed after the
 * next drawing, so that a text that moves from one label to another is not drawn again.
 */
export class SharedTextures {
  private readonly entries = new Map<string, Entry>();
  private readonly unused = new Set<string>();

  /** `shown` has the textures that are on the screen at present. */
  constructor(private readonly shown: ReadonlySet<TextureSource>) {}

  /** Returns the texture with this key, and makes it if necessary. Each call needs a `release` later. */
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

  /** Frees unused textures. Returns whether some must wait because the batches still contain them. */
  freeUnused(): boolean {
    for (const key of this.unused) {
      const texture = this.entries.get(key)?.texture;
      // A text on a shared page need not wait. The batches contain the page, which stays.
      if (texture && !(texture instanceof TextPart) && this.shown.has(texture.source)) continue;
      texture?.destroy(true);
      this.entries.delete(key);
      this.unused.delete(key);
    }
    return this.unused.size > 0;
  }

  /** Number of textures that exist. Tests use it to find leaks. */
  get size(): number {
    return this.entries.size;
  }
}
