import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import { strToU8, zipSync } from 'fflate';
import { packSheet } from '../../anim/packSheet';
import type { Sketch } from '../art/Sketch';
import { complain, Ledger } from '../problems';
import { encode, headerOf } from './pixels';
import type { Bytes, Store } from './Store';

/** A picture for a sheet. `grid` is its nine-slice grid: x, y, width, height. */
export interface Piece {
  sketch: Sketch;
  grid?: readonly [number, number, number, number];
}

interface Item {
  name: string;
  url: string;
  type?: string;
  subkeys?: string[];
  /** The frames of a sheet by key, with their places in the picture. */
  frames?: Record<string, object>;
}

/** A value, or a function that returns it when it is needed. */
type Lazy<T> = T | (() => T);
const now = <T extends Bytes>(value: Lazy<T>): T => (typeof value === 'function' ? value() : value);

/** How a file is made. */
export interface Recipe {
  /** Everything that the file depends on. Equal ingredients always give an equal file. */
  ingredients(): readonly Bytes[];
  make(ingredients: readonly Bytes[]): Bytes | Promise<Bytes>;
  /** Returns a quick substitute for tests. */
  standIn(): Bytes;
  /** Whether other threads do the work, so that several of these files can be made at once. */
  inThreads?: boolean;
}

/** The manifest that names an item: the launcher's or the game's. */
export type Release = 'loader' | 'game';

/** The encoder's source is an ingredient of every picture, so a change to it makes all of them anew. */
const ENCODER = readFileSync('world/content/build/pixels.ts');

/** The errors of a full disk and of a folder without write access. They are no fault of a file. */
const CANNOT_WRITE = ['EACCES', 'EPERM', 'EROFS', 'ENOSPC'];

/** The year that archives give for their files. With the time of the build, each build would make another archive of the same documents. */
const ARCHIVE_YEAR = 1980;

/** The greatest width of a sheet, in pixels. Every graphics device can hold this much. */
const SHEET_WIDTH = 2048;

/** The width of a sheet for these pictures. It makes the sheet about square, so that a small sheet takes little memory. */
function widthFor(sketches: readonly Sketch[]): number {
  const area = sketches.reduce((sum, { width, height }) => sum + width * height, 0);
  const least = Math.max(Math.sqrt(area), ...sketches.map(({ width }) => width + 4), 64);
  return Math.min(SHEET_WIDTH, 2 ** Math.ceil(Math.log2(least)));
}

/**
 * All files of the local world, by the path at which the client requests them, and the manifests that list them.
 *
 * ```ts
 * const game = content.release('game');
 * game.archive('cfgjson', tables, 'cfgjson');
 * game.sheet('icons', { item_5_png: { sketch } });
 * ```
 */
export class Content {
  private readonly recipes = new Map<string, Recipe>();
  private readonly releases = new Map<Release, ReleaseContent>();

  /** The paths of the files that belong to a group. The client loads them before anybody can enter the game. */
  readonly grouped = new Set<string>();
  /** Remembers which source file defines which key. */
  readonly ledger = new Ledger();

  release(name: Release): ReleaseContent {
    const known = this.releases.get(name) ?? new ReleaseContent(this);
    this.releases.set(name, known);
    return known;
  }

  /** Adds a file whose content is known. */
  file(path: string, content: Lazy<Bytes>): void {
    this.make(path, { ingredients: () => [now(content)], make: ([bytes]) => bytes, standIn: () => now(content) });
  }

  /** Adds a file that takes time to make. The first recipe for a path counts. */
  make(path: string, recipe: Recipe): void {
    if (!this.recipes.has(path)) this.recipes.set(path, recipe);
  }

  /** Adds a picture. The ending of the path sets its format. */
  picture(path: string, svg: Lazy<string>): void {
    const format = path.slice(path.lastIndexOf('.') + 1);
    this.make(path, {
      ingredients: () => [format, now(svg), ENCODER],
      make: ([, drawing]) => encode(String(drawing), format),
      standIn: () => headerOf(now(svg)),
      inThreads: true,
    });
  }

  /** Every key that the client can ask for. */
  get keys(): Set<string> {
    return new Set([...this.releases.values()].flatMap(({ keys }) => keys));
  }

  /** Makes a file if the store lacks it, and returns its name there. A file that cannot be made is reported, and has no name. */
  async keep(path: string, store: Store): Promise<string | undefined> {
    const recipe = this.recipes.get(path);
    if (!recipe) return undefined;
    try {
      const ingredients = recipe.ingredients();
      return await store.keep(ingredients, () => recipe.make(ingredients));
    } catch (error) {
      // A build that went on without the file would lack it for good.
      if (CANNOT_WRITE.includes((error as NodeJS.ErrnoException).code ?? '')) throw error;
      complain(`${path} cannot be made: ${String(error)}`);
      return undefined;
    }
  }

  /** Makes every file, and returns their names in the store by path. `atOnce` is the number of pictures that are drawn at the same time. */
  async finish(store: Store, atOnce: number): Promise<Record<string, string>> {
    const made: [path: string, name: string][] = [];
    const makeAll = async (recipes: Iterable<[string, Recipe]>) => {
      for (const [path] of recipes) {
        // Sounds keep this thread busy. Between two of them it hands out new pictures.
        await setImmediate();
        const name = await this.keep(path, store);
        if (name) made.push([path, name]);
      }
    };
    const recipes = [...this.recipes];
    const others = recipes.filter(([, { inThreads }]) => !inThreads);
    // Each of these loops takes the next picture from the same iterator.
    const pictures = this.inOrder(recipes.filter(([, { inThreads }]) => inThreads)).values();
    await Promise.all([makeAll(others), ...Array.from({ length: atOnce }, () => makeAll(pictures))]);
    return Object.fromEntries(made.sort(([a], [b]) => (a < b ? -1 : 1)));
  }

  /**
   * Puts the pictures of groups first, because every player waits for them. Mixes large and small ones of the others: the largest follow each
   * other in the content, and ten of them at once would take 800 MB of memory.
   */
  private inOrder(pictures: readonly [path: string, recipe: Recipe][]): [path: string, recipe: Recipe][] {
    const place = (path: string) => (this.grouped.has(path) ? '' : createHash('sha256').update(path).digest('hex'));
    return pictures.toSorted(([a], [b]) => place(a).localeCompare(place(b)));
  }

  /** A substitute for a file, for tests: a picture has only its size, and a sound is empty. */
  standIn(path: string): Bytes | undefined {
    return this.recipes.get(path)?.standIn();
  }
}

/** The files that one manifest lists. */
export class ReleaseContent {
  constructor(
    private readonly content: Content,
    private readonly giver = 'world/content',
    private readonly items = new Map<string, Item>(),
    private readonly groups: Record<string, string[]> = {},
  ) {}

  /** The same release, for adding files that the source `file` defines. Problems are reported with its name. */
  givenIn(file: string): ReleaseContent {
    return new ReleaseContent(this.content, file, this.items, this.groups);
  }

  has(key: string): boolean {
    return this.content.ledger.has(`file ${key}`);
  }

  /** Returns the item's path. */
  private add(item: Item, group?: string): string {
    const isNew = (key: string) => this.content.ledger.claim(`file ${key}`, this.giver);
    if (isNew(item.name))
      this.items.set(item.name, {
        ...item,
        subkeys: item.subkeys?.filter(isNew),
        frames: item.frames && Object.fromEntries(Object.entries(item.frames).filter(([key]) => isNew(key))),
      });
    const path = `resource/${item.url}`;
    if (group) {
      this.group(group).push(item.name);
      this.content.grouped.add(path);
    }
    return path;
  }

  get keys(): string[] {
    return [...this.items.values()].flatMap(({ name, subkeys = [], frames = {} }) => [name, ...subkeys, ...Object.keys(frames)]);
  }

  /** The keys of a group. Creates the group if it doesn't exist. */
  group(name: string): string[] {
    return (this.groups[name] ??= []);
  }

  json(name: string, document: unknown, { group, type }: { group?: string; type?: string } = {}): void {
    this.content.file(
      this.add({ name, url: `config/${name.replace(/_json$/, '')}.json`, ...(type && { type }) }, group),
      JSON.stringify(document),
    );
  }

  /**
   * Adds a file with many small documents, which the client finds by their own keys or addresses. It comes sooner than a file for each of
   * them.
   */
  bundle(name: string, url: string, documents: Readonly<Record<string, () => unknown>>, group?: string): void {
    const path = this.add({ name, url, type: 'json', subkeys: Object.keys(documents) }, group);
    const all = () => Object.fromEntries(Object.entries(documents).map(([key, document]) => [key, document()]));
    this.content.file(path, () => JSON.stringify(all()));
  }

  /** Adds an archive of several documents, which the client finds by their own keys. */
  archive(name: string, documents: Readonly<Record<string, unknown>>, group?: string): void {
    const url = `config/${name}.zip`;
    const text = JSON.stringify(documents);
    const ingredients = () => ['stored', String(ARCHIVE_YEAR), name, text];
    // Web servers compress it on its way, better than a zip can, and then the page need not unpack it.
    const make = () => zipSync({ [name]: strToU8(text) }, { level: 0, mtime: new Date(ARCHIVE_YEAR, 0) });
    this.make(`${name}_zip`, url, 'mergeJsonZip', { ingredients, make, standIn: make }, group);
  }

  /** Adds any file whose content is known, such as a skeleton. */
  bytes(name: string, url: string, content: Lazy<Bytes>, type = 'bin', group?: string): void {
    this.content.file(this.add({ name, url, type }, group), content);
  }

  /** Like `bytes`, for a file that takes time to make. */
  make(name: string, url: string, type: string, recipe: Recipe, group?: string): void {
    this.content.make(this.add({ name, url, type }, group), recipe);
  }

  /** Adds a picture that is on no sheet. Its key ends in "_png" or "_jpg", as the client expects, but the file is a WebP. */
  picture(name: string, svg: Lazy<string>, group?: string): void {
    this.content.picture(this.add({ name, url: `pictures/${name}.webp` }, group), svg);
  }

  /** Adds a key for a file that already exists, at this address. */
  alias(name: string, url: string, group?: string): void {
    this.add({ name, url }, group);
  }

  /**
   * Adds a sheet, which holds many pictures in one file. The manifest says where each of them lies. A sketch that has several keys is drawn
   * once.
   */
  sheet(name: string, pieces: Record<string, Piece>, group?: string): void {
    const drawn = new Map(Object.entries(pieces).map(([key, { sketch }]) => [sketch, key]));
    const drawings = Object.fromEntries([...drawn].map(([sketch, key], i) => [key, sketch.drawing(`s${i}`)]));
    const packed = packSheet(drawings, 1, widthFor([...drawn.keys()]));
    const frameOf = ({ sketch, grid }: Piece) => ({ ...packed.frames[drawn.get(sketch) ?? ''], ...(grid && { scale9grid: grid.join() }) });
    const frames = Object.fromEntries(Object.entries(pieces).map(([key, piece]) => [key, frameOf(piece)]));
    this.content.picture(this.add({ name: `${name}_json`, url: `sheets/${name}.webp`, type: 'sheet', frames }, group), packed.svg);
  }

  /** Writes the manifest. Call this after adding everything else. */
  manifest(path: string): void {
    this.content.file(path, JSON.stringify({ items: [...this.items.values()], groups: this.groups }));
  }
}
