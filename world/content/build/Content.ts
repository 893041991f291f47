import { strToU8, zipSync } from 'fflate';
import { packSheet } from '../../anim/packSheet';
import type { Sketch } from '../art/Sketch';
import { toJpeg, toPng } from './pixels';
import type { Bytes } from './Store';

/** A picture for a sheet; `grid` is its nine-slice grid: x, y, width, height. */
export interface Piece {
  sketch: Sketch;
  grid?: readonly [number, number, number, number];
}

interface Item {
  name: string;
  url: string;
  type?: string;
  subkeys?: string[];
}

/** Keeps files by what they are made from. */
export interface Keeper {
  keep(ingredients: readonly Bytes[], make: () => Bytes | Promise<Bytes>): Promise<string>;
}

/** Which manifest an item stands in: that of the launcher, or that of the game. */
export type Release = 'loader' | 'game';

/** In pixels: what every graphics device can hold. */
const SHEET_WIDTH = 2048;

/**
 * All files of the local world, by the address at which the client asks for them, and the manifests that name them.
 *
 * ```ts
 * const game = content.release('game');
 * game.archive('cfgjson', tables, 'cfgjson');
 * game.sheet('icons', { item_5_png: { sketch } });
 * ```
 */
export class Content {
  private readonly made: Promise<[path: string, file: string]>[] = [];
  private readonly releases = new Map<Release, ReleaseContent>();

  constructor(private readonly store: Keeper) {}

  release(name: Release): ReleaseContent {
    const known = this.releases.get(name) ?? new ReleaseContent(this);
    this.releases.set(name, known);
    return known;
  }

  /** A file as it stands. */
  file(path: string, content: Bytes): void {
    this.make(path, [content], () => content);
  }

  /** A file that takes time to make; equal ingredients give an equal file. */
  make(path: string, ingredients: readonly Bytes[], make: () => Bytes | Promise<Bytes>): void {
    this.made.push(this.store.keep(ingredients, make).then((file) => [path, file]));
  }

  picture(path: string, svg: string): void {
    const jpeg = path.endsWith('.jpg');
    this.make(path, [jpeg ? 'jpg' : 'png', svg], () => (jpeg ? toJpeg(svg) : toPng(svg)));
  }

  /** Every key that the client can ask for. */
  get keys(): Set<string> {
    return new Set([...this.releases.values()].flatMap(({ keys }) => keys));
  }

  /** Files of the store by path. */
  async finish(): Promise<Record<string, string>> {
    return Object.fromEntries((await Promise.all(this.made)).sort(([a], [b]) => (a < b ? -1 : 1)));
  }
}

/** The part of the content that one manifest names. */
export class ReleaseContent {
  private readonly items: Item[] = [];
  private readonly groups: Record<string, string[]> = {};

  constructor(private readonly content: Content) {}

  private add(item: Item, group?: string): string {
    this.items.push(item);
    if (group) this.group(group).push(item.name);
    return `resource/${item.url}`;
  }

  get keys(): string[] {
    return this.items.flatMap(({ name, subkeys = [] }) => [name, ...subkeys]);
  }

  /** The keys of a group, which exists from now on. */
  group(name: string): string[] {
    return (this.groups[name] ??= []);
  }

  json(name: string, document: unknown, { group, type }: { group?: string; type?: string } = {}): void {
    this.content.file(
      this.add({ name, url: `config/${name.replace(/_json$/, '')}.json`, ...(type && { type }) }, group),
      JSON.stringify(document),
    );
  }

  /** Documents that are packed together; each is known by its own key. */
  archive(name: string, documents: Readonly<Record<string, unknown>>, group?: string): void {
    const text = JSON.stringify(documents);
    this.make(`${name}_zip`, `config/${name}.zip`, 'mergeJsonZip', ['zip', name, text], () => zipSync({ [name]: strToU8(text) }), group);
  }

  /** Any file whose content is at hand, such as a skeleton. */
  bytes(name: string, url: string, content: Bytes, type = 'bin', group?: string): void {
    this.content.file(this.add({ name, url, type }, group), content);
  }

  /** Like `bytes`, for what takes time. */
  make(name: string, url: string, type: string, ingredients: readonly Bytes[], make: () => Bytes | Promise<Bytes>, group?: string): void {
    this.content.make(this.add({ name, url, type }, group), ingredients, make);
  }

  /** A picture of its own: "name_png" or "name_jpg". */
  picture(name: string, svg: string, group?: string): void {
    const [, base, ending] = /^(.*)_(png|jpg)$/.exec(name) ?? [name, name, 'png'];
    this.content.picture(this.add({ name, url: `pictures/${base}.${ending}` }, group), svg);
  }

  /** Many pictures in one file. */
  sheet(name: string, pieces: Record<string, Piece>, group?: string): void {
    const drawings = Object.fromEntries(Object.entries(pieces).map(([key, { sketch }], i) => [key, sketch.drawing(`s${i}`)]));
    const { frames, svg } = packSheet(drawings, 1, SHEET_WIDTH);
    const described = Object.entries(frames).map(([key, frame]) => {
      const { grid } = pieces[key];
      return [key, grid ? { ...frame, scale9grid: grid.join() } : frame];
    });
    const path = this.add({ name: `${name}_json`, url: `sheets/${name}.json`, type: 'sheet', subkeys: Object.keys(pieces) }, group);
    this.content.file(path, JSON.stringify({ file: `${name}.png`, frames: Object.fromEntries(described) }));
    this.content.picture(`resource/sheets/${name}.png`, svg);
  }

  /** Writes the manifest, after everything else. */
  manifest(path: string): void {
    this.content.file(path, JSON.stringify({ items: this.items, groups: this.groups }));
  }
}
